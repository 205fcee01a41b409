/*
 * Shows one step of a level's tutorial and holds the player to it until the step closes. The Build
 * routine lays the step out, restricts the pieces, presents the booster and then repeats the
 * layout whenever the window's size changes. Taps and booster events close the dialog through
 * CloseByTap, the skip button through Skip. Both lead to OnHideBegin, which gives the board back
 * and also the booster, unless it was used or picked.
 */
#include "screens/tips/TipsDialog.h"

#include <algorithm>
#include <cmath>

#include "app/App.h"
#include "app/AppControllers.h"
#include "board/grid/GridPositioner.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/EInput.h"
#include "data/BoosterData.h"
#include "effects/view/ViewGroup.h"
#include "engine/draw/Window.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "foundation/localisation/TextTranslator.h"
#include "rules/boosters/BoostersController.h"
#include "rules/level/Flow.h"
#include "rules/level/HintController.h"
#include "rules/level/LevelScreen.h"
#include "rules/level/Location.h"
#include "rules/turn/EventBus.h"
#include "screens/tips/ABTestObjects.h"
#include "screens/tips/LevelTutorial.h"
#include "screens/tips/OneElementalTip.h"
#include "screens/tips/ScreenPlace.h"
#include "screens/tips/SkipTipsButton.h"
#include "screens/tips/TipsFigure.h"
#include "screens/tips/TipsHandManager.h"
#include "screens/tips/TipsMovePointsSetter.h"
#include "screens/tips/TipsShadowMaker.h"
#include "views/UIManager.h"
#include "views/animated/CanvasExtension.h"
#include "views/text/TapToContinueText.h"

COMPONENT(TipsDialog, BaseDialog)
    .Needs("container", &TipsDialog::container)
    .Needs("textContainer", &TipsDialog::textContainer)
    .Needs("tipsText", &TipsDialog::tipsText)
    .Needs("dearRectTransform", &TipsDialog::dearRectTransform)
    .Needs("abTestObjects", &TipsDialog::abTestObjects);

namespace {

constexpr int kSelectedAbTest = 2;
constexpr int kBelowBoard = -1;  // as a row
constexpr float kTapTextHeight = 250;
constexpr float kTapTextRoom = 30;   // above its middle
constexpr float kUprightTray = 290;  // the boosters stand below the board then
constexpr float kUprightBubble = 240;

float TrayHeight() { return LevelScreen::Current().IsUpright() ? kUprightTray : 0; }

}  // namespace

// A level must be running, as its view is handed the dialog. Both buttons start hidden because
// LayOut switches on just those that the step asks for.
void TipsDialog::OnWake() {
    abTestObjects->UpdateElements(kSelectedAbTest);
    SceneObject& skip = *abTestObjects->GetSkip(kSelectedAbTest);
    skip.SetActive(false);
    abTestObjects->GetContinue(kSelectedAbTest)->SetActive(false);
    AddController(*skip.Get<Button>(), [this] { Skip(); });
    shadow_ = Get<TipsShadowMaker>();
    handMan_ = Get<TipsHandManager>();
    App::Location()->view->tipDialog = *this;
}

void TipsDialog::OnInitialize() {
    boosterEvents_ +=
        BoostersController::OnUseBooster.Add(this, [this](Point, BoosterType type) { OnUseBooster(type); });
    boosterEvents_ += BoostersController::OnSelectBooster.Add(this, [this] { OnSelectBooster(); });
    tipBooster_ = App::Controllers().boosterController->GetTipBooster(contextData->boosterId);
    ScreenPlace::PutInCorner(dearRectTransform->Place(), contextData->figurePivot);
    dearRectTransform->Come(contextData->figurePivot);
}

void TipsDialog::OnStart() { Start(Build()); }

Routine TipsDialog::Build() {
    // The size is read before LayOut, which waits a frame: a resize during that frame then differs
    // from the stored size and leads to another layout. A resize doesn't repeat the hint or the
    // booster.
    Vec2 window = Window::Size();
    co_yield LayOut();
    TipsMovePointsSetter::SetupMovePoints(*contextData, contextData->MovingOrHintPoints());
    ShowHint();
    PresentBooster();
    while (true) {
        co_yield Until{[window] { return Window::Size() != window; }};
        window = Window::Size();
        co_yield LayOut();
    }
}

// The text's and the shadow's places need the canvas as it will be drawn, and the board and its screen in their places.
Routine TipsDialog::LayOut() {
    // It comes before the canvases are updated, so that they already use the new scale.
    TakeScreenScale();
    Canvas::UpdateAll();
    co_yield NextFrame{};
    const OneElementalTip& step = *contextData;
    for (SceneObject* piece : std::vector(container->Children())) piece->Destroy();
    shadow_->InitShadowMaker(*container, Place().LocalScale());
    if (step.shouldShadow) shadow_->CreateShadow(step);
    // CreateShadow leaves another value here, so the count starts anew. With the container at 3,
    // the hand gets 4, and the skip button, text and tap label get 5, 6 and 7 if all are shown.
    shadow_->lastIndex = container->SiblingIndex();  // what follows lies above all of it
    handMan_->ShowHand(step, ++shadow_->lastIndex, Place().LocalScale(), Canvas()->Order());
    ShowSkip();
    ShowText();
    ShowTapToContinue();
}

// So that what is measured in units of the screen is as large here.
void TipsDialog::TakeScreenScale() const {
    const BaseScreen* screen = UIManager::ScreenManager().CurrentScreen();
    const auto* from = screen ? screen->Get<CanvasScaler>() : nullptr;
    auto* own = Get<CanvasScaler>();
    if (!from || !own) return;
    own->reference = from->reference;
    own->match = from->match;
    own->narrowest = from->narrowest;
}

void TipsDialog::PutOnTop(SceneObject& object) const {
    object.SetActive(true);
    object.SetSiblingIndex(++shadow_->lastIndex);
}

void TipsDialog::ShowSkip() const {
    if (!contextData->skipPos) return;
    SceneObject& skip = *abTestObjects->GetSkip(kSelectedAbTest);
    PutOnTop(skip);
    skip.Get<SkipTipsButton>()->DefineButtonPos(*contextData->skipPos, TrayHeight());
}

void TipsDialog::ShowTapToContinue() const {
    if (!contextData->enableTapping) return;
    SceneObject& onward = *abTestObjects->GetContinue(kSelectedAbTest);
    PutOnTop(onward);
    auto* label = onward.Get<TapToContinueText>();
    if (!label) return;
    // Below the words where they take its place.
    const Transform& bubble = tipsText->Object().Parent()->transform;
    // The text must be placed before this. Its lower edge is turned into a height above the
    // dialog's: an edge at -300 in a dialog that starts at -640 gives 340, so the label goes no
    // higher than 310, even if TapTextHeight says 540.
    float lowest = Place().ToLocal(bubble.ToWorld({0, bubble.LocalRect().y, 0})).y - Place().LocalRect().y;
    label->SetBottomOffset(std::min(TapTextHeight(), lowest - kTapTextRoom));
    label->Show();
}

float TipsDialog::TapTextHeight() const {
    // Upright, with an offset of 20 and a banner of 50.7, this is 20 + 250 + 290 + 50 = 610.
    return static_cast<float>(contextData->tapOffset) + kTapTextHeight + TrayHeight() +
           std::trunc(ScreenPlace::BannerHeight(*this));
}

void TipsDialog::ShowHint() const {
    std::vector<Point> cells = contextData->MovingOrHintPoints();
    const Location& level = *App::Location();
    if (cells.size() < 2 || !level.flow->hint) return;
    const LocationGrid& grid = *level.grid;
    level.flow->hint->ShowSpecHint({{HintType::Manual, grid[cells[1]], grid[cells[0]], contextData->hintPoints}});
}

void TipsDialog::ShowText() const {
    textContainer->Object().SetActive(!contextData->tipText.empty());
    if (contextData->tipText.empty()) return;
    bool isUpright = LevelScreen::Current().IsUpright();
    Transform& place = textContainer->Place();
    place.SetAnchoredPosition(isUpright ? UprightTextPosition() : TextPosition(contextData->gridYPos));
    // With 1 the text hangs down from its position, with 0 it stands on it. "B" counts only in a
    // wide window, since an upright one puts the text under the board.
    place.SetPivot({0.5f, !isUpright && contextData->tipsTextPivot == "B" ? 0.f : 1.f});
    PutOnTop(textContainer->Object());
    CanvasExtension::UpdateOrder(*textContainer, Canvas()->Layer(), Canvas()->Order() + 5);
    tipsText->originText = contextData->tipText;
    tipsText->ApplyTranslations();
}

// An upright window has room for it below the board. In one that is nearly square it moves up over the board's lowest
// rows, so that what is to be tapped below can be seen, but not over what the step points out.
Vec2 TipsDialog::UprightTextPosition() const {
    // Say the dialog starts at -640, tapping is on, and offset and banner are 0: the text needs
    // 540 + 30 + 240 above that edge, so it rises from -350 to 170. If the row under the lowest
    // able cell is at -200, it stops there. Since the larger height is taken last, the text never
    // goes below its place under the board.
    Vec2 position = TextPosition(kBelowBoard);
    float room =
        contextData->enableTapping ? TapTextHeight() + kTapTextRoom : kUprightTray + ScreenPlace::BannerHeight(*this);
    float height = Place().LocalRect().y + room + kUprightBubble;
    for (Point cell : contextData->ablePoints) height = std::min(height, TextPosition(cell.y - 1).y);
    position.y = std::max(position.y, height);
    return position;
}

Vec2 TipsDialog::TextPosition(int row) const {
    const GridPositioner& board = *App::Location()->view->gridPositioner;
    // Without the grid the row is ignored, and the result is an offset from the anchor: a scale of
    // 0.5, a banner of 100 and an offset of -40 give 10.
    if (!contextData->useGrid)
        return {0, board.GetScale() * ScreenPlace::BannerHeight(*this) + static_cast<float>(contextData->posYOffest)};
    float height = board.PointToGlobalPos({0, row}).y;
    return Place().ToLocal({board.GlobalCenter().x, height, 0}).XY();
}

// Above the dialog.
void TipsDialog::PresentBooster() {
    if (!tipBooster_) return;
    int order = Canvas()->Order() + 1;
    // With useBooster the booster is selected at once and the step waits for its use. Otherwise it
    // is only raised, and the step closes when the player selects it.
    if (contextData->useBooster) {
        tipBooster_->SelectByTip(order);
    } else {
        tipBooster_->MoveOnTopByTip(order);
        App::Controllers().boosterController->AddFakeBooster(tipBooster_.get());
    }
}

void TipsDialog::OnUseBooster(BoosterType type) {
    if (!contextData->useBooster || !tipBooster_ || tipBooster_->type != type) return;
    // Set before closing, because OnHideBegin reads it to decide whether to take the booster back.
    keepsBooster_ = true;
    CloseByTap();
}

void TipsDialog::OnSelectBooster() {
    if (!tipBooster_) return;
    keepsBooster_ = true;
    CloseByTap();
}

void TipsDialog::CloseByTap() {
    // A second tap while the dialog closes must not end another cycle of the bus.
    if (IsClosing()) return;
    Close();
    App::Location()->eventBus->EndCycle();
}

void TipsDialog::Skip() {
    if (IsClosing()) return;
    LevelTutorial::End(*contextData);
    Close();
}

void TipsDialog::OnShowEnd() {
    DataContextDialog::OnShowEnd();
    // A dialog that was closed while still appearing must not unblock the input here.
    if (!IsClosing()) EInput::OfLevel().isBlocked = false;
}

// However it closes.
void TipsDialog::OnHideBegin() {
    // Otherwise a resize during the closing would lay the step out again.
    StopRoutines();
    boosterEvents_.End();
    SceneObject& onward = *abTestObjects->GetContinue(kSelectedAbTest);
    if (auto* label = onward.Get<TapToContinueText>()) label->Stop();
    LevelTutorial::GiveBoardBack();
    if (tipBooster_ && !keepsBooster_) LevelTutorial::TakeBoosterBack(*tipBooster_);
    if (const Location* level = App::Location()) level->view->tipDialog = nullptr;
    if (contextData && !contextData->figureAnimationName.empty()) dearRectTransform->Leave();
    DataContextDialog::OnHideBegin();
}

void TipsDialog::OnDestroy() {
    // The end is told when the last step's dialog is destroyed, not when it starts to close.
    if (contextData && contextData->lastTipStep) LevelTutorial::TellFinished();
    DataContextDialog::OnDestroy();
}
