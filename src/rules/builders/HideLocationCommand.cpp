/*
 * Makes the fresh board vanish, noting the scale of each object first so that it can be given
 * back. Background tiles go to zero and their edges turn transparent; pieces and decorations keep
 * a trace of their size. All of it happens in one go, without waiting.
 */
#include "rules/builders/HideLocationCommand.h"

#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "board/turn/LevelMemory.h"
#include "effects/field/BackCellsGrid.h"
#include "effects/field/DecorGrid.h"
#include "effects/view/ViewGroup.h"
#include "rules/level/Location.h"

namespace {

constexpr float kAlmostNoSize = 0.001f;

struct HiddenBoard {
    std::unordered_map<const SceneObject*, Vec3> scales;
};

}  // namespace

// The keys are addresses, so an entry is good only while its object lives.
std::unordered_map<const SceneObject*, Vec3>& HideLocationCommand::DefaultScales() {
    return LevelMemory::Of<HiddenBoard>().scales;
}

Routine HideLocationCommand::Execute() {
    const Location& level = Loc();
    for (const Ref<CellBackCellView>& tile : level.view->backCellsGrid->Cells()) {
        Shrink(tile->Object(), 0);
        tile->SetEdgesAlpha(0);
    }
    for (const Ref<Element>& piece : level.grid->GetAllElements()) Shrink(piece->Object(), kAlmostNoSize);
    for (const Ref<Element>& decoration : level.view->decorGrid->Elements())
        Shrink(decoration->Object(), kAlmostNoSize);
    co_return;
}

void HideLocationCommand::Shrink(SceneObject& object, float scale) {
    // Noted before it is overwritten. Hiding an object twice would record the shrunken scale as
    // its own.
    DefaultScales()[&object] = object.transform.LocalScale();
    object.transform.SetLocalScale(scale);
}
