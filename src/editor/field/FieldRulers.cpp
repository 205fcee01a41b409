/*
 * Puts a number beside each column and row of the level's grid and a frame over each marked cell.
 * A change of the grid's size and a new list of marks both end in UpdateView. It destroys what the
 * last pass made and builds everything again from the grid and marks_, so no object is reused
 * between two passes.
 */
#include "editor/field/FieldRulers.h"

#include <algorithm>
#include <utility>

#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "engine/ui/Label.h"

COMPONENT(FieldRulers, Component)
    .Needs("number", &FieldRulers::number)
    .Needs("frame", &FieldRulers::frame)
    .Field("faultColor", &FieldRulers::faultColor);

namespace {

constexpr float kBesideBoard = 18;

}  // namespace

void FieldRulers::OnInitialize() {
    LevelData().SizeChangeEvent.Add(this, [this] { UpdateView(); });
    UpdateView();
}

void FieldRulers::Mark(std::vector<Point> places) {
    marks_ = std::move(places);
    UpdateView();
}

void FieldRulers::UpdateView() {
    for (const Ref<SceneObject>& object : objects_) object->Destroy();
    objects_.clear();
    const GridConfigData& grid = LevelData().grid;
    // Marks outside the grid are dropped for good: if the board shrinks and then grows again, they
    // don't come back.
    std::erase_if(marks_, [&](Point place) { return !grid.Exist(place); });
    auto isMarked = [this](int Point::* axis, int index) { return std::ranges::count(marks_, index, axis) > 0; };
    const Vec2 cell = CellPart();
    for (int x = 0; x < grid.sizeX; ++x)
        AddNumber(x, isMarked(&Point::x, x), {(static_cast<float>(x) + 0.5f) * cell.x, 1}, {0, kBesideBoard});
    // Anchors rise from the bottom while rows count from the top, hence the 1 minus: with cell.y
    // at 0.25, row 0 lies at 0.875 and row 3 at 0.125.
    for (int y = 0; y < grid.sizeY; ++y)
        AddNumber(y, isMarked(&Point::y, y), {0, 1 - (static_cast<float>(y) + 0.5f) * cell.y}, {-kBesideBoard, 0});
    for (Point place : marks_) {
        objects_.emplace_back(frame->Copy(&Object()));
        PlaceInCell(objects_.back()->transform, place);
    }
}

void FieldRulers::AddNumber(int index, bool isMarked, Vec2 anchor, Vec2 side) {
    objects_.emplace_back(number->Copy(&Object()));
    Transform& place = objects_.back()->transform;
    place.SetAnchors(anchor, anchor);
    place.SetAnchoredPosition(side);
    auto* label = objects_.back()->Get<Label>();
    label->text = std::to_string(index);
    if (isMarked) label->color = faultColor;
}
