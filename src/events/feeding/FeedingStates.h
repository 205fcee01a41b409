#pragma once

#include "engine/scene/Event.h"
#include "foundation/fsm/IState.h"

class FeedingStorePart;
class FeedingTipsDialog;
class StoreDialog;
struct FeedingModel;
struct FeedingSettingsData;

// What the feeding event does in turn. All of it happens in the shop, while that is open on the map. What the player
// has to see whole is one step of its state: new settings wait for its end.
namespace Feeding::States {

// Waits for a player who has come far enough.
class InitState : public IState {
public:
    InitState(const FeedingSettingsData& settings, const FeedingModel& model) : settings_(settings), model_(model) {}
    Routine Execute() override;

private:
    const FeedingSettingsData& settings_;
    const FeedingModel& model_;
};

// The lark shows the way to the shop, and there what to do with the first apple.
class TutorialState : public IState {
public:
    TutorialState(const FeedingSettingsData& settings, FeedingModel& model) : settings_(settings), model_(model) {}
    Routine Execute() override;
    void EndExit() override;

private:
    Routine Lesson();
    FeedingTipsDialog* Explain(const char* tutorial, void (TutorialState::*onStep)(FeedingTipsDialog&, int));
    FeedingTipsDialog* ExplainWay();
    void ShowWay(FeedingTipsDialog& dialog, int step);
    void ShowApple(FeedingTipsDialog& dialog, int step);
    void GiveFirstApple();
    void LookForShop();
    void WaitForNextApple();

    const FeedingSettingsData& settings_;
    FeedingModel& model_;
    Ref<StoreDialog> shop_;
    Ref<FeedingTipsDialog> tips_;
};

// Apples become ready one after the other, and the player collects them.
class IdleState : public IState {
public:
    IdleState(const FeedingSettingsData& settings, FeedingModel& model) : settings_(settings), model_(model) {}
    Routine Execute() override;
    void EndExit() override;

private:
    void LookForShop();
    void ShowApples() const;
    void AppleCollected();

    const FeedingSettingsData& settings_;
    FeedingModel& model_;
    Ref<StoreDialog> shop_;
    Subscriptions whileInShop_;
};

// The bowl is full, and the lark eats.
class FeedingState : public IState {
public:
    explicit FeedingState(FeedingModel& model) : model_(model) {}
    Routine Execute() override;
    void EndExit() override;

private:
    Routine Meal();

    FeedingModel& model_;
    Ref<StoreDialog> shop_;
};

// It says thank you.
class RewardState : public IState {
public:
    RewardState(const FeedingSettingsData& settings, FeedingModel& model) : settings_(settings), model_(model) {}
    Routine Execute() override;

private:
    const FeedingSettingsData& settings_;
    FeedingModel& model_;
};

}  // namespace Feeding::States
