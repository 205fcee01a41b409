#include "events/decoration/HammerPieces.h"

#include "app/App.h"
#include "app/AppView.h"
#include "engine/scene/Resources.h"

namespace {

constexpr int kColor = 7;

}  // namespace

void HammerPieces::ShowIn(WorldType world) {
    auto picture = Resources::Load<Picture>(world == WorldType::decoration ? "Elements/Hammer" : "Elements/Simple7");
    for (bool ofUi : {false, true}) App::View().AssignSprite(picture, ElementType::Simple, kColor, ofUi);
}
