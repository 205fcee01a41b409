#pragma once

#include <functional>

#include "events/kitchen/TableElement.h"
#include "screens/gifts/LevelUpGiftDialog.h"
#include "screens/tips/UITipsDialog.h"

class FireworksAnimation;
class Label;

// An occurrence has begun: the cook invites the player.
class KitchenWelcomeDialog : public BaseDialog {
public:
    Ref<Label> timer;
    Ref<Button> playButton;
    Ref<Button> closeButton;

    // The dialog is closing then.
    Event<> OnPlayClick;
    Event<> OnCloseClick;

    void Close() override { CloseWith(OnCloseClick); }

protected:
    void OnWake() override;
    void OnFrame() override;
    void OnShowEnd() override;
    void OnBackButton() override { Close(); }
};

// The lark stands on the right, where the room is empty until the cook comes.
class KitchenUITipsDialog : public UITipsDialog {};

// A level is won, whose number this is about: the dish as it is now.
class KitchenCompleteLevelDialog : public DataContextDialog<int> {
public:
    Ref<Button> closeButton;  // comes a little later
    Ref<FireworksAnimation> fireworks;
    TableElement::All dish;

    bool isSeen = false;  // the player goes on; the next screen closes the dialog

protected:
    void OnWake() override;
    void OnInitialize() override { TableElement::Show(dish, contextData); }
    void OnShowBegin() override;
    void OnShowEnd() override;
    void OnBackButton() override;
};

// All levels are won.
class KitchenRewardDialog : public LevelUpGiftDialog {};

// The time is up before that. It is about how many are won: the dish stays as it is.
class KitchenEndDialog : public DataContextDialog<int> {
public:
    Ref<Button> btnClose;
    Ref<Button> btnOk;
    TableElement::All dish;

protected:
    void OnWake() override;
    void OnInitialize() override { TableElement::Show(dish, contextData); }
    void OnBackButton() override { Close(); }
};
