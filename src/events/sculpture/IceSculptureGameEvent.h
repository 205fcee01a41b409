#pragma once

#include "events/IGameEvent.h"

class IceSculptureEventCompleteDialog;
class IceSculptureEventDialog;
class IceSculptureGiftDialog;
class SceneObject;

// Each won level carves a sculpture a little further. Some of the twelve steps bring gifts, which the player takes from
// the panel beside the result.
class IceSculptureGameEvent : public GameEventOf<IceSculptureGameEventModel, IceSculptureGameEventProgress> {
public:
    using GameEventOf::GameEventOf;

    void Init() override;
    void Update() override;
    void CountWin() override;
    void EndEvent() override;
    void Dispose() override;
    void ClearDialogs() override;

    bool IsActive() const;
    Date GetEventEnd() const;  // for the player; behind that, of the event itself
    TimeSpan GetEventTime() const;
    const IceSculptureGift* GetNotReceivedGift() const;  // the first of those that were won
    bool HasGift() const override { return GetNotReceivedGift() != nullptr; }
    IceSculptureGiftDialog* TryToAddGift(SceneObject* flyFrom);  // none when there is no gift

    IceSculptureEventDialog* ShowIceSculptureDialog();
    IceSculptureEventCompleteDialog* ShowIceSculptureCompleteDialog();

private:
    void AddBonusesToUser(const IceSculptureGift& gift);
    void AddDueDialogsToQueue();

    Ref<IceSculptureEventDialog> dialog_;
};
