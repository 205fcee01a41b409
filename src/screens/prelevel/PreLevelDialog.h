#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "screens/prelevel/SerializedEventObject.h"
#include "views/BaseDialog.h"

class BoosterInfoPopUp;
class Label;
class LeaderBoardGameObject;
class LocationData;
class PrelevelBoosterButton;
class PrelevelGoalsContainer;
class TextTranslator;
class XmasLightsWreath;

// Stands between the map and a level: what the level wants, which boosters to take along, and Play. A lost level shows
// it again, in another dress.
class PreLevelDialog : public DataContextDialog<std::shared_ptr<LocationData>> {
public:
    Ref<Button> playButton;
    Ref<Button> closeButton;
    Ref<Button> closeOverlayButton;
    Ref<TextTranslator> levelNumText;
    Ref<TextTranslator> levelNumHardText;
    Ref<TextTranslator> levelNumFailText;
    Ref<Label> playButtonText;
    std::vector<Ref<PrelevelBoosterButton>> boosterButtons;
    Ref<PrelevelGoalsContainer> goalsContainer;
    std::vector<Ref<SceneObject>> normalLevelObjects;
    std::vector<Ref<SceneObject>> hardLevelObjects;
    std::vector<Ref<SceneObject>> newTryObjects;  // in place of the next ones
    std::vector<Ref<SceneObject>> failObjects;    // the level was lost
    Ref<XmasLightsWreath> xmasLights;
    Ref<BoosterInfoPopUp> boosterInfoPopUp;
    Ref<SceneObject> competitionGo;
    Ref<Label> competitionMultiplierText;
    Ref<SceneObject> competitionItems;  // has a picture for each element of the competition
    SerializedEventObject eventObjects;
    Ref<LeaderBoardGameObject> leaderBoard;

    std::function<void()> onPlayClickAction;  // in place of the usual start of the level
    std::function<void()> onCloseAction;      // when it has closed, unless the player plays

    void SetDecoration(const std::string& name) const;

protected:
    void OnWake() override;
    void OnShowBegin() override {}  // it sounds when it knows whether the level was lost
    void OnInitialize() override;
    void OnShowEnd() override;
    void OnHideBegin() override;
    void OnHideEnd() override;
    void OnBackButton() override { Close(); }
    virtual int ShownNumber() const;  // of the level

private:
    void Dress();
    void UpdateXmasLightsEventState() const;
    void UpdateCompetitionEventState() const;
    bool ShowFirstLevelTip() const;
    void ShowBoosterTip() const;

    void OnPlayClick();
    bool ShowStarterPack() const;
    void TakeBoosters() const;
    void OnCloseOverlayClick();
    void OnBoosterClicked(PrelevelBoosterButton& button);
    void ShowBoosterInfoPopupAtPosition(PrelevelBoosterButton& button);
    void ShowBoosterInfo(PrelevelBoosterButton& button) const;

    bool isFailLevel_ = false;
    Subscriptions events_;
};
