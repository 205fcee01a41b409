/*
 * Takes hold of the piece on the match layer of its cell when added, renews the lock each frame
 * and gives the piece up when the honey is destroyed or removed. Release finds nothing after the
 * first time, so DestroySelf and OnRemove can both call it.
 */
#include "board/armour/HoneyArmor.h"

#include "app/App.h"
#include "board/config/LocConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "engine/tween/Timer.h"
#include "rules/level/Location.h"

void HoneyArmor::OnAdd() {
    BaseArmor::OnAdd();
    Location* level = App::Location();
    if (!level || !level->grid) return;
    Ref<Element> below = (*level->grid)[element->point.ToLayer(Layer::Match)];
    if (!below || !below->armor) return;
    // A piece that is already locked is only tracked: its graviton is left alone, though OnFrame
    // renews its lock too.
    if (below->armor->isLocked)
        below_.Remember(*below);
    else
        below_.Hold(*below);
}

void HoneyArmor::OnTake() {
    BaseArmor::OnTake();
    below_.Forget();
}

void HoneyArmor::OnFrame() { below_.KeepLocked(); }

bool HoneyArmor::Dirrect(ElementType origin, std::optional<Point>) {
    if (!Live()) return false;
    ShowExplosion([this] { ShowSprite(Hp() > 0); });
    if (!TakeHitPoint()) return false;
    DestroySelf(origin);
    return true;
}

bool HoneyArmor::Wave(ElementType origin, std::optional<Point> startPoint) { return Dirrect(origin, startPoint); }

void HoneyArmor::DestroySelf(ElementType origin) {
    if (IsDestroyed()) return;
    Release();
    BaseArmor::DestroySelf(origin);
}

void HoneyArmor::OnRemove() {
    Release();
    BaseArmor::OnRemove();
}

// A dummy was only there for the honey to hold something.
void HoneyArmor::Release() {
    Ref<Element> below = below_.Get();
    if (!below) return;
    auto unlock = below_.SetFree();
    QueueGravity();
    if (below->type == ElementType::Dummy) {
        // The lock must go first, as a locked piece refuses hits. The timer's later call finds no
        // entry and does nothing.
        unlock();
        below->armor->Hit(ElementType::Dummy, HitType::ForceKill);
    }
    Timer::After(LocConfig::StepTime(), unlock);
}
