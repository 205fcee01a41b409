/*
 * Draws the field's frame around visible cells and passes taps on the tile to the boosters.
 * OnStart sets up the outline, the shadow and the click handlers, then gathers the sprites of all
 * outline parts so that their alpha can be changed together. A tap goes either to the booster
 * controller or to the input of the piece on the cell.
 */
#include "effects/field/CellBackCellView.h"

#include <algorithm>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/SwipeListener.h"
#include "board/grid/GridCellTest.h"
#include "board/grid/LocationGrid.h"
#include "board/model/LocModel.h"
#include "board/pieces/EInput.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/ComponentType.h"
#include "rules/boosters/BoostersController.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

COMPONENT(CellBackCellView, CellWithOuterEdgesBase).Field("shadow", &CellBackCellView::shadow);

void CellBackCellView::OnStart() {
    Refresh();
    // A tile with all eight neighbours visible needs no shadow, since it reaches no further than
    // they do.
    if (shadow) shadow->SetActive(!IsSurrounded());
    swipeListener_ = Object().Add<SwipeListener>();
    for (auto* click : {&swipeListener_->ClickEvent, &swipeListener_->DoubleClickEvent})
        click->Add(this, [this] { OnClick(); });
    for (const auto* parts :
         {&edges, &horizontalEdges, &verticalEdges, &adidtionaInnerCorners, &outerCorners, &innerCorners})
        FindSprites(*parts);
    // An alpha set before the start found no sprites and was only stored, so it is applied now.
    SetEdgesAlpha(edgesAlpha_);
}

bool CellBackCellView::IsSurrounded() {
    auto belongs = [this](Point side) { return Test(point + side); };
    // Sides and corners both count: a single missing diagonal neighbour is enough to make this
    // false.
    return std::ranges::all_of(edgesDirs, belongs) && std::ranges::all_of(cornerDirs, belongs);
}

void CellBackCellView::FindSprites(const std::vector<Ref<SceneObject>>& parts) {
    for (const Ref<SceneObject>& part : parts)
        for (Sprite* sprite : part->GetAllInChildren<Sprite>(Search::All)) edgeSprites_.emplace_back(sprite);
}

bool CellBackCellView::Test(Point testPoint) { return GridCellTest(testPoint).Visible().Test(); }

void CellBackCellView::OnClick() {
    Location& level = Loc();
    // Taps count only while a booster is being used and no step is queued or running, so a booster
    // can't change the board in the middle of a move.
    if (level.queue->IsQueueBusy() || level.State() != LocState::UseBooster) return;
    BoosterType booster = level.model->selectedBooster;
    const Ref<Element>& piece = (*level.grid)[point.ToLayer(Layer::Match)];
    // This booster is aimed at the cell itself, so it works on an empty cell too. Any other one
    // needs a piece with an input; without it the tap does nothing.
    if (booster == BoosterType::CrossBombBooster)
        App::Controllers().boosterController->UseBooster(point, booster);
    else if (piece && piece->input)
        piece->input->TryUseBooster();
}

void CellBackCellView::SetEdgesAlpha(float alpha) {
    edgesAlpha_ = alpha;
    for (const Ref<Sprite>& sprite : edgeSprites_) sprite->SetAlpha(alpha);
}
