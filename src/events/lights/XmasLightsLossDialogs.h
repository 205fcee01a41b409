#pragma once

#include <functional>

#include "views/BaseDialog.h"

class Label;
class XmasLightsWreath;

struct XmasLightsWillLoseData {
    std::function<void()> OnGiveUp;
    std::function<void()> OnContinue;  // may be none
};

struct XmasLightsPrefailData : XmasLightsWillLoseData {
    int continuePrice = 0;  // diamonds
};

// The player is about to give up a level, and with it the lights that it began with: they go out one by one.
template <class Data>
class XmasLightsLossDialog : public DataContextDialog<Data> {
public:
    Ref<Button> continueButton;
    Ref<Button> giveUpButton;
    Ref<XmasLightsWreath> wreath;

protected:
    void OnWake() override;
    void OnShowBegin() override;
    void OnShowEnd() override;
    virtual void OnContinueClick();

private:
    void OnGiveUpClick();
};

// At the offer to go on without moves, which closes it when the moves are paid.
class XmasLightsPrefailDialog : public XmasLightsLossDialog<XmasLightsPrefailData> {
public:
    Ref<Label> priceText;

protected:
    void OnInitialize() override;
    void OnContinueClick() override;
};

// On the way out of the level.
class XmasLightsWillLoseDialog : public XmasLightsLossDialog<XmasLightsWillLoseData> {};
