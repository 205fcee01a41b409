/*
 * Ties a bomb to the cell and the life it had when set off, so that a later Kill takes away only
 * that same life.
 */
#include "effects/explosions/ExplosionSource.h"

#include "board/armour/BaseArmor.h"
#include "board/pieces/Element.h"

void ExplosionSource::SetOff() {
    if (!bomb_ || bomb_->armor->IsDestroyed()) return;
    point_ = bomb_->point;
    life_ = bomb_->armor->Life();
    isSetOff_ = true;
}

void ExplosionSource::Begin() {
    // A bomb that was announced earlier keeps its recorded life; only an unannounced one is
    // recorded now.
    if (!isSetOff_) SetOff();
}

Point ExplosionSource::Kill(ElementType origin) {
    // If the bomb was set off with Life() at 3 and now reports 4, it is left alone and the
    // recorded cell is returned.
    if (isSetOff_ && bomb_ && bomb_->armor->Life() == life_ && !bomb_->armor->IsDestroyed()) {
        point_ = bomb_->point;
        bomb_->armor->Hit(origin, HitType::ForceKill);
    }
    isSetOff_ = false;
    return point_;
}
