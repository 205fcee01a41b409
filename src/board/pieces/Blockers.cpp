/*
 * Builds the blockers out of parts. SetUpBlocker does what they share: the type, a tweener, a
 * renderer and an armour initialised to 1, which it returns so that a kind can adjust it. Each
 * SetUp adds an input and whatever else sets the kind apart, such as a spreader, a gainer or an
 * animator. The kinds also differ in blockHit, which is off for the two spreading blockers and the
 * gainer.
 */
#include "board/pieces/Blockers.h"

#include "board/armour/BlockerArmor.h"
#include "board/armour/BoxArmors.h"
#include "board/armour/BoxWithDonutsBlockerAnimator.h"
#include "board/armour/HoneyArmor.h"
#include "board/armour/LayeredAnimators.h"
#include "board/armour/LockArmor.h"
#include "board/pieces/Coordinator.h"
#include "board/pieces/Directioner.h"
#include "board/pieces/ERenderer.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Exploader.h"
#include "board/pieces/Gainer.h"
#include "board/pieces/Graviton.h"
#include "board/pieces/GridSizer.h"
#include "board/pieces/InputKinds.h"
#include "board/pieces/Markers.h"
#include "board/pieces/MatchFilter.h"
#include "data/AppConfig.h"
#include "effects/blockers/BoxWithDonutsExplosionCommand.h"
#include "engine/scene/ComponentType.h"

COMPONENT(SimpleBlocker, Element);
COMPONENT(BlockerLock, Element);
COMPONENT(SpreadingBlocker, Element);
COMPONENT(AlternativeSpreadingBlocker, Element);
COMPONENT(GainerBlocker, Element);
COMPONENT(MovebleBlocker, Element);
COMPONENT(WakeUpBlocker, Element);
COMPONENT(IceWallBlocker, Element);
COMPONENT(BoxWithDonutsBlocker, Element);
COMPONENT(HoneyBlocker, Element);

// Returns the concrete Armor, so that a caller can go on to set what belongs to that class.
template <class Armor>
Armor& Blocker::SetUpBlocker(ElementType blockerType, bool blockHit) {
    type = blockerType;
    Give<ETweener>(tweener);
    Give<ERenderer>(renderer);
    Armor& given = Give<Armor>(armor);
    given.Initialize(1);
    given.blockHit = blockHit;
    return given;
}

void SimpleBlocker::SetUp() {
    SetUpBlocker<BlockerArmor>(ElementType::SimpleBlocker, true);
    Give<StaticEInput>(input);
}

void BlockerLock::SetUp() {
    SetUpBlocker<LockArmor>(ElementType::BlockerLock, true);
    Give<BlockerLockEInput>(input);
}

void SpreadingBlocker::SetUp() {
    SetUpBlocker<BlockerArmor>(ElementType::SpreadingBlocker, false);
    Give<Spreader>(spreader);
    Give<StaticEInput>(input);
}

void AlternativeSpreadingBlocker::SetUp() {
    SetUpBlocker<BlockerArmor>(ElementType::AlternativeSpreadingBlocker, false);
    Give<Spreader>(spreader);
    Give<StaticEInput>(input);
}

void GainerBlocker::SetUp() {
    SetUpBlocker<BlockerArmor>(ElementType::GainerBlocker, false);
    Give<Gainer>(gainer);
    Give<StaticEInput>(input);
}

void MovebleBlocker::SetUp() {
    // No other blocker here gets the plain EInput or a graviton. Note the spelling when searching:
    // the class is MovebleBlocker, the type MovableBlocker.
    Give<EInput>(input);
    Give<Graviton>(graviton);
    SetUpBlocker<BlockerArmor>(ElementType::MovableBlocker, true);
}

void WakeUpBlocker::SetUp() {
    SetUpBlocker<BlockerArmor>(ElementType::WakeUpBlocker, true).forceMoveToGoals = true;
    Give<StaticEInput>(input);
    Give<WakeUpBlockerAnimator>(animator);
}

void IceWallBlocker::SetUp() {
    SetUpBlocker<BlockerArmor>(ElementType::IceWallBlocker, true);
    Give<StaticEInput>(input);
}

void BoxWithDonutsBlocker::SetUp() {
    BoxWithDonutsArmor& box = SetUpBlocker<BoxWithDonutsArmor>(ElementType::BoxWithDonutsBlocker, true);
    // A second Initialize, after the 1 from SetUpBlocker: a box starts with its number of donuts
    // instead.
    box.Initialize(AppConfig::CountDonutsInBox);
    box.forceMoveToGoals = false;
    Give<Coordinator>(coordinator);
    Give<Directioner>(directioner);
    Give<GridSizer>(sizer);
    Give<BlockerDonutsEInput>(input);
    Give<BoxWithDonutsBlockerAnimator>(animator);
    // The command is made for this one element, so each box needs its own.
    Give<Exploader>(exploader).Initialize(std::make_shared<BoxWithDonutsExplosionCommand>(this));
}

// Holds what lies under it: it can be hit there, but not swapped.
void HoneyBlocker::SetUp() {
    SetUpBlocker<HoneyArmor>(ElementType::HoneyBlocker, true);
    Give<HoneyMatchFilter>(matchFilter);
    Give<StaticEInput>(input);
    // EInput::OnSetUp keeps this list as the kind's own and OnTake puts it back, so the removal
    // has to be done before OnSetUp runs. Nothing happens if the booster isn't in the list.
    std::erase(input->acceptableBoosters, BoosterType::SwapBooster);
}
