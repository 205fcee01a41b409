#pragma once

#include "events/kitchen/KitchenState.h"

class KitchenLifeBuyDialog;
class KitchenLifeCounter;
class KitchenScreen;
class KitchenUnlimitedLifeDialog;

namespace Kitchen::States {

// Opens the kitchen and shows what the last level has brought, or what the last hat has cost.
class ScreenInitState : public KitchenState {
public:
    using KitchenState::KitchenState;
    Routine Execute() override;

private:
    Routine ShowChange(KitchenModel::ScreenState change);
    bool IsTutorialDue() const;
};

// The lark explains the kitchen, and leads to the first level.
class TutorialState : public KitchenState {
public:
    using KitchenState::KitchenState;
    Routine Execute() override;

private:
    Routine Explain();
    static void Note(LocalSaveBool& isLogged, const char* name);
};

// The player looks around, until a level begins or the event ends.
class ScreenIdleState : public KitchenState {
public:
    using KitchenState::KitchenState;
    Routine Execute() override;
    void EndExit() override;

private:
    void UpdateLives();
    void TakeHatsBack();
    void ShowPreLevel();
    void OnPanelClickEvent();
    void OpenLifeBuyDialog();
    Routine GiveAwards();
    Routine SayGoodbye();

    Ref<KitchenLifeBuyDialog> kitchenLifeBuyDialog_;
    Ref<KitchenUnlimitedLifeDialog> kitchenUnlimitedLifeDialog_;
    Subscriptions whileHere_;
};

}  // namespace Kitchen::States
