/*
 * Looks at the match layer of its cell every frame and holds the piece that stands there, swapping
 * when a different one arrives. Direct hits use up the hit points, and the last one destroys the
 * lock. Removal frees the held piece.
 */
#include "board/armour/LockArmor.h"

#include "app/App.h"
#include "board/armour/PieceSounds.h"
#include "board/config/LocConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "data/AppSoundsConfig.h"
#include "effects/bones/DragonBonesAnimator.h"
#include "rules/level/Location.h"
#include "rules/turn/DelayedActionInvoker.h"

void LockArmor::OnFrame() {
    if (Element* arrived = Arrived()) {
        // With nothing held, SetFree returns a call that does nothing.
        below_.SetFree()();  // at once
        below_.Hold(*arrived);
    }
    below_.KeepLocked();
}

Element* LockArmor::Arrived() const {
    Location* level = App::Location();
    Point below = element->point.ToLayer(Layer::Match);
    if (!level || !level->grid || !level->grid->Contains(below)) return nullptr;
    Ref<Element> piece = (*level->grid)[below];
    // Being listed in the grid isn't enough: the tweener must have the piece in this cell too.
    bool standsHere = piece != below_.Get() && piece->tweener && piece->tweener->IntermidiatePosition() == below;
    return standsHere ? piece.Get() : nullptr;
}

bool LockArmor::Dirrect(ElementType origin, std::optional<Point>) {
    if (!Live()) return false;
    // Comes before TakeHitPoint, so a lock with 2 hit points passes 2 to the explosion.
    bool shown = DragonBonesAnimator::Instance().ShowBlockerLockExplosion(element->point, Hp(),
                                                                          InThisLife([this] { ShowSprite(Hp() > 0); }));
    ShowSprite(!shown);
    bool last = TakeHitPoint();
    if (last) DestroySelf(origin);
    if (element->type == ElementType::BlockerLock) PlayPieceSound(&ElementsSounds::lockerCrash);
    return last;
}

void LockArmor::OnRemove() {
    Release();
    BaseArmor::OnRemove();
}

void LockArmor::OnTake() {
    BaseArmor::OnTake();
    below_.Forget();
}

// However the lock goes, the piece under it plays on.
void LockArmor::Release() {
    if (!below_.Get()) return;
    auto unlock = below_.SetFree();
    QueueGravity();
    // Falling is queued now, but hits wait one step time; if LetFreedTakeHits comes first, this
    // call does nothing.
    Loc().delayedActionInvoker->AddDelayedAction(unlock, LocConfig::StepTime());
}
