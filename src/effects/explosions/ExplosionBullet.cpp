/*
 * Hits the pieces that a bullet's trigger area touches and switches the bullet off after a short
 * cooling time. Explode places the bullet and starts the cooling, while OnTriggerEnter does the
 * damage as pieces are met. Bullets with the same id share a list of pieces already hit, kept in
 * the level's memory, so one explosion hits a piece once.
 */
#include "effects/explosions/ExplosionBullet.h"

#include "board/armour/BaseArmor.h"
#include "board/config/LocConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "board/pieces/Exploader.h"
#include "board/turn/LevelMemory.h"
#include "effects/explosions/ExplosionCommand.h"
#include "engine/scene/ComponentType.h"
#include "foundation/utils/ArrayUtil.h"
#include "rules/hits/ExplosionExtentions.h"
#include "rules/level/Location.h"
#include "rules/match/InfectingExtentions.h"

COMPONENT(BaseExplosionBullet, Component);
COMPONENT(AreaExplosionBullet, BaseExplosionBullet);
COMPONENT(LineExplosionBullet, BaseExplosionBullet);

namespace {

struct HittedElements {
    std::unordered_map<std::string, std::vector<Ref<Element>>> byExplosion;
};

}  // namespace

float BaseExplosionBullet::CoolingTime() { return LocConfig::StepTime() * 0.4f; }

void BaseExplosionBullet::Initialize(ElementType elementType, std::optional<Point> startPoint, std::string uniqueId) {
    elementType_ = elementType;
    startPoint_ = startPoint;
    // Callers pass a common id to make several bullets count as one explosion. Without one, the
    // bullet counts alone.
    uniqueId_ = uniqueId.empty() ? NewExplosionId() : std::move(uniqueId);
}

void BaseExplosionBullet::Explode(Point point) {
    Place().SetLocalPosition(point.ToVector());
    explodePoint_ = point;
    if (Object().Active())
        Start(Cool());
    else
        Complete();
}

// A shot begins in the cell of its shooter, which may stay there for more.
bool BaseExplosionBullet::IsOwnShooter(const Element& piece) const {
    // Without a start point the last comparison is false, so no piece is exempt.
    return elementType_ == ElementType::StaticSpinShooter && piece.type == elementType_ && piece.point == startPoint_;
}

void BaseExplosionBullet::OnTriggerEnter(TriggerArea& other) {
    Element* piece = other.Get<Element>();
    if (!piece || !piece->armor || IsOwnShooter(*piece)) return;
    auto& hitted = LevelMemory::Of<HittedElements>().byExplosion[uniqueId_];
    if (ArrayUtil::Contains(hitted, Ref(piece))) return;
    // Noted before the hit, so that anything the hit triggers already finds the piece on the list.
    hitted.push_back(piece);
    if (piece->armor->blockHit) blockHit_ = true;
    // The command has to be infected before the hit below, which may set it off.
    if (infected_ && piece->exploader)
        if (auto command = piece->exploader->Command()) command->Infect();
    piece->armor->Hit(elementType_, HitType::Dirrect, startPoint_);
    if (piece->infector) metInfection_ = true;
}

Routine BaseExplosionBullet::Cool() {
    // The first third leaves time for a touched piece to set blockHit_, which keeps the infection
    // off this cell. With a step of 0.3 seconds the waits are 0.04 and 0.08.
    co_yield Seconds{CoolingTime() / 3};
    if (infected_ && !blockHit_ && Loc().grid->IsOnField(explodePoint_))
        InfectingExtentions::ApplyInfection(explodePoint_.ToLayer(Layer::Back));
    co_yield Seconds{CoolingTime() * 2 / 3};
    Complete();
}

void BaseExplosionBullet::Complete() {
    Heal();
    Object().SetActive(false);
}
