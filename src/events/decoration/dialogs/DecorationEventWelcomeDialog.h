#pragma once

#include "engine/base/Date.h"
#include "views/BaseDialog.h"

class Armature;
class Label;

// The event has begun: the station's master invites the player.
class DecorationEventWelcomeDialog : public BaseDialog {
public:
    Ref<Label> timer;
    Ref<Button> closeButton;
    Ref<Button> playButton;
    Ref<Armature> figure;

    // The dialog is closing then.
    Event<> PlayClickEvent;
    Event<> CloseClickEvent;

    void UpdateTimer(TimeSpan rest) const;
    void Close() override { CloseWith(CloseClickEvent); }

protected:
    void OnWake() override;
    void OnStart() override;
    void OnBackButton() override { Close(); }

private:
    Routine Welcome();
};
