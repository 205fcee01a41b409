/*
 * Turns gestures on a piece into swaps, selection and booster use. OnWake adds the listener,
 * OnEnable subscribes to its events, and the handlers check whether the piece and the level may
 * answer. In play a swipe is queued as a SwipeCommand or refused with a short lean, and a tap
 * selects the piece or swipes a selected neighbour towards it. In the UseBooster state taps go to
 * TryUseBooster instead. The selection lives in the level's selector view and the blocked and
 * first-tap flags in LevelState, so the pieces share them.
 */
#include "board/pieces/EInput.h"

#include <algorithm>
#include <array>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/SwipeListener.h"
#include "board/armour/BaseArmor.h"
#include "board/grid/LocationGrid.h"
#include "board/grid/TestExtentions.h"
#include "board/model/Completion.h"
#include "board/model/LocModel.h"
#include "board/pieces/Coordinator.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "data/AppSoundsConfig.h"
#include "effects/view/CellErrorView.h"
#include "effects/view/CellSelectorView.h"
#include "effects/view/ViewGroup.h"
#include "rules/boosters/BoostersController.h"
#include "rules/commands/LevelSounds.h"
#include "rules/commands/SwipeCommand.h"
#include "rules/level/Flow.h"
#include "rules/level/HintController.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

namespace {

// Blockers that cover several cells and answer for all of them.
constexpr std::array<ElementType, 9> kBlockerTypes = {
    ElementType::SimpleBlocker,  ElementType::MovableBlocker,       ElementType::BlockerLock,
    ElementType::IceWallBlocker, ElementType::HoneyBlocker,         ElementType::WakeUpBlocker,
    ElementType::SideVulnerable, ElementType::BoxWithDonutsBlocker, ElementType::CollectorSock};

constexpr float kRefusedReach = 0.18f;  // in cells

// A cell beside has distance 1, a diagonal one 2 and the same cell 0.
bool AreNeighbours(Point a, Point b) { return (a - b).Manhattan() == 1; }

}  // namespace

EInput::EInput()
    : acceptableBoosters{BoosterType::BombBooster,      BoosterType::ColorBooster, BoosterType::HummerBooster,
                         BoosterType::CrossBombBooster, BoosterType::SwapBooster,  BoosterType::HorizontalBomb,
                         BoosterType::VerticalBomb} {}

void EInput::OnWake() {
    ElementContextBehaviour::OnWake();
    swipe_ = Object().Add<SwipeListener>();
}

void EInput::OnEnable() {
    if (!swipe_) return;
    gestures_ += swipe_->SwipeEvent.Add(this, [this](Vec3 direction) { OnSwipe(direction); });
    gestures_ += swipe_->ClickEvent.Add(this, [this] { OnClick(); });
    gestures_ += swipe_->DoubleClickEvent.Add(this, [this] { OnDoubleClick(); });
}

// Without this a piece that is enabled again would answer each gesture twice.
void EInput::OnDisable() { gestures_.End(); }

Element* EInput::Selected() {
    const Ref<CellSelectorView>& selector = Loc().view->selectorView;
    return selector ? selector->selectedElement.Get() : nullptr;
}

void EInput::Select() {
    const Ref<CellSelectorView>& selector = Loc().view->selectorView;
    if (!selector) return;
    selector->SetPosition(*element);
    selector->SetIsActive(true);
}

void EInput::Deselect() {
    if (const Ref<CellSelectorView>& selector = Loc().view->selectorView) selector->SetIsActive(false);
}

bool EInput::AcceptBooster(BoosterType boosterType) {
    if (OfLevel().isBlocked || std::ranges::find(acceptableBoosters, boosterType) == acceptableBoosters.end())
        return false;
    // Being in the list isn't enough for the colour booster: the piece must have a colour too.
    return boosterType != BoosterType::ColorBooster || element->colorizer;
}

void EInput::OnSwipe(Vec3 direction) {
    if (!isEnabled || OfLevel().isBlocked || cycleStarted_) return;
    // The hook runs and the selection goes even if the swap is then refused.
    OnSwipeAction();
    Deselect();
    Point step = Point::FromVectorToDirrection(direction);
    Point from = element->point;
    // From (2, 3) with the step (1, 0) this is (3, 3).
    Point to = from + step;
    if (CanSwipe(from, to))
        Loc().queue->Add(std::make_shared<SwipeCommand>(from, step), StepQueuePriority::Automatch);
    else if (!TryUseSwapBooster(from, to))
        Refuse(step);
}

// Without movePoints any target that the grid allows will do. With them it must also be in the
// list, so an empty list allows none.
bool EInput::CanSwipe(Point from, Point to) const {
    const Location& level = Loc();
    return !level.queue->IsQueueBusy() && !level.model->completion->IsOver() && level.State() == LocState::Play &&
           TestExtentions::CanSwipe(*level.grid, from, to) && (!movePoints || CanMoveTo(to));
}

// A piece that can't go there leans that way and comes back, so that the swipe doesn't seem lost.
void EInput::Refuse(Point step) const {
    const Location& level = Loc();
    // Outside play or while the queue is busy the swipe is dropped without a sign.
    if (level.State() != LocState::Play || level.queue->IsQueueBusy()) return;
    if (!TestExtentions::CanSwipe(*level.grid, element->point) || !element->tweener) return;
    if (element->tweener->HintPlayed && level.flow->hint) level.flow->hint->TryHint();  // it begins again
    // The step (1, 0) gives a push of 0.18 along the row.
    element->tweener->ApplyExplosionForce(step * kRefusedReach);
    ETweener::RestartHintTweeners();
    PlayLevelSound(&LocationSounds::wrongSwap);
}

// Also false if there is no list at all, which is why CanSwipe tests movePoints before it asks.
bool EInput::CanMoveTo(Point to) const { return movePoints && std::ranges::find(*movePoints, to) != movePoints->end(); }

// False means that nothing was done and the caller goes on: OnSwipe refuses the swipe, and
// TryUseBooster selects the tapped piece.
bool EInput::TryUseSwapBooster(Point from, Point to) {
    const Location& level = Loc();
    if (level.State() != LocState::UseBooster || level.model->selectedBooster != BoosterType::SwapBooster) return false;
    if (!AreNeighbours(from, to) || !TestExtentions::CanSwipe(*level.grid, from, to)) return false;
    App::Controllers().boosterController->UseBoosterSwap(from, to);
    return true;
}

void EInput::OnClick() {
    if (!isEnabled || OfLevel().isBlocked) return;
    if (Loc().State() == LocState::UseBooster) return TryUseBooster();
    OnClickAction();
    if (!swipeEnabled) return;
    Ref<Element> selected = Selected();
    if (selected == element) return Deselect();
    // The selected piece makes the swipe, towards this one: selected at (2, 3) and tapped at (3,
    // 3), the direction is (1, 0). Its own OnSwipe then does the checks and the deselecting.
    if (selected && selected->input && AreNeighbours(element->point, selected->point))
        return selected->input->OnSwipe((element->point - selected->point).ToVector());
    SelectThisElement();
}

void EInput::SelectThisElement() {
    if (!isEnabled || cycleStarted_ || OfLevel().isBlocked || Loc().State() != LocState::Play) return;
    Select();
}

// It costs a move like a swap, so there must be one left.
void EInput::OnDoubleClick() {
    const Location& level = Loc();
    if (level.State() == LocState::UseBooster) return OnClick();  // with the next booster soon after the last
    if (!isEnabled || !doubleClickEnabled || OfLevel().isBlocked) return;
    if (level.queue->IsQueueBusy() || level.State() != LocState::Play || level.model->completion->IsOver()) return;
    Deselect();
    OnDoubleClickAction();
}

void EInput::TryUseBooster() {
    Location& level = Loc();
    if (level.queue->IsQueueBusy()) return;
    const Ref<CellErrorView>& error = level.view->cellErrorView;
    // The mark of an earlier refused tap goes first, whether or not this one is accepted.
    if (error) error->HideView();
    BoosterType booster = level.model->selectedBooster;
    if (!AcceptsHere(booster)) {
        if (error) error->ShowView(element->point);
        return;
    }
    BoostersController& boosters = *App::Controllers().boosterController;
    if (booster != BoosterType::SwapBooster) {
        element->tweener->AnimateSelect(0.1f, 1.2f);
        return boosters.UseBooster(element->point, booster);
    }
    Ref<Element> selected = Selected();
    // The first tap only selects, so a piece that was selected before isn't swapped by surprise.
    // After that, a tap on a piece that can't be swapped with the selected one moves the selection
    // there.
    if (!OfLevel().isFirstSwapClick && selected && TryUseSwapBooster(selected->point, element->point)) return;
    Select();
    OfLevel().isFirstSwapClick = false;
}

bool EInput::AcceptsHere(BoosterType booster) {
    // Destroyed or locked armour turns down every booster before any list is looked at.
    if (element->armor && (element->armor->IsDestroyed() || element->armor->isLocked)) return false;
    bool accepted =
        element->type == ElementType::BaseSubordinate ? CoveringPiecesAccept(booster) : AcceptBooster(booster);
    // An infected cell takes the cross bomb alone, and that only if its own list has it.
    return accepted && (element->type != ElementType::BackgroundInfection || booster == BoosterType::CrossBombBooster);
}

// The cell belongs to a larger piece, whose answer counts.
bool EInput::CoveringPiecesAccept(BoosterType booster) const {
    // One refusal is enough. Pieces that don't cover this cell, are of another type or have no
    // input are passed over, and if none remains the answer is yes.
    for (const Ref<Element>& piece : Loc().grid->GetAllElementsOnLayer(Layer::Match)) {
        if (!piece->coordinator || !piece->coordinator->ContainPoint(element->point)) continue;
        if (std::ranges::find(kBlockerTypes, piece->type) == kBlockerTypes.end() || !piece->input) continue;
        if (!piece->input->AcceptBooster(booster)) return false;
    }
    return true;
}

void EInput::OnCycleStart(bool success) {
    // A cycle without success leaves the flag as it is, so the piece goes on answering.
    if (success) cycleStarted_ = true;
}

void EInput::OnCycleEnd() { cycleStarted_ = false; }

void EInput::OnAdd() {
    ElementContextBehaviour::OnAdd();
    isEnabled = true;
}

void EInput::OnSetUp() {
    // Keeps the kind's own settings for OnTake to go back to, so a kind has to make its changes
    // before this.
    kindBoosters_ = acceptableBoosters;
    kindSwipeEnabled_ = swipeEnabled;
}

void EInput::OnTake() {
    // A piece taken again must not keep what its last use changed. Double taps go back to off, not
    // to a kept value, so a kind that wants them must turn them on after this. OnAdd sees to
    // isEnabled.
    acceptableBoosters = kindBoosters_;
    swipeEnabled = kindSwipeEnabled_;
    doubleClickEnabled = false;
    movePoints.reset();
    cycleStarted_ = false;
}
