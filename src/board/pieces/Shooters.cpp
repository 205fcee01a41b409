/*
 * Assembles the two shooters from components. Both have a direction and an exploader that makes a
 * new command for each shot. The static one gets a mover that turns it and input that can't be
 * swiped, while the other gets a colour and gravity instead.
 */
#include "board/pieces/Shooters.h"

#include "board/armour/ShooterArmors.h"
#include "board/armour/SpinShooterAnimator.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/Directioner.h"
#include "board/pieces/ERenderer.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Exploader.h"
#include "board/pieces/Graviton.h"
#include "board/pieces/InputKinds.h"
#include "board/pieces/MoverBase.h"
#include "effects/blockers/OneDirectedShotCommand.h"
#include "effects/blockers/SpinShooterShotCommand.h"
#include "engine/scene/ComponentType.h"

COMPONENT(StaticSpinShooterElement, Element);
COMPONENT(SpinShooterElement, Element);

void StaticSpinShooterElement::SetUp() {
    type = ElementType::StaticSpinShooter;
    Give<ETweener>(tweener);
    Give<ERenderer>(renderer);
    Give<Directioner>(directioner);
    Give<StaticShooterArmor>(armor);
    // Has to be set here, because Command() calls it unchecked and an empty function would throw.
    // The directioner is read when the shot is made, not during set-up.
    Give<StaticExploader>(exploader).explosionGenerator = [this] {
        return std::make_shared<OneDirectedShotCommand>(directioner);
    };
    Give<SpinMover>(mover);
    Give<StaticEInput>(input);
}

void SpinShooterElement::SetUp() {
    type = ElementType::SpinShooter;
    Give<ETweener>(tweener);
    Give<ERenderer>(renderer);
    Give<EInput>(input);
    Give<Colorizer>(colorizer);
    Give<Graviton>(graviton);
    Give<Directioner>(directioner);
    // The armour starts with 1, as for a simple piece.
    Give<BaseShooterArmor>(armor).Initialize(1);
    Give<StaticExploader>(exploader).explosionGenerator = [this] {
        return std::make_shared<SpinShooterShotCommand>(directioner);
    };
    Give<SpinShooterAnimator>(animator);
}
