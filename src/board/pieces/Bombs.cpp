/*
 * Builds the bombs, which share all but their type, input, exploader and command. SetUpBomb gives
 * the parts and hands the command to the exploader, and SetUpLine stands between it and the two
 * line bombs to record their direction. The colour bomb is the one with the plain input and an
 * exploader of its own.
 */
#include "board/pieces/Bombs.h"

#include "board/armour/BombAnimator.h"
#include "board/armour/BombArmor.h"
#include "board/pieces/ERenderer.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Exploader.h"
#include "board/pieces/Graviton.h"
#include "board/pieces/InputKinds.h"
#include "effects/explosions/AreaExplosionCommand.h"
#include "effects/explosions/ColorExplosionCommand.h"
#include "effects/explosions/DirectedExplosionCommand.h"
#include "effects/explosions/FlyExplosionCommand.h"
#include "engine/scene/ComponentType.h"
#include "rules/match/FigureRotation.h"

COMPONENT(RowBomb, Element);
COMPONENT(ColumnBomb, Element);
COMPONENT(AreaBomb, Element);
COMPONENT(ColorBomb, Element);
COMPONENT(FlyBomb, Element);

ElementType DirectedBomb::GetTypeFromRotation(FigureRotation rotation) {
    // Half a turn leaves a line lying the same way, so 0 and 180 degrees both give a row bomb, and
    // any other rotation a column bomb.
    bool lying = rotation == FigureRotation::Rotation0 || rotation == FigureRotation::Rotation180;
    return lying ? ElementType::RowBomb : ElementType::ColumnBomb;
}

template <class Input, class Explosion>
void Bomb::SetUpBomb(ElementType bombType, std::shared_ptr<ExplosionCommand> command) {
    type = bombType;
    Give<Input>(input);
    Give<Graviton>(graviton);
    Give<ETweener>(tweener);
    Give<ERenderer>(renderer);
    Give<BombArmor>(armor).Initialize(1);
    // The command was made with a pointer to this bomb, so it can't serve another one.
    Give<Explosion>(exploader).Initialize(std::move(command));
    Give<BombAnimator>(animator);
}

void DirectedBomb::SetUpLine(ElementType lineType, Point lineDirection) {
    // Set first, so that the command, which is given this bomb, finds the direction in place.
    direction = lineDirection;
    constexpr uint32_t kToTheEdge = DirectedExplosionCommand::kToTheEdge;
    SetUpBomb<BombInput, Exploader>(lineType, std::make_shared<DirectedExplosionCommand>(this, kToTheEdge));
}

void RowBomb::SetUp() { SetUpLine(ElementType::RowBomb, {1, 0}); }
void ColumnBomb::SetUp() { SetUpLine(ElementType::ColumnBomb, {0, 1}); }

void AreaBomb::SetUp() {
    SetUpBomb<BombInput, Exploader>(ElementType::AreaBomb, std::make_shared<AreaExplosionCommand>(this, 1));
}

// What it does depends on what it is swapped with: a double tap says nothing about that.
void ColorBomb::SetUp() {
    SetUpBomb<EInput, ColorBombExploader>(ElementType::ColorBomb, std::make_shared<ColorExplosionCommand>(this));
}

void FlyBomb::SetUp() {
    SetUpBomb<BombInput, Exploader>(ElementType::FlyBomb, std::make_shared<FlyExplosionCommand>(this));
}
