/*
 * Ties the screen to the running level: it shows the number, the moves and the score, and turns
 * taps and the back button into a pause, a skip or a hint about a booster. OnWake takes hold of
 * the level, which the other methods rely on, and OnInitialize hands the score to its bar. The
 * state of the level decides what is possible: a pause opens only in Play, and in CompletedMode
 * the back button goes to the current LevelScreen. There is one bubble for all boosters, so a new
 * tap first has to deal with the one that shows.
 */
#include "screens/level/LocationScreen.h"

#include <utility>

#include "app/App.h"
#include "app/widgets/SafeAreaScaler.h"
#include "app/widgets/UprightPlaces.h"
#include "board/config/ILevelData.h"
#include "board/config/LocationData.h"
#include "board/config/TipModel.h"
#include "board/model/Completion.h"
#include "board/model/LocModel.h"
#include "data/AppData.h"
#include "data/BoosterData.h"
#include "data/DevicePlatform.h"
#include "data/LocalSaveData.h"
#include "data/UserData.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/types/WorldType.h"
#include "rules/level/LevelScreen.h"
#include "rules/level/Location.h"
#include "screens/boosters/BoosterInfoPopUp.h"
#include "screens/boosters/UseBoosterButton.h"
#include "screens/level/AddMovesAnimations.h"
#include "screens/level/CounterPulse.h"
#include "screens/level/GameProgressBarView.h"
#include "screens/level/GoalView.h"
#include "screens/level/LocationLeftPanel.h"
#include "screens/level/LocationPanelsAnimator.h"
#include "screens/level/PausePanel.h"
#include "screens/pause/PauseDialog.h"
#include "views/UIManager.h"
#include "views/binding/ActiveText.h"
#include "views/binding/ViewExtentions.h"

COMPONENT(LocationScreen, BaseView)
    .Needs("levelText", &LocationScreen::levelText)
    .Needs("movesText", &LocationScreen::movesText)
    .Needs("pauseButton", &LocationScreen::pauseButton)
    .Needs("fieldOverlay", &LocationScreen::fieldOverlay)
    .Field("overlayColor", &LocationScreen::overlayColor)
    .Needs("goalView", &LocationScreen::goalView)
    .Needs("leftPanel", &LocationScreen::leftPanel)
    .Needs("bottomBlock", &LocationScreen::bottomBlock)
    .Needs("skipPrecompleteButton", &LocationScreen::skipPrecompleteButton)
    .Needs("speedUpPrecomplete", &LocationScreen::speedUpPrecomplete)
    .Needs("addMovesAnimations", &LocationScreen::addMovesAnimations)
    .Needs("safeAreaScaler", &LocationScreen::safeAreaScaler)
    .Needs("locationPanelsAnimator", &LocationScreen::locationPanelsAnimator)
    .Needs("boosterButtons", &LocationScreen::boosterButtons)
    .Needs("boosterInfoPopUp", &LocationScreen::boosterInfoPopUp)
    .Field("boostersOffset", &LocationScreen::boostersOffset)
    .Needs("scoreBar", &LocationScreen::scoreBar)
    .Needs("pausePanel", &LocationScreen::pausePanel)
    .Method("SkipPrecomplete", &LocationScreen::SkipPrecomplete);

namespace {

constexpr float kBottomBlockHeight = 150;
constexpr float kBubbleTip = 18;  // below a bubble that stands above a button

}  // namespace

void LocationScreen::OnWake() {
    // No pause until somebody allows it by SetIsPauseAvaliable.
    SetIsPauseAvaliable(false);
    // A share of its own keeps the level alive for the handlers below, even when App already has
    // another one.
    currentLocation_ = App::Location()->shared_from_this();
    AddController(*pauseButton, [this] { OnClickPause(); });
    AddController(*fieldOverlay, [this] { OnOverlayClicked(); });
    const LocModel& model = *currentLocation_->model;
    // The label follows the data from here on, so AddMoves only has to change the number there.
    AddController(std::make_shared<ActiveText<int>>(model.completion->Data(), *movesText, "{0}"));
    skipPrecompleteButton->Object().SetActive(false);
    speedUpPrecomplete->SetActive(false);
    overlayImage_ = fieldOverlay->Get<Image>();
    SetLevelNumber(model.locationData->Number());
    UpdateForPaidUser(UserData::IsPaidUser());
    for (const auto& button : boosterButtons)
        button->SetOnClickCallback([this](UseBoosterButton& clicked) { OnBoosterClicked(clicked); });
    boosterInfoPopUp->closeByAnyTap = true;
    boosterInfoPopUp->ForceHide();
}

WorldType LocationScreen::World() const {
    // The level's data keep the world as a plain number, which has to match the values of
    // WorldType.
    return static_cast<WorldType>(currentLocation_->model->locationData->levelData->WorldNum());
}

void LocationScreen::OnInitialize() {
    // Uses overlayImage_, so OnWake has to come before.
    HideOverlay();
    scoreBar->Initialize(contextData->model->score);
}

void LocationScreen::OnEnable() {
    whileOn_ += currentLocation_->OnChangeState.Add(this, [this](LocState state) { OnLocStateChanged(state); });
    whileOn_ += App::Models().user->UserIsPaidChanged.Add(this, [this](bool paid) { UpdateForPaidUser(paid); });
}

// Who comes back to the phone finds the level waiting.
void LocationScreen::OnPause(bool paused) {
    // Goes the way of the back button, so its conditions hold here too: the pause must be allowed
    // and a level won before.
    if (paused && DevicePlatform::Name() == "Android" && CanOpenPause()) OnBackButton();
}

void LocationScreen::OnDestroy() {
    // The next level may already have taken the place of this one, and the old screen mustn't
    // destroy that.
    if (App::Location() == currentLocation_.get()) currentLocation_->Destroy();
    DataContextScreen::OnDestroy();
}

void LocationScreen::SetIsPauseAvaliable(bool available) {
    // The flag is needed besides the button, because the back button opens the pause without
    // touching pauseButton.
    isPauseAvailable_ = available;
    pauseButton->interactable = available;
}

Vec2 LocationScreen::ScreenOffsets() const { return safeAreaScaler->SidesSpacing(); }

void LocationScreen::SetLevelNumber(int level) { levelText->text = std::to_string(level); }

void LocationScreen::UpdateForPaidUser(bool paid) {
    Transform& place = bottomBlock->transform;
    place.SetSize({place.Size().x, BottomBlockHeight(paid)});
}

float LocationScreen::BottomBlockHeight(bool isPaidUser) const {
    // Who hasn't paid sees a banner, and the block grows by its height: with a banner of 90 it is
    // 240 high instead of 150.
    return isPaidUser ? kBottomBlockHeight : kBottomBlockHeight + ViewExtentions::BannerAdHeight(*this);
}

void LocationScreen::SetOverlay(Color color) {
    overlayImage_->color = color;
    overlayImage_->SetEnabled(true);
}

void LocationScreen::ShowOverlay() { SetOverlay(overlayColor); }
// Nothing is seen, but the image stays switched on, unlike after HideOverlay.
void LocationScreen::ShowTransperentOverlay() { SetOverlay(Color::Clear()); }
void LocationScreen::HideOverlay() { overlayImage_->SetEnabled(false); }

void LocationScreen::SpeedUpSetActive(bool active, bool disableSkip) {
    speedUpPrecomplete->SetActive(active);
    // False leaves the skip button as it is; only OnOverlayClicked switches it on again.
    if (disableSkip) skipPrecompleteButton->SetEnabled(false);
}

void LocationScreen::SkipPrecomplete() {
    LevelScreen::Current().OnSkipClick();
    // Asked for only after OnSkipClick and tested, so a level that ended in there isn't touched.
    if (App::Location()) App::Location()->FastComplete();
}

void LocationScreen::AddMoves(Vec2 startPosition, int moves, std::function<void()> onComplete) {
    // The moves are added when the flight is over, not at the call: with 3 left and 5 bought the
    // label stays at 3 until then and goes to 8. onComplete comes after that and finds the new
    // number.
    addMovesAnimations->ShowAnimations(startPosition, [this, moves, onComplete = std::move(onComplete)] {
        ActiveData<int>& movesLeft = currentLocation_->model->completion->Data();
        movesLeft.SetValue(movesLeft.Value() + moves);
        if (onComplete) onComplete();
    });
}

UseBoosterButton* LocationScreen::GetButtonByType(BoosterType boosterType) const {
    for (const auto& button : boosterButtons)
        if (button->boosterType == boosterType) return button.Get();
    // Not every type needs a button here, so the caller has to test for null.
    return nullptr;
}

void LocationScreen::OnLocStateChanged(LocState state) {
    if (state != LocState::Play) pausePanel->Hide();  // a move that was still going on has decided the level
    // What follows is for the end of a won level: no more pause, and no warning about few moves.
    if (state != LocState::CompletedMode) return;
    SetIsPauseAvaliable(false);
    if (auto* pulse = movesText->Get<CounterPulse>()) pulse->warnFrom = -1;  // the moves go into bombs now
}

bool LocationScreen::CanOpenPause() const {
    const auto& tips = currentLocation_->model->tipsModel;
    // A level without tips has none in progress. Whether the pause is allowed at all isn't asked
    // here; both callers that open the dialog test isPauseAvailable_ themselves.
    return currentLocation_->State() == LocState::Play && !(tips && tips->IsTipInProgress());
}

void LocationScreen::OnClickPause() {
    // Unlike the back button this also asks the level by CanPause, but doesn't need a level won
    // before.
    if (CanOpenPause() && isPauseAvailable_ && currentLocation_->CanPause()) UIManager::OpenDialog<PauseDialog>();
}

void LocationScreen::OnBackButton() {
    // In CompletedMode CanOpenPause is false, so the back button then does the same as a tap on
    // the overlay, though without bringing up the skip button.
    if (CanOpenPause() && isPauseAvailable_ && App::SaveData().maxDoneLevel.Value() > 0)
        UIManager::OpenDialog<PauseDialog>();
    else if (currentLocation_->State() == LocState::CompletedMode)
        LevelScreen::Current().OnOverlayClick();
}

void LocationScreen::OnOverlayClicked() {
    LevelScreen::Current().OnOverlayClick();
    skipPrecompleteButton->Object().SetActive(true);
    skipPrecompleteButton->SetEnabled(true);  // whoever has just heard of the tap may have switched it off
}

void LocationScreen::OnBoosterClicked(UseBoosterButton& button) {
    pausePanel->Hide();
    // A bubble in motion can't be dealt with yet, so the tap is handed to it for when it shows.
    // The button is held by a Ref and tested then, as it may be gone.
    if (!boosterInfoPopUp->IsAnimating()) {
        ShowBoosterInfoPopupAtPosition(button);
        return;
    }
    boosterInfoPopUp->OverrideOnShow([this, clicked = Ref(button)] {
        if (clicked) ShowBoosterInfoPopupAtPosition(*clicked);
    });
}

void LocationScreen::ShowBoosterInfoPopupAtPosition(UseBoosterButton& button) {
    if (!boosterInfoPopUp->IsActive()) {
        ShowBoosterInfo(button);
        return;
    }
    // A tap on the button whose bubble is open only closes it. A tap on another one closes it
    // first and then opens the new one, so the bubble never jumps while it is visible.
    boosterInfoPopUp->Hide([this, clicked = Ref(button)] {
        if (clicked && clicked->boosterType != boosterInfoPopUp->ActiveBoosterType()) ShowBoosterInfo(*clicked);
    });
}

void LocationScreen::ShowBoosterInfo(UseBoosterButton& button) {
    // The bubble is only for boosters that can't be used yet; for the others the tap ends here.
    if (!IsLocked(button.boosterType)) return;
    const Transform& slot = button.Object().Parent()->transform;
    bool isUpright = UprightPlaces::IsUpright();  // the buttons stand side by side then
    // Upright, the bubble goes 18 above the top edge of the button's slot, measured in the slot
    // and turned into world terms. Otherwise boostersOffset gives its place, and only the height
    // follows the slot.
    if (isUpright)
        boosterInfoPopUp->Place().SetPosition(slot.ToWorld({0, slot.LocalRect().Top() + kBubbleTip, 0}));
    else
        boosterInfoPopUp->Place().SetAnchoredPosition(boostersOffset + Vec2(0, slot.AnchoredPosition().y));
    boosterInfoPopUp->Show(isUpright ? PopUpEdge::Top : PopUpEdge::Left, button.boosterType);
}

bool LocationScreen::IsLocked(BoosterType boosterType) const {
    const LocationData& level = *currentLocation_->model->locationData;
    bool ofMap = level.levelData->WorldNum() == static_cast<int>(WorldType::main);
    // On the map the level being played counts, even if the player has come further: in level 5 a
    // booster available from 6 is locked. In other worlds it is the level after the highest one
    // won: with 11 won that is 12, so a booster from 12 is open and one from 13 locked.
    int reached = ofMap ? level.Number() : App::SaveData().maxDoneLevel.Value() + 1;
    return reached < BoosterData::GetBoosterAvailableLevel(boosterType);
}
