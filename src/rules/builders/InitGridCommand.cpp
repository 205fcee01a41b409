/*
 * Builds the board of a new level: pieces, decorations, background tiles and the views that mark
 * cells. Execute adjusts its own copy of the configuration, creates empty grids and fills them
 * cell by cell. The passes that need the whole board come after that: honey first, then random
 * colours, for which Spawn has gathered the pieces in randomColorElements_. An entry that can't be
 * built is logged and skipped, so it doesn't stop the level.
 */
#include "rules/builders/InitGridCommand.h"

#include <fmt/format.h>

#include <cstdlib>

#include "board/armour/BaseArmor.h"
#include "board/armour/SubordinateArmor.h"
#include "board/config/ILevelData.h"
#include "board/config/LevelConfigData.h"
#include "board/config/LocationData.h"
#include "board/config/TipModel.h"
#include "board/grid/DirectionsConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/model/LocModel.h"
#include "board/model/Painter.h"
#include "board/model/SpawnExtentions.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/Coordinator.h"
#include "board/pieces/Directioner.h"
#include "board/pieces/EInput.h"
#include "board/pieces/ERenderer.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "board/pieces/Forcer.h"
#include "board/pieces/GridSizer.h"
#include "effects/field/BackCellsGrid.h"
#include "effects/field/DecorGrid.h"
#include "effects/field/HintCellView.h"
#include "effects/view/CellErrorView.h"
#include "effects/view/CellSelectorView.h"
#include "effects/view/ViewGroup.h"
#include "engine/base/Log.h"
#include "engine/draw/Sprite.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/builders/CollectorBaskets.h"
#include "rules/level/DecoratorController.h"
#include "rules/level/Flow.h"
#include "rules/level/Location.h"
#include "rules/match/MatchExtentions.h"
#include "rules/turn/RandomController.h"
#include "rules/turn/RandomUtils.h"

namespace {

constexpr int kHintPatches = 5;

}  // namespace

// The level itself stays as it is. Copies of cells come without their decorations, which play shows, too.
InitGridCommand::InitGridCommand(const GridConfigData& config, GravityDirection gravityDirection)
    : config_(config.Copy()), gravityDirection_(gravityDirection) {
    // Matched by index, so the copy must keep the cells in the same order and number.
    for (size_t i = 0; i < config_.cells.size(); ++i) config_.cells[i]->decor = config.cells[i]->decor;
}

Routine InitGridCommand::Execute() {
    Location& level = Loc();
    // Has to come before the cells are filled: the baskets it adds or turns are entries of this
    // configuration and are spawned like the others.
    CollectorBaskets::FixGrid(config_, gravityDirection_,
                              level.model->locationData->levelData->ConfigData()->spawnTypes);
    level.grid = std::make_shared<LocationGrid>(config_.sizeX, config_.sizeY);
    level.view->decorGrid = std::make_shared<DecorGrid>();
    level.view->backCellsGrid = std::make_shared<BackCellsGrid>();
    // The loop counts in game positions, where y grows upwards, while the configuration's rows
    // count from the top; GetByGamePos finds the cell for a position.
    for (int x = 0; x < config_.sizeX; ++x)
        for (int y = 0; y < config_.sizeY; ++y) InitCell(x, y, *config_.GetByGamePos({x, y}));
    FillHoney();
    SetRandomColors();
    // Follows the colouring, so the tip colours that it hands to the painter play no part in this
    // first draw.
    InitTips();
    CreateCellSelector();
    CreateCellError();
    CreateCellHints();
    co_return;
}

void InitGridCommand::InitCell(int x, int y, const CellConfigData& cell) {
    // Cells that aren't Normal can have layers too; just the Impassable ones are left without.
    // Both kinds end with an Empty piece on the fore layer and no background tile, and a Faucet
    // cell gets its Faucet on the back layer as well.
    if (cell.type != CellType::Impassable) SpawnLayers(x, y, cell);
    if (cell.type == CellType::Normal) {
        CreateBoardItem({x, y, Layer::Back});
        return;
    }
    if (cell.type == CellType::Faucet)
        SpawnExtentions::SpawnAndAddElement(Loc(), ElementType::Faucet, {x, y, Layer::Back}, 0);
    SpawnExtentions::SpawnAndAddElement(Loc(), ElementType::Empty, {x, y, Layer::Fore}, 0);
}

void InitGridCommand::SpawnLayers(int x, int y, const CellConfigData& cell) {
    for (const auto& [layer, data] : cell.layers) {
        Point point{x, y, layer};
        // A layer without data is passed over silently. After a failure the cell may already hold
        // a half-made piece, for instance when the spawn worked and the set-up threw, so LeaveOut
        // clears it.
        if (data && !Attempt(data->element, point, [&] { return Spawn(point, *data); })) LeaveOut(point);
    }
    for (const auto& [layer, decor] : cell.decor) {
        Point point{x, y, layer};
        Attempt(decor.element, point, [&] { return SpawnDecorations(point, decor); });
    }
}

// What can't be built is named and left out: the rest of the board can still be played.
template <class Build>
bool InitGridCommand::Attempt(ElementType type, Point point, Build build) {
    // A null result and an exception come to the same for the caller: both are logged with type
    // and place, and both give false.
    try {
        if (build()) return true;
        Log::Error("No piece {} at {}", static_cast<int>(type), point.ToString());
    } catch (const std::exception&) {
        Log::Exception(std::current_exception(),
                       fmt::format("piece {} at {}", static_cast<int>(type), point.ToString()));
    }
    return false;
}

void InitGridCommand::LeaveOut(Point point) {
    // This Ref keeps hold of the piece after the cell has let go of it. The cell is emptied first,
    // so that the grid doesn't point to a destroyed piece.
    Ref<Element> piece = (*Loc().grid)[point];
    if (!piece) return;
    Loc().grid->Set(point, nullptr);
    piece->Destroy();
}

// Honey takes hold of what lies under it when it is added: here that may have come later, or not at all.
void InitGridCommand::FillHoney() {
    const LocationGrid& grid = *Loc().grid;
    for (const Ref<Element>& cover : grid.GetAllElementsOnLayer(Layer::Blocker)) {
        if (cover->type != ElementType::HoneyBlocker) continue;
        Point below = cover->point.ToLayer(Layer::Match);
        // With nothing under the honey, a Dummy is put there first, so that OnAdd finds a piece in
        // the cell.
        if (!grid[below]) SpawnExtentions::SpawnAndAddElement(Loc(), ElementType::Dummy, below, 0);
        cover->OnAdd();
    }
}

Element* InitGridCommand::Spawn(Point point, const LayerConfigData& nodeConfig) {
    ElementType type = nodeConfig.element;
    // A Random entry without probabilities stays Random and is spawned as that type.
    if (type == ElementType::Random && !nodeConfig.probabilities.empty())
        type = RandomUtils::ByProbability(nodeConfig.probabilities);
    // The flag for a random colour makes the direction random, too.
    Directions direction =
        nodeConfig.isRandomColor ? Loc().flow->random->RandomEnum<Directions>() : nodeConfig.direction;
    Element* piece = SpawnExtentions::SpawnAndAddElement(Loc(), type, point, nodeConfig.color, false, direction,
                                                         nodeConfig.complexElementType);
    if (!piece) return nullptr;
    SetUpPiece(*piece, nodeConfig);
    if (piece->sizer) SpawnSubordinates(*piece);
    // The piece keeps the configured colour for now. Its final one depends on its neighbours, and
    // those may not be there yet.
    if (nodeConfig.isRandomColor) randomColorElements_.emplace_back(piece);
    Loc().decoratorController->AddDecorationTo(nodeConfig.frontDecor, *piece);
    return piece;
}

// Expects certain parts together: a shooter has a directioner, a piece with a forcer has a
// renderer, and one with a directioner has a tweener.
void InitGridCommand::SetUpPiece(Element& piece, const LayerConfigData& nodeConfig) {
    if (piece.type == ElementType::SurpriseBox) piece.additionalData = nodeConfig.rewards;
    bool fires = piece.type == ElementType::StaticSpinShooter || piece.type == ElementType::SpinShooter;
    if (fires) DirectionsConfig::GetDirection(piece.directioner->direction);  // an error for one that fires nowhere
    if (piece.forcer) {
        piece.forcer->ChangeDirection(nodeConfig.gravity);
        piece.renderer->SpriteRenderer()->SetPicture(nullptr);
    }
    // Turned over a time of 0, so the piece doesn't start the level by rotating.
    if (piece.directioner) piece.tweener->RotateToDirection(piece.directioner->direction, 0);
    // An hp of 0 leaves the armour as it was created.
    if (piece.armor && nodeConfig.hp != 0) piece.armor->Initialize(nodeConfig.hp);
    if (piece.colorizer) piece.colorizer->SetIsFixedColor(!nodeConfig.isRandomColor);
}

// The piece's own cell is the upper left one. What would lie off the board is left out.
void InitGridCommand::SpawnSubordinates(Element& main) {
    // Since y grows upwards, the parts go to the right and down. A piece of 2 by 2 at (3, 5) gets
    // parts at (3, 4), (4, 5) and (4, 4); its own cell is skipped.
    for (int x = 0; x < main.sizer->size.x; ++x)
        for (int y = 0; y < main.sizer->size.y; ++y) {
            Point point = (main.point + Point{x, -y}).ToLayer(main.point.layer);
            if (point == main.point || !Loc().grid->Exist(point)) continue;
            Element* part = SpawnExtentions::SpawnAndAddElement(Loc(), ElementType::BaseSubordinate, point, 0);
            if (!part) continue;
            // A part accepts the same boosters as the main piece. If the main piece has no input,
            // the part must lose its own, or it would differ from the piece it belongs to.
            if (main.input) {
                part->input->acceptableBoosters = main.input->acceptableBoosters;
            } else {
                part->input->Destroy();
                part->input = nullptr;
            }
            // Ties the part's armour to the main one and copies blockHit from it, so the main
            // piece must have armour whenever its parts do.
            if (auto* armor = dynamic_cast<SubordinateArmor*>(part->armor.Get())) {
                armor->coordinatorArmor = main.armor;
                armor->blockHit = main.armor->blockHit;
            }
            // The coordinator may know the point already; it is not added twice.
            if (!main.coordinator->ContainPoint(point)) main.coordinator->AddPoint(point);
        }
}

Element* InitGridCommand::SpawnDecorations(Point point, const DecorConfigData& decorConfig) {
    Element* decoration = SpawnExtentions::SpawnElement(Loc(), decorConfig.element, 0);
    if (!decoration) return nullptr;
    // SpawnElement isn't given a place, so the steps of adding are done here by hand. The point
    // comes first, because the position is derived from it.
    decoration->point = point;
    decoration->tweener->ApplyPosition();
    decoration->OnAdd();
    Loc().view->decorGrid->Add(*decoration);
    return decoration;
}

// Two kinds of tile, like the fields of a chessboard.
void InitGridCommand::CreateBoardItem(Point point) {
    // The parity of the sum picks the tile: (2, 3) gives 5 % 2 = 1, while its neighbours (3, 3)
    // and (2, 3 + 1) give 0. The absolute values keep the remainder from being negative.
    std::string path = fmt::format("Prefabs/Elements/Grid/Griditem{}", (std::abs(point.x) + std::abs(point.y)) % 2);
    auto* tile = Loc().view->elementsPool->GetObject<CellBackCellView>(path);
    if (!tile) return;
    tile->point = point;
    tile->Place().SetLocalPosition(point.ToVector());
    Loc().view->backCellsGrid->Add(*tile);
}

// First all get any colour, then each one that makes no match with the colours around it.
void InitGridCommand::SetRandomColors() {
    // The second pass compares each piece with its surroundings. Without the first, those not yet
    // reached would still show their configured colours. A piece drawn later takes account of the
    // final colours of those before it.
    for (const Ref<Element>& piece : randomColorElements_)
        if (piece->colorizer) piece->colorizer->SetColor(Loc().model->painter->GetRandomColor(false));
    for (const Ref<Element>& piece : randomColorElements_)
        if (piece->colorizer) piece->colorizer->SetColor(DrawColor(*piece));
}

int InitGridCommand::DrawColor(const Element& piece) const {
    const LocationGrid& grid = *Loc().grid;
    Painter& painter = *Loc().model->painter;
    // A Form avoids the colours of neighbours that aren't Forms; other pieces avoid those that
    // would complete a match.
    std::vector<int> allowed = painter.GetAvailableColorsExcept(
        piece.type == ElementType::Form ? MatchExtentions::GetNeighbourNotFormColors(grid, piece.point)
                                        : MatchExtentions::GetColorsNotMatch(grid, piece.point));
    // If every colour is ruled out, a random one is taken all the same, so a match is then
    // possible from the start.
    return allowed.empty() ? painter.GetRandomColor(false) : RandomUtils::GetRandomElement(allowed);
}

void InitGridCommand::InitTips() {
    LocModel& model = *Loc().model;
    model.tipsModel = std::make_shared<TipModel>(*model.locationData->levelData);
    // The tip model is set even when the level has no tip. The painter's colours change only if
    // the tip names at least one.
    if (!model.tipsModel->levelTip) return;
    auto colors = model.tipsModel->levelTip->Colors();
    if (!colors || colors->empty()) return;
    model.painter->tipsColors = *colors;
    Log::Info("TipsColors:{}", colors->size());
}

void InitGridCommand::CreateCellSelector() {
    ViewGroup& view = *Loc().view;
    view.selectorView = view.elementsPool->GetObject<CellSelectorView>("Prefabs/Elements/CellSelector");
    // Fetched once for the board and kept inactive until a cell is selected.
    if (view.selectorView) view.selectorView->SetIsActive(false);
}

void InitGridCommand::CreateCellError() {
    ViewGroup& view = *Loc().view;
    view.cellErrorView = view.elementsPool->GetObject<CellErrorView>("Prefabs/Elements/CellErrorView");
    if (view.cellErrorView) view.cellErrorView->Object().SetActive(false);
}

void InitGridCommand::CreateCellHints() {
    ViewGroup& view = *Loc().view;
    view.hintViews.clear();
    // Asks the pool for five patches in advance; the list of hint views itself starts out empty.
    view.elementsPool->Cache("Prefabs/Elements/CellHint", kHintPatches);
}
