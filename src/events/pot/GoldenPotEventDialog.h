#pragma once

#include "events/pot/GoldenPotGameEventProgress.h"
#include "views/BaseDialog.h"

class GoldenPotDialogAnimations;
class Label;
class Slider;
class TextTranslator;

// What the pot dialogs tell.
struct GoldenPotDialogData {
    int current = 0;
    int max = 0;
    int middle = 0;
    PotState state = PotState::Default;
    bool isWelcome = false;  // it explains itself, and sells nothing yet
};

// The golden pot: how full it is, how long it stays so, and what it costs. It follows the pot while it is open.
class GoldenPotEventDialog : public DataContextDialog<GoldenPotDialogData> {
public:
    Ref<GoldenPotDialogAnimations> pot;
    Ref<TextTranslator> description;
    Ref<Label> minValue;
    Ref<Label> middleValue;
    Ref<Label> maxValue;
    Ref<Label> currentValue;
    Ref<Label> buyButtonText;
    Ref<Label> inactiveBuyButtonText;
    Ref<Slider> progress;
    Ref<Button> buyButton;
    Ref<Button> lockedBuyButton;
    Ref<Button> closeButton;
    Ref<Button> infoButton;
    Ref<Button> okButton;
    Ref<SceneObject> middlePointer;  // its parent is as wide as the bar
    Ref<SceneObject> goTimer;
    Ref<Label> textTimer;

    void RefreshState(int current, PotState state);

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnFrame() override;
    void OnHideBegin() override;
    void OnViewActive(bool active) override;
    void OnBackButton() override { Close(); }

private:
    void CheckTimer() const;
    void OnBuyClick();
    void OnInactiveButtonClick() const;
    void OnInfoClick();
    void OnPurchased();

    bool isPurchased_ = false;  // closes as soon as nothing covers it
    bool showInfo_ = false;
};
