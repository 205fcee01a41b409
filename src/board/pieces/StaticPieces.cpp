/*
 * Assembles four pieces that get no graviton and so don't fall. Each SetUp sets the type and fills
 * the component slots; a slot has to be filled before its settings are changed through it.
 */
#include "board/pieces/StaticPieces.h"

#include "board/armour/BoxArmors.h"
#include "board/armour/LayeredAnimators.h"
#include "board/armour/SideVulnerableAnimator.h"
#include "board/armour/SideVulnerableArmor.h"
#include "board/armour/StaticArmors.h"
#include "board/armour/TriggerArmor.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/Directioner.h"
#include "board/pieces/ERenderer.h"
#include "board/pieces/Exploader.h"
#include "board/pieces/FireFliesTweener.h"
#include "board/pieces/FormGravityListener.h"
#include "board/pieces/InputKinds.h"
#include "effects/blockers/SurpriseBoxExplosionCommand.h"
#include "engine/scene/ComponentType.h"

COMPONENT(LighterElement, Element);
COMPONENT(Form, Element);
COMPONENT(SideVulnerable, Element);
COMPONENT(SurpriseBox, Element);

void LighterElement::SetUp() {
    type = ElementType::Lighter;
    Give<ETweener>(tweener);
    Give<ERenderer>(renderer);
    Give<TriggerArmor>(armor).Initialize(1);
    armor->blockHit = true;
    // This input refuses the hammer once the trigger armour has gone off.
    Give<TriggerEInput>(input);
}

void Form::SetUp() {
    type = ElementType::Form;
    Give<Colorizer>(colorizer);
    // The colour is there for the gravity listener to compare with neighbours, not for matches.
    colorizer->takePartInMatch = false;
    Give<ERenderer>(renderer);
    // Added to the object directly, as it has no slot in the element.
    Object().Add<FormGravityListener>();
    Give<ETweener>(tweener);
    Give<ForceArmor>(armor).Initialize(1);
    Give<StaticEInput>(input);
    // Must follow the input's creation, since it edits that input's own list, which AcceptBooster
    // searches.
    std::erase(input->acceptableBoosters, BoosterType::HummerBooster);  // it would do nothing
}

void SideVulnerable::SetUp() {
    type = ElementType::SideVulnerable;
    Give<FireFliesRenderer>(renderer);
    renderer->defaultSpriteIsVisible = false;
    Give<FireFliesTweener>(tweener);
    Give<SideVulnerableAnimator>(animator);
    Give<StaticEInput>(input);
    Give<Directioner>(directioner);
    // Starts with 3, where the other pieces here start with 1.
    Give<SideVulnerableArmor>(armor).Initialize(3);
    armor->blockHit = true;
}

void SurpriseBox::SetUp() {
    type = ElementType::SurpriseBox;
    Give<ERenderer>(renderer);
    Give<ETweener>(tweener);
    Give<StaticEInput>(input);
    Give<Directioner>(directioner);
    Give<SurpriseBoxArmor>(armor).Initialize(1);
    armor->blockHit = true;
    Give<SurpriseBoxAnimator>(animator);
    // One command is made here and kept for later lives, unlike the shooters' exploader, which
    // makes one for each shot.
    Give<Exploader>(exploader).Initialize(std::make_shared<SurpriseBoxExplosionCommand>(this));
}
