#pragma once

#include <vector>

#include "app/DiamondsCheck.h"
#include "backend/wallet/CloudDiamondsManager.h"
#include "data/LivesData.h"
#include "screens/lives/MoreLivesBaseDialog.h"

class PackPurchase;
class TextTranslator;

// Some lives are missing, or all. It says when the next one comes and how to get more at once, and makes room for
// another one of its family as soon as that suits better.
class MoreLivesDialog : public MoreLivesBaseDialog {
public:
    Ref<TextTranslator> textTitle;
    Ref<Label> textTimer;
    Ref<Label> textCount;
    Ref<Label> textPrice;
    Ref<Label> textPriceIAP;
    Ref<Label> textIapRefill;                     // for how long the pack lasts
    Ref<Label> textRewardedAdCount;               // how many lives a video brings
    std::vector<Ref<SceneObject>> textLivesZero;  // only there without lives
    std::vector<Ref<SceneObject>> textLivesNonZero;
    Ref<Button> btnPurchase;     // all lives for diamonds
    Ref<Button> btnPurchaseIAP;  // a time without limit, for money
    Ref<Button> btnRewardedAd;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnHideBegin() override;

private:
    void ShowWays() const;
    void ShowVideoButton() const;
    void Subscribe();
    Routine KeepTexts();
    void UpdateTexts() const;
    void OnLivesUpdate();

    void OnButtonPurchase();
    void OnRefillFail(UseDiamondsCallbackResult result);
    void OnButtonRewardedAdClick();

    bool isZeroLives_ = false;
    LivesState livesState_{};  // when it opened
    Subscriptions whileOpen_;
    std::shared_ptr<PackPurchase> pack_;
    DiamondsCheck diamondsCheck_;
};
