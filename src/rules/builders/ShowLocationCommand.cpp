/*
 * Makes the board appear by scaling its tiles, pieces and decorations up and back after random
 * delays, then waits for the level screen to show its panels. The scales to return to come from
 * HideLocationCommand's table, and an entry is taken out as its object starts to pop. The
 * sequences are kept in one list, which Execute polls each frame until none is running. Once the
 * last tile has popped, the edges of the tiles fade in.
 */
#include "rules/builders/ShowLocationCommand.h"

#include <algorithm>

#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "board/turn/LevelMemory.h"
#include "data/AppSoundsConfig.h"
#include "effects/field/BackCellsGrid.h"
#include "effects/field/DecorGrid.h"
#include "effects/view/ViewGroup.h"
#include "foundation/utils/RandomUtil.h"
#include "rules/builders/HideLocationCommand.h"
#include "rules/commands/LevelSounds.h"
#include "rules/level/LevelScreen.h"
#include "rules/level/Location.h"

namespace {

// Kept in the level's memory rather than in the command, so a skip can be asked for without having
// the command at hand.
struct Intro {
    bool isSkipped = false;
};

constexpr float kUpScaleDuration = 0.25f;
constexpr float kDownScaleDuration = 0.17f;
constexpr float kUpScaleMult = 1.2f;
constexpr float kDelayMin = 0.05f;
constexpr float kDelayMax = 0.5f;
constexpr float kPieceDelay = kUpScaleDuration * 0.5f;  // behind its tile

float RandomPopDelay() { return RandomUtil::RandomFloat(kDelayMin, kDelayMax); }

}  // namespace

void ShowLocationCommand::SkipAnimation() { LevelMemory::Of<Intro>().isSkipped = true; }

Routine ShowLocationCommand::Execute() {
    ShowTiles();
    // Must follow ShowTiles, which removes the scales of the pieces it pops; what is left in the
    // table marks the pieces still to show.
    ShowRest();
    PlayLevelSound(&LocationSounds::showField);
    while (IsAnimating()) {
        if (LevelMemory::Of<Intro>().isSkipped)
            for (Sequence& sequence : sequences_) sequence.Complete();
        else
            co_yield NextFrame{};
    }
    auto shown = std::make_shared<bool>(false);
    LevelScreen::Current().ShowPanels([shown] { *shown = true; });
    while (!*shown) co_yield NextFrame{};
}

void ShowLocationCommand::ShowTiles() {
    // The callbacks share ownership of the command, so it still exists when the last tile reports.
    auto self = std::static_pointer_cast<ShowLocationCommand>(shared_from_this());
    // Set before the first pop, so that the count cannot reach zero early.
    tilesToCome_ = Loc().view->backCellsGrid->Cells().size();
    for (const Ref<CellBackCellView>& tile : Loc().view->backCellsGrid->Cells()) {
        float delay = RandomPopDelay();
        // A tile drawn at 0.3 seconds has its pieces follow at 0.425.
        Pop(tile->Object(), delay).OnComplete([self] { self->OnTileShown(); });
        for (const Ref<Element>& piece : Loc().grid->GetAllElementsAtXY(tile->point))
            Pop(piece->Object(), delay + kPieceDelay);
    }
}

// Also the pieces of cells without a tile.
void ShowLocationCommand::ShowRest() {
    for (const Ref<Element>& decoration : Loc().view->decorGrid->Elements())
        Pop(decoration->Object(), RandomPopDelay());
    // Pieces already popped with their tile are no longer in the table, which keeps them from
    // popping twice.
    for (const Ref<Element>& piece : Loc().grid->GetAllElements())
        if (HideLocationCommand::DefaultScales().contains(&piece->Object())) Pop(piece->Object(), RandomPopDelay());
}

Sequence ShowLocationCommand::Pop(SceneObject& object, float delay) {
    // Taking the entry out both reads and removes it. An object that has none keeps its present
    // scale as the target.
    auto hidden = HideLocationCommand::DefaultScales().extract(&object);
    Vec3 scale = hidden ? hidden.mapped() : object.transform.LocalScale();
    Sequence pop = Sequence::Create();
    pop.Interval(delay);
    // From the end of its delay an object takes 0.25 + 0.17 = 0.42 seconds, going to 1.2 times its
    // scale and back.
    pop.Append(Tween::Scale(object.transform, scale * kUpScaleMult, kUpScaleDuration));
    pop.Append(Tween::Scale(object.transform, scale, kDownScaleDuration));
    sequences_.push_back(pop);
    return pop;
}

void ShowLocationCommand::OnTileShown() {
    // Each tile reports once, so the edges start with the last one, whichever that is.
    if (--tilesToCome_ == 0) ShowEdges();
}

void ShowLocationCommand::ShowEdges() {
    // These tweens are not put in sequences_, so Execute does not wait for them.
    for (const Ref<CellBackCellView>& tile : Loc().view->backCellsGrid->Cells())
        Tween::Value<float>(
            *tile, [tile] { return tile->GetEdgesAlpha(); }, [tile](float alpha) { tile->SetEdgesAlpha(alpha); }, 1,
            kDownScaleDuration);
}

bool ShowLocationCommand::IsAnimating() const {
    return std::ranges::any_of(sequences_, [](const Sequence& sequence) { return sequence.Running(); });
}
