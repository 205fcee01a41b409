/*
 * Runs the end of a won level: leftover moves become bombs, the bombs go off, and the board
 * shrinks away before the win is declared. Initialize announces the completion and hands over a
 * start function, which speeds up the clock and begins the first conversion. From then on
 * OnCycleEnd picks the next stage, so pieces that fell in meanwhile can be converted as well.
 * isConvertingMoves_ keeps it out while a conversion goes on, and flights_ counts the bombs still
 * on their way.
 */
#include "rules/end/CompleteModeController.h"

#include <algorithm>

#include "board/armour/BaseArmor.h"
#include "board/config/LocConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/grid/SearchExtentions.h"
#include "board/model/Completion.h"
#include "board/model/LocModel.h"
#include "board/model/Painter.h"
#include "board/model/Score.h"
#include "board/model/SpawnExtentions.h"
#include "board/pieces/Bombs.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/ERenderer.h"
#include "board/pieces/ETweener.h"
#include "effects/explosions/ActivateAllBombsCommand.h"
#include "effects/view/LocationBackground.h"
#include "effects/view/ViewGroup.h"
#include "engine/scene/Clock.h"
#include "engine/tween/Tween.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/commands/LevelSounds.h"
#include "rules/end/ShowLevelCompleteAnnounceCommand.h"
#include "rules/hits/ExplosionExtentions.h"
#include "rules/level/LevelScreen.h"
#include "rules/level/Location.h"
#include "rules/turn/EventBus.h"
#include "rules/turn/RandomUtils.h"
#include "rules/turn/StepQueue.h"

// A listener takes the place of the usual announcement, and has to call the function it is given
// to get the conversion going.
Event<Location&, std::function<void()>> CompleteModeController::OnLevelCompleted;

namespace {

constexpr float kFastCompleteMultiplier = 1.5f;
constexpr int kColorsOfTheEnd = 6;
constexpr float kBombGrowthSeconds = 0.6f;
constexpr float kRestSeconds = 0.3f;
constexpr float kShrinkSeconds = 0.25f;

const std::vector<ElementType> kBombsOfMoves = {ElementType::RowBomb, ElementType::AreaBomb, ElementType::FlyBomb,
                                                ElementType::ColumnBomb};

}  // namespace

void CompleteModeController::Initialize() {
    previousTimeScale_ = Clock::Scale();
    clicks_ += LevelScreen::Current().OnOverlayClick.Add(this, [this] { OnOverlayClick(); });
    clicks_ += LevelScreen::Current().OnSkipClick.Add(this, [this] { OnSkipClick(); });
    // The announcement may outlast this object, so the callback holds a Ref and checks it first.
    auto start = [self = Ref<CompleteModeController>(this)] {
        if (self) self->StartCompleteMode();
    };
    if (!OnLevelCompleted.Empty())
        OnLevelCompleted(Loc(), start);
    else
        Loc().queue->Add(std::make_shared<ShowLevelCompleteAnnounceCommand>(start), StepQueuePriority::Automatch);
}

void CompleteModeController::OnEndPlay() {
    // Makes a start that comes late, after play has ended, do nothing.
    destroyed_ = true;
    clicks_.End();
}

void CompleteModeController::OnQuit() {
    if (Loc().State() == LocState::CompletedMode) Loc().FastComplete();
}

void CompleteModeController::StartCompleteMode() {
    if (destroyed_) return;
    CountTooManyMoves();
    LevelScreen::Current().SetSpeedUp(true, false);
    // Measured from the stored scale, which OnSkipClick and the last stage set again.
    Clock::SetScale(previousTimeScale_ * kFastCompleteMultiplier);
    Loc().model->painter->Widen(kColorsOfTheEnd);
    completeModeStarted_ = true;
    Start(Convert());
}

// Nobody could wait for more to become bombs.
void CompleteModeController::CountTooManyMoves() {
    constexpr int kMost = 1000;
    if (MovesLeft() <= kMost) return;
    // With 1200 moves left, 200 are counted into the score at once and 1000 stay to be converted.
    ActiveData<int> rest(MovesLeft() - kMost);
    Loc().model->score->FastCountOnComplete(0, rest);
    Loc().model->completion->Data().SetValue(kMost);
}

void CompleteModeController::OnOverlayClick() {
    LevelScreen::Current().SetSpeedUp(false, true);
    isFastConvertation_ = true;
}

void CompleteModeController::OnSkipClick() { Clock::SetScale(previousTimeScale_); }

// Also called while the announcement is open, and at the end of the move that met the goals.
void CompleteModeController::OnCycleEnd() {
    if (!completeModeStarted_ || isConvertingMoves_) return;
    // The order matters: moves that can still be used go first, then leftover bombs, and the board
    // is left when neither remains.
    if (MovesLeft() > 0 && !FindConvertible().empty()) {
        Start(Convert());
    } else if (HasBombs()) {
        ExplodeBombs();
    } else if (Loc().State() == LocState::CompletedMode) {
        Clock::SetScale(previousTimeScale_);
        completeModeStarted_ = false;
        Start(LeaveBoard());
    }
}

// When the last pieces have come to rest, everything shrinks in its place, as it has grown at the start.
Routine CompleteModeController::LeaveBoard() {
    co_yield Seconds{kRestSeconds};
    const ViewGroup& view = *Loc().view;
    // The pool that holds the background is left out, so it stays while the pieces shrink.
    const SceneObject* behind = view.background ? view.background->Object().Parent() : nullptr;
    for (SceneObject* pool : view.elementsPool->Container()->Children()) {
        if (pool == behind) continue;
        for (SceneObject* object : pool->Children())
            if (object->Active()) Tween::Scale(object->transform, 0, kShrinkSeconds).SetEase(Ease::InBack);
    }
    co_yield Seconds{kShrinkSeconds};
    Loc().Win();
}

bool CompleteModeController::HasBombs() {
    return std::ranges::any_of(SearchExtentions::FindAssembliesOfType<Bomb>(*Loc().grid, false),
                               [](const Ref<Bomb>& bomb) { return !bomb->armor->isLocked; });
}

void CompleteModeController::ExplodeBombs() {
    Loc().queue->Add(std::make_shared<ActivateAllBombsCommand>(), StepQueuePriority::Automatch);
    Loc().eventBus->StartCycle(true);
}

int CompleteModeController::MovesLeft() { return Loc().model->completion->Data().Value(); }

Routine CompleteModeController::Convert() {
    isConvertingMoves_ = true;
    co_yield ConvertMoves();
    // The state may have changed during the conversion, and then no explosion is queued.
    if (Loc().State() == LocState::CompletedMode) ExplodeBombs();
    isConvertingMoves_ = false;
}

Routine CompleteModeController::ConvertMoves() {
    Pieces pieces = FindConvertible();
    // Bounds the steps by the moves at the start, while the loop also reads the current count,
    // which may drop meanwhile.
    int steps = MovesLeft();
    for (int step = 0; step < steps && !pieces.empty() && MovesLeft() > 0; ++step) {
        if (isFastConvertation_)
            co_yield EndOfFrame{};
        else
            co_yield Seconds{PauseBefore(step)};
        // Checked after the pause, as the level may have left this state during it.
        if (Loc().State() != LocState::CompletedMode) co_return;
        Element* piece = DrawPiece(pieces);
        if (!piece) break;
        MakeBomb(*piece);
        Loc().model->score->CompleteModeCreate();
        Loc().model->completion->Data().SetValue(MovesLeft() - 1);
        PlayConvertMovesSound();
    }
    while (flights_ > 0) co_yield NextFrame{};
}

// Ever shorter.
float CompleteModeController::PauseBefore(int step) {
    // At a time scale of 1 the pause is 0.4 seconds for steps 0 to 2, 0.3 for 3 to 5, 0.2 for 6 to
    // 8 and 0.1 from step 9 on.
    return static_cast<float>(std::max(4 - step / 3, 1)) * 0.1f / LocConfig::timeScale;
}

CompleteModeController::Pieces CompleteModeController::FindConvertible() {
    Pieces pieces = SearchExtentions::FindElements(*Loc().grid, std::vector{ElementType::Simple});
    std::erase_if(pieces,
                  [](const Ref<Element>& piece) { return piece->armor->IsDestroyed() || piece->armor->isLocked; });
    return pieces;
}

// The move that met the goals may still be ending, and take pieces away.
Element* CompleteModeController::DrawPiece(Pieces& pieces) {
    while (!pieces.empty()) {
        Ref<Element> piece = RandomUtils::GetRandomElement(pieces);
        // Taken off the list whether it is usable or not, so the loop ends and no piece is drawn
        // twice.
        std::erase(pieces, piece);
        bool there = piece && Loc().grid->Contains(piece->point) && (*Loc().grid)[piece->point] == piece;
        if (there && !piece->armor->IsDestroyed() && !piece->armor->isLocked) return piece.Get();
    }
    return nullptr;
}

void CompleteModeController::MakeBomb(Element& piece) {
    ElementType type = RandomUtils::GetRandomElement(kBombsOfMoves);
    if (isFastConvertation_) {
        // In the fast mode the piece is converted right here, with no flight to wait for.
        SpawnExtentions::ConvertElement(Loc(), piece, type, piece.colorizer->Color(), ElementType::Null);
        return;
    }
    // Takes the piece out of the grid for the flight; PutBomb fills the cell again.
    Loc().grid->Set(piece.point, nullptr);
    ++flights_;
    Start(SendBomb(piece, type));
}

Routine CompleteModeController::SendBomb(Ref<Element> piece, ElementType type) {
    co_yield ExplosionExtentions::CreateBoosterFromMove(*Loc().grid, piece->point,
                                                        [this, piece, type] { ReplacePiece(*piece, type); });
}

void CompleteModeController::ReplacePiece(Element& piece, ElementType type) {
    float seconds = kBombGrowthSeconds / LocConfig::timeScale;
    // The old piece is gone after 0.54 seconds and the bomb full-grown after 0.6, both at a time
    // scale of 1.
    Tween::Scale(piece.Place(), 0, seconds * 0.9f).OnComplete([old = Ref<Element>(piece)] { old->Destroy(); });
    Element* bomb = SpawnExtentions::SpawnElement(Loc(), type, piece.colorizer->Color());
    if (!bomb) {
        // Without a bomb PutBomb won't run, so the flight is ended here, or ConvertMoves would
        // wait for ever.
        --flights_;
        return;
    }
    // The bomb isn't in the grid yet: it is shown at its place, and PutBomb enters it when it has
    // grown.
    bomb->point = piece.point;
    bomb->tweener->ApplyPosition();
    bomb->renderer->SetIsSpriteEnabled(true);
    bomb->Place().SetLocalScale(0);
    Tween::Scale(bomb->Place(), 1, seconds).SetEase(Ease::OutBack).OnComplete([this, bomb = Ref<Element>(bomb)] {
        PutBomb(*bomb);
    });
}

// The end of the move may have put something into the cell meanwhile. That gives way, as the piece has done.
void CompleteModeController::PutBomb(Element& bomb) {
    --flights_;
    LocationGrid& grid = *Loc().grid;
    if (Ref<Element> other = grid[bomb.point]; other && other->armor)
        other->armor->Hit(ElementType::Null, HitType::UndetectableKill);
    // If the hit hasn't cleared the cell, the bomb is dropped rather than put over what is there.
    if (grid.Contains(bomb.point)) return bomb.Destroy();
    grid.Set(bomb.point, bomb);
    bomb.OnAdd();
}
