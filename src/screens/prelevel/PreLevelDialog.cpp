/*
 * Presents a level and hands it over with the chosen boosters. The LocationData in contextData
 * carries the state: OnInitialize reads goals, number and fail mark from it, and Play writes the
 * selected boosters back before the level starts. What has to wait until the dialog is fully
 * shown, such as tips, offers and the competition, is done in OnShowEnd. A level that is already
 * running is paused in OnInitialize and resumed in OnHideBegin. OnHideEnd runs onCloseAction,
 * unless Play has cleared it.
 */
#include "screens/prelevel/PreLevelDialog.h"

#include <algorithm>

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/InitialStepController.h"
#include "board/config/ILevelData.h"
#include "board/config/LevelConfigData.h"
#include "board/config/LocationData.h"
#include "data/LocalSaveData.h"
#include "engine/base/EnumNames.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "events/lights/XmasLightsController.h"
#include "events/lights/XmasLightsWreath.h"
#include "foundation/localisation/Language.h"
#include "foundation/localisation/TextTranslator.h"
#include "rules/level/Location.h"
#include "screens/boosters/BoosterInfoPopUp.h"
#include "screens/goals/GoalsHelper.h"
#include "screens/prelevel/PrelevelBoosterButton.h"
#include "screens/prelevel/PrelevelGoalsContainer.h"
#include "screens/road/LocationsController.h"
#include "screens/tips/FirstLevelTip.h"
#include "screens/tips/TipsConfigLoaderController.h"
#include "screens/tips/UITipsDialog.h"
#include "shop/offers/SpecialOffersController.h"
#include "shop/offers/StarterPacksController.h"
#include "shop/store/StoreController.h"
#include "social/competition/CompetitionManager.h"
#include "social/leaderboards/LeaderBoardGameObject.h"
#include "views/UIManager.h"

COMPONENT(PreLevelDialog, BaseDialog)
    .Needs("playButton", &PreLevelDialog::playButton)
    .Needs("closeButton", &PreLevelDialog::closeButton)
    .Needs("closeOverlayButton", &PreLevelDialog::closeOverlayButton)
    .Needs("levelNumText", &PreLevelDialog::levelNumText)
    .Needs("levelNumHardText", &PreLevelDialog::levelNumHardText)
    .Needs("levelNumFailText", &PreLevelDialog::levelNumFailText)
    .Needs("playButtonText", &PreLevelDialog::playButtonText)
    .Needs("boosterButtons", &PreLevelDialog::boosterButtons)
    .Needs("goalsContainer", &PreLevelDialog::goalsContainer)
    .Field("normalLevelObjects", &PreLevelDialog::normalLevelObjects)
    .Field("hardLevelObjects", &PreLevelDialog::hardLevelObjects)
    .Field("newTryObjects", &PreLevelDialog::newTryObjects)
    .Field("failObjects", &PreLevelDialog::failObjects)
    .Needs("xmasLights", &PreLevelDialog::xmasLights)
    .Needs("boosterInfoPopUp", &PreLevelDialog::boosterInfoPopUp)
    .Needs("competitionGo", &PreLevelDialog::competitionGo)
    .Needs("competitionMultiplierText", &PreLevelDialog::competitionMultiplierText)
    .Needs("competitionItems", &PreLevelDialog::competitionItems)
    .Field("eventObjects", &PreLevelDialog::eventObjects)
    .Needs("leaderBoard", &PreLevelDialog::leaderBoard);

namespace {

int HighestDoneLevel() { return App::SaveData().maxDoneLevel.Value(); }

void ShowAll(const std::vector<Ref<SceneObject>>& objects, bool shown) {
    for (const auto& object : objects)
        if (object) object->SetActive(shown);
}

// Replaces each space with a no-break space, so that the label can't wrap between words. Going
// byte by byte is enough for UTF-8, where the byte of a space never occurs inside a longer
// character.
std::string OnOneLine(const std::string& text) {
    std::string kept;
    for (char symbol : text) kept += symbol == ' ' ? std::string("\u00A0") : std::string(1, symbol);
    return kept;
}

// False means that there is no tip of this type and nothing was opened; callers then don't record
// it as shown.
bool ShowTip(std::string_view type) {
    auto tip = App::Controllers().tips->GetUITipsByType(type);
    if (!tip) return false;
    UIManager::OpenDialog<UITipsDialog>(DialogOrderLevel::OverAll)->Initialize(tip);
    return true;
}

}  // namespace

void PreLevelDialog::OnWake() {
    AddController(*playButton, [this] { OnPlayClick(); });
    AddController(*closeButton, [this] { Close(); });
    AddController(*closeOverlayButton, [this] { OnCloseOverlayClick(); });
    boosterInfoPopUp->ForceHide();
    competitionGo->SetActive(false);
    SetDecoration("Default");
}

// After a loss the lark speaks in its place.
void PreLevelDialog::SetDecoration(const std::string& name) const {
    if (!isFailLevel_) ShowDecoration(eventObjects, name);
}

void PreLevelDialog::OnInitialize() {
    Location* level = App::Location();
    if (level && level->CanPause()) level->Pause();
    leaderBoard->MakeRoom(*contextData);
    for (const auto& button : boosterButtons) {
        // The buttons get the highest level done, not the level on show, so locks follow the
        // player's progress even when an old level is replayed.
        button->Initialize({HighestDoneLevel()});
        button->SetClickCallback([this](PrelevelBoosterButton& clicked) { OnBoosterClicked(clicked); });
    }
    goalsContainer->Initialize(GoalsHelper::GetGoals(*contextData->levelData->ConfigData()));
    // Takes the mark and clears it in the shared data, so a loss is shown once: the next dialog
    // for this level has its normal dress unless the mark is set again. Dress and the choice of
    // sound need the result, so this comes before them.
    isFailLevel_ = std::exchange(contextData->isFail, false);
    Dress();
    // The event only reports later changes, hence the direct call after it for the first state.
    // The subscription ends in OnHideBegin.
    events_ += App::Controllers().xmasLightsController->data->OnEventUpdate.Add(
        this, [this] { UpdateXmasLightsEventState(); });
    UpdateXmasLightsEventState();
    soundsType = isFailLevel_ ? DialogSounds::LevelFailed : DialogSounds::Standard;
    PlayInSound(soundsType);
}

int PreLevelDialog::ShownNumber() const { return contextData->Number(); }

// Hardness and loss are independent: a lost hard level shows hardLevelObjects and failObjects
// together. An object in lists of both pairs would get its state from the later call.
void PreLevelDialog::Dress() {
    for (const auto& text : {levelNumText, levelNumHardText, levelNumFailText})
        text->ApplyTranslations({ShownNumber()});
    playButtonText->text = OnOneLine(Language::Translate(isFailLevel_ ? "defeat_button" : "BTN_PLAY"));
    bool isHard = contextData->IsHard();
    ShowAll(normalLevelObjects, !isHard);
    ShowAll(hardLevelObjects, isHard);
    ShowAll(newTryObjects, !isFailLevel_);
    ShowAll(failObjects, isFailLevel_);
}

// The lights are won by new levels only.
void PreLevelDialog::UpdateXmasLightsEventState() const {
    XmasLightsController& lights = *App::Controllers().xmasLightsController;
    bool isOn = lights.data->IsActive() && XmasLightsController::IsNew(*contextData);
    xmasLights->Object().SetActive(isOn);
    if (!isOn) return;
    // The flag belongs to the controller and is used up here, so a win lights up once and later
    // updates merely show the count. While the wreath is off, the return above leaves the flag as
    // it is.
    if (std::exchange(lights.animatePlusWin, false))
        xmasLights->LightUp(lights.data->WinsValue());
    else
        xmasLights->Show(lights.data->WinsValue());
}

void PreLevelDialog::UpdateCompetitionEventState() const {
    const CompetitionManager& competition = *App::CompetitionManager();
    const CompetitionConfig::Data* event = competition.PlayedEvent();
    // The event is tested first because the last condition reads its element. competitionGo has
    // been off since OnWake, so nothing of it is seen before the dialog is fully shown.
    bool isShown = event && contextData->IsOfMap() && CompetitionElement(event->element).CountsIn(*contextData);
    competitionGo->SetActive(isShown);
    if (!isShown) return;
    competitionMultiplierText->text = Language::Fill("x{0}", {competition.CurrentMultiplier()});
    CompetitionElement(event->element).ShowIn(*competitionItems);
}

void PreLevelDialog::OnShowEnd() {
    DataContextDialog::OnShowEnd();
    UpdateCompetitionEventState();
    leaderBoard->ShowLevel(*contextData);
    // At most one of the three is asked for: after a loss the offer, otherwise the first level's
    // tip, and a booster's tip only if that one didn't open.
    if (isFailLevel_)
        App::Controllers().specialOffers->ShowSpecialOfferOnDefeat({});
    else if (!ShowFirstLevelTip())
        ShowBoosterTip();
}

bool PreLevelDialog::ShowFirstLevelTip() const {
    // IsDue has to be asked first, since ShowTip already opens the dialog.
    if (!FirstLevelTip::IsDue() || !ShowTip("FirstLevelPrelevel")) return false;
    App::SaveData().playLevelTipShown.SetValue(true);
    return true;
}

void PreLevelDialog::ShowBoosterTip() const {
    auto& shown = App::SaveData().boostersTipsShown;
    for (const auto& button : boosterButtons) {
        int type = static_cast<int>(button->boosterType);
        // ShowTip opens a dialog, so it stands last, after the checks that may rule the booster
        // out. The loop ends with the first tip opened: if two boosters are due, the second has to
        // wait for another opening of this dialog.
        if (!button->CanShowTips() || shown.Get(type) || !ShowTip(EnumName(button->boosterType))) continue;
        shown.Set(type, true);
        return;
    }
}

void PreLevelDialog::OnHideBegin() {
    DataContextDialog::OnHideBegin();
    events_.End();
    Location* level = App::Location();
    // The state is checked because OnInitialize may have found a level that couldn't be paused;
    // such a level gets no Resume.
    if (level && level->State() == LocState::Pause) level->Resume();
}

void PreLevelDialog::OnHideEnd() {
    DataContextDialog::OnHideEnd();
    if (onCloseAction) onCloseAction();
}

// After a loss, a starter pack that opens takes the click: the dialog stays, and the level starts
// only with a click that brings no pack. onCloseAction is cleared before Close, or OnHideEnd would
// run it as if the player had left. TakeBoosters comes before both ways of starting, since they
// rely on contextData being filled.
void PreLevelDialog::OnPlayClick() {
    if (isFailLevel_ && ShowStarterPack()) return;
    onCloseAction = nullptr;
    TakeBoosters();
    if (UIManager::ScreenManager().CurrentScreenName() == "MainMenuScreen")
        App::Controllers().initialStepController->OnLevelMapPrelevelClick(contextData->Number());
    if (onPlayClickAction)
        onPlayClickAction();
    else
        App::Controllers().locations->Play(contextData);
    Close();
}

bool PreLevelDialog::ShowStarterPack() const {
    auto& starterPacks = *App::Controllers().starterPacksController;
    auto pack = starterPacks.HasStarterPackOfferToShow();
    if (!pack) return false;
    // Set before the pack opens, so that a purchase made in it is booked under the defeat.
    App::Controllers().store->currentPurchaseLocation = StatisticLogLocations::DEFEAT;
    return starterPacks.ShowStarterPack(*pack, false) != nullptr;
}

// The list is cleared first, so boosters from an earlier try don't pile up: with A left in it and
// B selected, it ends as B alone. Reading a button's selection also resets it.
void PreLevelDialog::TakeBoosters() const {
    contextData->boostersOnStart.clear();
    for (const auto& button : boosterButtons)
        if (std::exchange(button->isSelected, false)) contextData->boostersOnStart.push_back(button->boosterType);
}

void PreLevelDialog::OnCloseOverlayClick() {
    // With a level loaded this button does nothing, and the player has to choose Play or a
    // deliberate way out.
    if (!App::Location()) Close();
}

void PreLevelDialog::OnBoosterClicked(PrelevelBoosterButton& button) {
    if (!boosterInfoPopUp->IsAnimating()) return ShowBoosterInfoPopupAtPosition(button);
    // A popup in motion can't be moved to another button yet, so the request waits for it. The
    // button is held as a Ref and tested later, because it may be gone by then.
    boosterInfoPopUp->OverrideOnShow([this, clicked = Ref(button)] {
        if (clicked) ShowBoosterInfoPopupAtPosition(*clicked);
    });
}

void PreLevelDialog::ShowBoosterInfoPopupAtPosition(PrelevelBoosterButton& button) {
    if (!boosterInfoPopUp->IsActive()) return ShowBoosterInfo(button);
    // A second click on the same booster just closes the popup; a click on another one closes it
    // and opens it there. The comparison runs after hiding, so the popup must still know its last
    // type then.
    boosterInfoPopUp->Hide([this, clicked = Ref(button)] {
        if (clicked && clicked->boosterType != boosterInfoPopUp->ActiveBoosterType()) ShowBoosterInfo(*clicked);
    });
}

void PreLevelDialog::ShowBoosterInfo(PrelevelBoosterButton& button) const {
    // Only locked boosters are explained. A click on an available one can therefore close an open
    // popup but never opens one.
    if (button.IsAvailable()) return;
    boosterInfoPopUp->Place().SetAnchoredPosition({button.Object().Parent()->transform.AnchoredPosition().x, 0});
    boosterInfoPopUp->Show(PopUpEdge::Top, button.boosterType);
}
