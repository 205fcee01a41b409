/*
 * Turns each simple piece claimed beside a sock into a flight that takes one hit point from the
 * sock when it lands. ConsumePoint starts the flight, its callback leads to PrimitiveFinishMove,
 * and that hits the armour. The flights of all socks share one token, whose use count tells
 * whether any is still under way.
 */
#include "board/armour/CollectorSockMatchFilter.h"

#include <memory>

#include "app/App.h"
#include "board/armour/BaseArmor.h"
#include "board/armour/CollectorSockAnimator.h"
#include "board/armour/CollectorSockCoordinator.h"
#include "board/armour/PieceSounds.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/Element.h"
#include "effects/animation/Effector.h"
#include "effects/movers/AnimationMover.h"
#include "engine/tween/Timer.h"
#include "rules/commands/CheckCompletion.h"
#include "rules/commands/CycleCommands.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

namespace {

// Every flight holds it until it ends, or until its level does.
const std::shared_ptr<char> flightToken = std::make_shared<char>();

}  // namespace

// One use is the pointer above itself, so 1 means that nothing flies. The count is not the number
// of flights, since each copy of a callback holds the token too.
bool CollectorSockMatchFilter::IsAnyFlying() { return flightToken.use_count() > 1; }

void CollectorSockMatchFilter::OnAdd() {
    MatchFilter::OnAdd();
    sockAnimator_ = Get<CollectorSockAnimator>();
    coordinator_ = Get<CollectorSockCoordinator>();
}

bool CollectorSockMatchFilter::HasInfluenceOnMatch(const MatchResult& match) const {
    return coordinator_ && coordinator_->HasInfluenceOnMatch(match);
}

bool CollectorSockMatchFilter::HasInfluenceOnPoint(Point point) const {
    return coordinator_ && coordinator_->HasInfluenceOnPoint(point);
}

bool CollectorSockMatchFilter::ConsumePoint(Element& piece) {
    if (!coordinator_ || !coordinator_->IsManagedType(piece.type) || piece.point.layer != Layer::Match ||
        piece.armor->isLocked)
        return false;
    // The piece goes to the sock, so its removal must neither be counted nor send it to the goals.
    // Both are set before the flight starts.
    piece.armor->destroyStatisticEnabled = false;
    piece.armor->forceMoveToGoals = false;

    // The sock can go while a piece is in the air, so the part that touches it is wrapped in
    // InThisLife. The sound and the completion check stay outside and ask App for the level, as
    // they don't need the sock.
    auto arrive = [flight = flightToken, count = element->armor->InThisLife([this] { PrimitiveFinishMove(); })] {
        PlaySockCollectSound();
        count();
        if (Location* level = App::Location())
            level->queue->AddIfNotRepeat(std::make_shared<CheckCompletion>(), StepQueuePriority::Finalize);
    };
    AnimationMover* primitive = Effector::Primitive(piece.type);
    if (!primitive) {
        // Without a mover the piece still counts, by way of a timer as if it had flown.
        Timer::After(0, arrive);
        return true;
    }
    SceneObject* board = piece.Object().Parent();
    Vec3 cell = piece.point.ToVector();
    // The cell is in the board's coordinates and the mover is placed in the world's; without a
    // board the two are taken as the same.
    primitive->Place().SetPosition(board ? board->transform.ToWorld(cell) : cell);
    if (piece.colorizer) primitive->SetColor(piece.colorizer->Color());
    primitive->MoveToSock(sockAnimator_->GetParticlesEndPosition(), arrive);
    return true;
}

void CollectorSockMatchFilter::PrimitiveFinishMove() {
    // Several pieces can be on their way for the last hit point. With 1 left and two in the air,
    // the first empties the sock and the second ends here.
    if (element->armor->IsDestroyed()) return;
    sockAnimator_->PlayConsumeElementAnimation();
    if (!element->armor->Hit(ElementType::Null, HitType::Dirrect)) return;
    // The move may be over already. What falls into the place of the sock can leave the player without another, also
    // after a shuffle that is still running.
    Loc().queue->Add(std::make_shared<CheckShuffleCommand>(), StepQueuePriority::Finalize);
}
