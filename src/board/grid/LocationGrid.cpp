/*
 * Stores the board as one flat vector in which the layers of a cell lie side by side. Index turns
 * a point into a slot and throws for one off the board, so lookups that may leave it ask Exist or
 * Contains first. Writes go through Set, which brings the piece's point up to date before
 * listeners hear of the change. The fall paths and the place in the world come from the running
 * level, so those methods work for its board alone.
 */
#include "board/grid/LocationGrid.h"

#include "board/armour/BaseArmor.h"
#include "board/config/LocConfig.h"
#include "board/grid/GridPositioner.h"
#include "board/pieces/Colorizer.h"
#include "board/pieces/ETweener.h"
#include "board/pieces/Element.h"
#include "board/pieces/MatchFilter.h"
#include "board/turn/LocContext.h"
#include "effects/view/ViewGroup.h"
#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "rules/level/Location.h"

LocationGrid::LocationGrid(int sizeX, int sizeY)
    : sizeX_(sizeX), sizeY_(sizeY), items_(static_cast<size_t>(sizeX) * static_cast<size_t>(sizeY) * kLayerCount) {}

size_t LocationGrid::Index(Point point) const {
    if (!Exist(point)) throw Error(point.ToString() + " is not on the board");
    // The layer varies fastest, then the row, then the column. On a board 9 rows high, column 2
    // and row 3 give cell 2 * 9 + 3 = 21, so the slot is 21 * kLayerCount plus the layer.
    return (static_cast<size_t>(point.x) * static_cast<size_t>(sizeY_) + static_cast<size_t>(point.y)) * kLayerCount +
           static_cast<size_t>(point.layer);
}

// A piece that moves isn't taken out of its former slot here; the caller clears that with a write
// of its own. Clearing leaves the point of the removed piece as it was.
void LocationGrid::Set(Point point, Ref<Element> value) {
    Ref<Element>& slot = items_[Index(point)];
    // This only reports the clash: the write goes on and replaces the piece that stood there.
    if (value && slot) Log::Error("Setting value to not null cell error. Point: {}", point.ToString());
    slot = value;
    if (value) {
        // Compared before the point is overwritten. By the time OnPositionChange runs, slot and
        // point agree again.
        bool moved = value->point != point;
        value->point = point;
        if (moved) value->OnPositionChange();
    }
    OnCellChanged(point);
}

bool LocationGrid::Exist(Point point) const {
    int layer = static_cast<int>(point.layer);
    return point.x >= 0 && point.x < sizeX_ && point.y >= 0 && point.y < sizeY_ && layer >= 0 && layer < kLayerCount;
}

bool LocationGrid::IsEmpty(Point point) const {
    // Off the board there is no hole either, which is why IsOnField has to ask Exist as well.
    if (!Exist(point)) return false;
    const Ref<Element>& fore = (*this)[point.ToLayer(Layer::Fore)];
    return fore && fore->type == ElementType::Empty;
}

bool LocationGrid::TakePartInMatch(Point point) const {
    const Ref<Element>& cover = (*this)[point.ToLayer(Layer::Blocker)];
    // No cover, or a cover without a match filter, leaves the piece free to match.
    return !cover || !cover->matchFilter || cover->matchFilter->CouldBeMatched();
}

// Forms leave each other alone, and what is held doesn't react. No shuffle could part those.
bool LocationGrid::IsStable() const {
    for (const Ref<Element>& form : GetAllElements()) {
        if (form->type != ElementType::Form || !form->colorizer || form->armor->isLocked) continue;
        for (const Ref<Element>& neighbour : GetNeighbours(form->point)) {
            bool reacts = neighbour->colorizer && neighbour->type != ElementType::Form && !neighbour->armor->isLocked;
            if (reacts && neighbour->colorizer->Color() == form->colorizer->Color()) return false;
        }
    }
    return true;
}

GridEnumerable LocationGrid::GetEnumerable(Layer layer) const {
    const auto& navigation = LocContext::Loc().gridNavigation;
    if (!navigation) throw Error("The fall paths of the level aren't known yet");
    return GridEnumerable(layer, navigation);
}

std::vector<Ref<Element>> LocationGrid::GetAllElements() const {
    std::vector<Ref<Element>> all;
    for (const Ref<Element>& item : items_)
        if (item) all.push_back(item);
    return all;
}

std::vector<Ref<Element>> LocationGrid::GetAllElementsOfType(ElementType type) const {
    std::vector<Ref<Element>> all = GetAllElements();
    std::erase_if(all, [type](const Ref<Element>& one) { return one->type != type; });
    return all;
}

std::vector<Ref<Element>> LocationGrid::GetAllElementsAtXY(Point point) const {
    std::vector<Ref<Element>> all;
    // Layer{} is layer 0, where the cell's run of kLayerCount slots begins.
    size_t first = Index(point.ToLayer(Layer{}));
    for (size_t i = first; i < first + kLayerCount; ++i)
        if (items_[i]) all.push_back(items_[i]);
    return all;
}

std::vector<Ref<Element>> LocationGrid::GetAllElementsOnLayer(Layer layer) const {
    std::vector<Ref<Element>> all;
    // Starts at the wanted layer of the first cell and jumps a whole cell at a time, so the layer
    // stays the same.
    for (size_t i = static_cast<size_t>(layer); i < items_.size(); i += kLayerCount)
        if (items_[i]) all.push_back(items_[i]);
    return all;
}

std::vector<Ref<Element>> LocationGrid::GetNeighbours(Point point) const {
    std::vector<Ref<Element>> found;
    // Sides off the board and empty slots are skipped, so a corner cell gives two pieces at the
    // most.
    for (Point side : {Point{0, 1}, Point{1, 0}, Point{0, -1}, Point{-1, 0}})
        if (Contains(point + side)) found.push_back((*this)[point + side]);
    return found;
}

void LocationGrid::ApplyExplosionForce(Point point, Vec2 force) const {
    if (!Exist(point)) return;
    // The list is a copy, so the loop doesn't depend on the slots staying unchanged.
    for (const Ref<Element>& element : GetAllElementsAtXY(point))
        if (element->armor && element->armor->ExplosionForceReceiver()) element->tweener->ApplyExplosionForce(force);
}

Rect LocationGrid::GetElementGlobalRect(Point point) const {
    const GridPositioner& positioner = *LocContext::Loc().view->gridPositioner;
    float scale = positioner.GetScale();
    float size = scale * LocConfig::kCellSize;
    Vec3 corner = positioner.Place().Position() + point.ToVector() * scale;
    return {corner.x, corner.y, size, size};
}

Rect LocationGrid::GetElemSuperGlobalRect(Point point) const {
    const GridPositioner& positioner = *LocContext::Loc().view->gridPositioner;
    float size = positioner.GetScale() * LocConfig::kCellSize;
    Vec3 middle = positioner.Place().ToWorld(point.ToVector());
    // Half the size comes off both axes, which puts the cell's middle in the centre of the
    // rectangle.
    return {middle.x - size / 2, middle.y - size / 2, size, size};
}
