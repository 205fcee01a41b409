#include "editor/painting/ElementTool.h"

#include "app/App.h"
#include "board/config/ComplexElementHelper.h"
#include "board/config/LevelConfigData.h"
#include "editor/root/LevelRedactor.h"

namespace {

// The cells that a piece covers, from its upper left one.
struct Footprint {
    Point place;
    Point size;

    Footprint(Point place, ComplexElementType type, Directions direction)
        : place(place), size(ComplexElementHelper::SizeOfComplexElement(type, direction, false)) {}

    bool Meets(const Footprint& other) const {
        return place.x < other.place.x + other.size.x && other.place.x < place.x + size.x &&
               place.y < other.place.y + other.size.y && other.place.y < place.y + size.y;
    }
};

const GridConfigData& Grid() { return App::Redactor()->models.activeLevel->grid; }

}  // namespace

void ElementTool::OnApply(CellConfigData& cell) {
    Point place = Grid().GetCellPoint(&cell).value_or(Point::Zero());
    if (!FitTheField(place)) return;
    ClearIntersectingObjects(place);
    auto piece = std::make_shared<LayerConfigData>();
    piece->element = type;
    piece->direction = direction;
    piece->complexElementType = size;
    piece->color = isRandom ? 0 : color;
    piece->isRandomColor = isRandom;
    piece->hp = health;
    cell.SetLayerData(layer, std::move(piece));
}

bool ElementTool::FitTheField(Point place) const {
    const Point end = place + Footprint(place, size, direction).size;
    if (end.x > Grid().sizeX || end.y > Grid().sizeY) return false;
    for (int x = place.x; x < end.x; ++x)
        for (int y = place.y; y < end.y; ++y)
            if (Grid().Cell(x, y)->type != CellType::Normal) return false;
    return true;
}

void ElementTool::ClearIntersectingObjects(Point place) const {
    const Footprint own(place, size, direction);
    for (int x = 0; x < Grid().sizeX; ++x)
        for (int y = 0; y < Grid().sizeY; ++y) {
            auto piece = Grid().Cell(x, y)->GetLayerData(layer);
            if (piece && own.Meets({{x, y}, piece->complexElementType, piece->direction}))
                Grid().Cell(x, y)->RemoveLayerData(layer);
        }
}
