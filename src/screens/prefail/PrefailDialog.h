#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "app/DiamondsCheck.h"
#include "foundation/types/StatisticLogLocations.h"
#include "views/BaseDialog.h"

class Canvas;
class Label;
class PredefeatReAskDialog;
class PrefailFigureAnimations;
class PrefailRewardItem;
class Template;
enum class UseDiamondsCallbackResult;

// Out of moves: five more cost diamonds, and with each offer of a level they get dearer and bring more bombs. It is
// about the how manieth offer this is, from 1. The level is paused until the player has them or gives up.
class PrefailDialog : public DataContextDialog<int> {
public:
    // `own` is its place in the economy's table.
    explicit PrefailDialog(StatisticLogLocations own = StatisticLogLocations::PRE_DEFEAT_DIALOG)
        : own_(own), location_(own) {}

    Ref<Button> addMovesButton;
    Ref<Button> exitButton;
    Ref<Button> videoButton;  // may be missing
    Ref<Label> price;
    Ref<Label> textReward;                            // what the video brings
    std::vector<Ref<PrefailRewardItem>> rewardItems;  // three
    Ref<SceneObject> movesObject;                     // from where the moves fly to their counter
    std::shared_ptr<Template> rewardParticleTemplate;
    Ref<PrefailFigureAnimations> figure;       // may be missing
    std::vector<Ref<::Canvas>> buttonsCanvas;  // of the buttons that stay above a second question
    std::vector<Ref<SceneObject>> normalLevelObjects;
    std::vector<Ref<SceneObject>> hardLevelObjects;

    bool isHardLevel = false;  // to be set before Initialize

    // Opens a second question, or answers none. It is asked once.
    std::function<PredefeatReAskDialog*()> customPrefailAction;

    void SetCustomLogLocation(StatisticLogLocations location) { location_ = location; }
    void SetCustomPrefail(std::function<PredefeatReAskDialog*()> action) { customPrefailAction = std::move(action); }
    void FinishAnimations();  // for templates: closes, and play goes on
    void Close() override;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnBackButton() override { OnExit(); }
    void OnHideBegin() override;
    void OnHideEnd() override;
    virtual void OnExit();  // the player wants to give up
    static void LogVideo(const std::string& outcome);

    std::function<void(const std::string& outcome)> logVideo_ = &LogVideo;  // outlives the dialog

private:
    void ShowVideoButton() const;
    void OnVideo();
    void ShowDiamonds(int diamonds);

    void AddMoves();
    void OnDiamondsChecked();
    void OnDiamondUsed(UseDiamondsCallbackResult result);
    void OnAddMoves();
    void OpenShop();

    bool AskForXmasLights();
    bool AskAgain();
    void DoExit();

    int movesPrice_ = 0;
    bool isPaying_ = false;  // from then on the level can't be given up, unless the payment fails
    StatisticLogLocations own_;
    StatisticLogLocations location_;    // of purchases
    std::function<void()> exitAction_;  // when the dialog has gone
    Ref<BaseDialog> xmasLightsDialog_;
    bool showCompetition_ = true;  // it hasn't been asked about
    Ref<PredefeatReAskDialog> reAsk_;
    DiamondsCheck diamondsCheck_;
};
