/*
 * Turns simple pieces of the most common colour into bombs and sets them off with the other
 * unlocked pieces of that colour. Explode moves and kills the pair, HitTargets sends the rays,
 * simple pieces they strike are replaced by spawn commands in the step queue, and ExplodeBombs
 * runs what was gathered. The stages are linked by bombs_: HitTargets adds the pieces already
 * there, OnSpawnComplete the new ones. The last stage has to wait for the spawns, or it would miss
 * bombs still being made.
 */
#include "effects/combinations/ColorGyperExplosionCommand.h"

#include <algorithm>

#include "board/armour/BaseArmor.h"
#include "board/config/LocConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/grid/SearchExtentions.h"
#include "board/model/LocModel.h"
#include "board/model/Painter.h"
#include "board/pieces/ERenderer.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "board/pieces/Exploader.h"
#include "effects/animation/Effector.h"
#include "effects/animation/ElementsAnimator.h"
#include "effects/explosions/Pending.h"
#include "effects/view/SortingHelper.h"
#include "effects/view/ViewGroup.h"
#include "engine/base/Random.h"
#include "rules/commands/AnimateSpawnCommand.h"
#include "rules/hits/ShootingExtentions.h"
#include "rules/level/Location.h"
#include "rules/match/InfectingExtentions.h"
#include "rules/turn/SimultaneousMultiCommand.h"
#include "rules/turn/StepQueue.h"

// The reaction is held by a plain pointer and read when Explode starts, so it must live at least
// until then.
ColorGyperExplosionCommand::ColorGyperExplosionCommand(const GyperExplosionCommand* countReaction)
    : countReaction_(countReaction ? countReaction : this) {
    pauseOnFinish_ = false;
}

void ColorGyperExplosionCommand::Initialize(Element& element1, Element& element2) {
    TwoBombsExplosionCommand::Initialize(element1, element2);
    ClearCommandData();
    bool colorFirst = element1.type == ElementType::ColorBomb;
    colorElement_ = colorFirst ? element1 : element2;
    otherElement_ = colorFirst ? element2 : element1;
    // Kept apart from the element, which is killed before GetSpawnType needs its type.
    otherType_ = otherElement_->type;
}

// The subscriptions end together with the lists, so that a spawn of an earlier run can't add its
// bomb to the new one.
void ColorGyperExplosionCommand::ClearCommandData() {
    bombs_.clear();
    animatedSpawnCommands_.clear();
    spawns_.End();
    animComplete_ = false;
}

Routine ColorGyperExplosionCommand::Explode() {
    Record(*countReaction_);
    co_yield MoveTogether();
    Kill(colorElement_, otherType_);
    Kill(otherElement_, ElementType::ColorBomb);
    Loc().view->elementsAnimator->ShowBombExplosion(ElementType::ColorBomb, matchPoint_,
                                                    WhileThere([this] { animComplete_ = true; }));
    PlayBombExplosion(BombExplosionSound::Color);
    // When this returns, the last ray has landed and the spawns it caused are listed, so
    // IsConverting below can see them.
    co_yield HitTargets();
    while (!animComplete_ || IsConverting()) co_yield NextFrame{};
    co_yield ExplodeBombs();
}

// The colour bomb on top, whichever of the two moves.
Routine ColorGyperExplosionCommand::MoveTogether() {
    float time = LocConfig::StepTime() * 0.5f;
    movedElement_->tweener->MoveTo(time, matchPoint_, Ease::Linear);
    if (colorElement_->renderer)
        colorElement_->renderer->SetSortingOrder(SortingHelper::GetSortingOrder(Layer::Match, 2));
    co_yield Seconds{time};
}

Routine ColorGyperExplosionCommand::HitTargets() {
    const LocationGrid& grid = *Loc().grid;
    // Chosen only now, after the pair has been killed; it replaces a colour given through
    // SetColor.
    color_ = Loc().model->painter->GetMostCommonOnGridColor();
    Pending rays;
    for (const Ref<Element>& target : SearchExtentions::FindElementsOfColor(grid, color_)) {
        // The pair's other bomb may have this very colour, and must not be gathered to explode
        // again.
        if (target->armor->IsDestroyed() || target == otherElement_ || !grid.Exist(target->point)) continue;
        bool isSimple = target->type == ElementType::Simple;
        bool isUnlocked = !target->armor->isLocked;
        // An unlocked special piece is gathered as it is, and its ray does nothing on arrival. An
        // unlocked simple piece is killed and converted there, a locked simple one takes an
        // ordinary hit, and a locked special one is neither hit nor gathered.
        if (isUnlocked && !isSimple) bombs_.push_back(target);
        // The ray remembers the point, not the piece, along with the state at launch. A lock that
        // goes or an infection that changes during the flight makes no difference.
        auto arrive = [this, point = target->point, isSimple, isUnlocked, needInfect = Infected(), end = rays.One()] {
            end();
            if (isSimple) HitSimple(point, isUnlocked, needInfect);
        };
        Effector::Fly(Effector::ColorBombParticle(), matchPoint_, target->point, WhileThere(arrive));
    }
    while (rays.Any()) co_yield NextFrame{};
}

void ColorGyperExplosionCommand::HitSimple(Point point, bool isUnlocked, bool needInfect) {
    HitType type = isUnlocked ? HitType::UndetectableKill : HitType::Dirrect;
    ShootingExtentions::Hit(*Loc().grid, point, ElementType::ColorBomb, type, needInfect, matchPoint_);
    // Something over the piece may have taken the hit.
    if (isUnlocked && !Loc().grid->Contains(point)) Convert(point, needInfect);
}

void ColorGyperExplosionCommand::Convert(Point point, bool needInfect) {
    auto spawn = std::make_shared<AnimateSpawnCommand>(SpawnData{GetSpawnType(), point, color_}, false);
    // Subscribed before the command is queued, so that its completion can't be missed. The queue
    // takes over this pointer in the last line, while the list keeps its own for IsConverting.
    spawns_ += spawn->OnComplete.Add([this](AnimateSpawnCommand&, Element& bomb) { OnSpawnComplete(bomb); });
    animatedSpawnCommands_.push_back(spawn);
    if (needInfect) spawn->Infect();
    Loc().queue->ExecuteSimultaniously(std::move(spawn), StepQueuePriority::Automatch);
}

// With no spawns at all this is false, as all_of holds for an empty list, and Explode doesn't wait
// for them.
bool ColorGyperExplosionCommand::IsConverting() const {
    return !std::ranges::all_of(animatedSpawnCommands_, [](const auto& spawn) { return spawn->IsCompleted(); });
}

ElementType ColorGyperExplosionCommand::GetSpawnType() const {
    if (otherType_ != ElementType::RowBomb && otherType_ != ElementType::ColumnBomb) return otherType_;
    // Drawn anew for each spawn, so one row bomb can give a mix of both: a draw of 4 makes a row
    // bomb, 5 a column bomb.
    return Random::Range(0, 10) < 5 ? ElementType::RowBomb : ElementType::ColumnBomb;
}

void ColorGyperExplosionCommand::OnSpawnComplete(Element& element) {
    if (!element.exploader) return;
    element.exploader->Deactivate();  // a hit doesn't set it off before the others
    bombs_.push_back(element);
}

Routine ColorGyperExplosionCommand::ExplodeBombs() {
    std::vector<std::shared_ptr<ICommand>> explosions;
    for (const Ref<Element>& bomb : bombs_) {
        bomb->armor->scored = false;
        // A piece without an exploader, or whose exploader gives no command, is left out of the
        // explosions.
        auto command = bomb->exploader ? bomb->exploader->Command() : nullptr;
        if (!command) continue;
        // Infection is looked up at the bomb's own cell at this moment, not taken from the pair.
        if (InfectingExtentions::HasInfector(*Loc().grid, bomb->point)) command->Infect();
        explosions.push_back(std::move(command));
    }
    auto all = std::make_shared<SimultaneousMultiCommand>(std::move(explosions), LocConfig::StepTime() * 0.1f);
    co_yield all->Run();
}
