/*
 * Loads one picture chosen by world and gives it to the acorn-coloured simple piece twice, with
 * ofUi false and true, so that both uses look alike.
 */
#include "events/decoration/HammerPieces.h"

#include "app/App.h"
#include "app/AppView.h"
#include "board/config/ColorsConfigData.h"
#include "engine/scene/Resources.h"

void HammerPieces::ShowIn(WorldType world) {
    auto picture = Resources::Load<Picture>(world == WorldType::decoration ? "Elements/Hammer" : "Elements/Simple7");
    for (bool ofUi : {false, true})
        App::View().AssignSprite(picture, ElementType::Simple, ColorsConfigData::kAcorns, ofUi);
}
