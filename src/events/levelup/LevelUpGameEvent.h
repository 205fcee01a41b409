#pragma once

#include "events/IGameEvent.h"

class LevelUpGameEventDialog;
class LevelUpGiftDialog;
class SceneObject;

// So many levels won in time bring a gift, which the player takes from the panel beside the result. Levels count from
// the moment when the player has been told.
class LevelUpGameEvent : public GameEventOf<LevelUpGameEventModel, LevelUpGameEventProgress> {
public:
    using GameEventOf::GameEventOf;

    void Init() override;
    void Update() override;
    void CountWin() override;
    void EndEvent() override;
    void Dispose() override;
    void ClearDialogs() override;

    bool IsActive() const;
    bool HasGift() const override;
    void TakeGift();  // the player has it at once
    LevelUpGiftDialog* ShowGift(SceneObject* flyFrom) const;

    LevelUpGameEventDialog* OpenGameEventWelcomeDialog();
    void OpenGameEventInfoDialog();

private:
    bool IsTimeOver() const;
    void TryShowEventDialog();
    void AddDueGiftToQueue();

    bool welcomeDialogAddedToQueue_ = false;
};
