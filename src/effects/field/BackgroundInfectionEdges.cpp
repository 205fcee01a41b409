/*
 * Counts visible, infected cells as the group to outline, and fades in the parts of the outline
 * that Refresh switches on.
 */
#include "effects/field/BackgroundInfectionEdges.h"

#include "board/grid/GridCellTest.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"

COMPONENT(BackgroundInfectionEdges, CellWithOuterEdgesBase);

namespace {

constexpr float kInfectionFadeSeconds = 0.9f;

}  // namespace

bool BackgroundInfectionEdges::Test(Point testPoint) { return GridCellTest(testPoint).Visible().Infected().Test(); }

void BackgroundInfectionEdges::SetActiveElement(SceneObject& element, bool value) {
    element.SetActive(value);
    // A fade from an earlier Refresh may still be running and would go on changing the alpha that
    // is set below.
    Tween::Kill(element);
    Sprite* sprite = value ? element.Get<Sprite>() : nullptr;
    if (!sprite) return;
    sprite->SetAlpha(0);
    Tween::Fade(*sprite, 1, kInfectionFadeSeconds);
}
