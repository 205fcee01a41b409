#pragma once

#include "events/kitchen/KitchenState.h"

class KitchenLifeBuyDialog;
class KitchenPreLevelDialog;
class KitchenUnlimitedLifeDialog;

namespace Kitchen::States {

// The player is in the kitchen, and can leave it.
class ScreenState : public KitchenState {
public:
    using KitchenState::KitchenState;

protected:
    void ListenToBack();
};

// Opens the kitchen and shows what the last level has brought, or what the last hat has cost.
class ScreenInitState : public ScreenState {
public:
    using ScreenState::ScreenState;
    Routine Execute() override;

private:
    void Prepare(KitchenModel::ScreenState change) const;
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
class ScreenIdleState : public ScreenState {
public:
    using ScreenState::ScreenState;
    Routine Execute() override;
    void EndExit() override;

private:
    void UpdateLives();
    void ShowPreLevel();
    void OnPanelClickEvent();
    void OpenLifeBuyDialog();
    Routine ShowAwards();
    Routine SayGoodbye();

    Ref<KitchenPreLevelDialog> preLevelDialog_;
    Ref<KitchenLifeBuyDialog> kitchenLifeBuyDialog_;
    Ref<KitchenUnlimitedLifeDialog> kitchenUnlimitedLifeDialog_;
};

}  // namespace Kitchen::States
