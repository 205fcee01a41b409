// Widths are settled from the outside in, then heights, which may depend on them. What something wishes is asked of
// everything inside it, each time: nobody has to tell when a text or a picture has changed.

#include "engine/ui/Layout.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/ComponentType.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Graphic.h"

namespace {

// The enabled rules, in the order of the last sorting, and the scene version that this sorting was
// made for.
struct LayoutRules {
    std::vector<LayoutRule*> on;
    uint64_t sceneVersion = 0;
};
LayoutRules& Rules() {
    static LayoutRules rules;
    return rules;
}

int DepthOf(const SceneObject& object) {
    int depth = 0;
    for (const SceneObject* at = object.Parent(); at; at = at->Parent()) ++depth;
    return depth;
}

// Sorts again only when the scene's version has changed. The key is twice the depth, plus one for
// rules that don't fit their own object: at depth 3 a FitToContent has 6 and a group 7, while a
// group at depth 2 has 5 and goes before both. So a group places its children after its own object
// has got its size. Callers walk the list itself, so an Apply must not enable or disable rules.
const std::vector<LayoutRule*>& RulesFromOutside() {
    LayoutRules& rules = Rules();
    if (rules.sceneVersion == Scene::Version()) return rules.on;
    rules.sceneVersion = Scene::Version();
    std::ranges::stable_sort(rules.on, {}, [](const LayoutRule* rule) {
        return 2 * DepthOf(rule->Object()) + (rule->FitsItself() ? 0 : 1);
    });
    return rules.on;
}

float Along(Vec2 v, LayoutAxis axis) { return axis == LayoutAxis::Width ? v.x : v.y; }

// Lets FitToContent step back where an enabled group on the parent sets this size, as the two
// would otherwise overwrite each other. A child that the group ignores still fits itself.
bool RuledFromAbove(const SceneObject& object, LayoutAxis axis) {
    const SceneObject* parent = object.Parent();
    const auto* group = parent ? parent->Get<LayoutGroup>() : nullptr;
    if (!group || !group->On() || !group->RulesSize(axis)) return false;
    const auto* item = object.Get<LayoutItem>();
    return !item || !item->ignore;
}

// The other axis is written back as it was read, so the pass for widths leaves heights alone.
void SetSizeAlong(Transform& place, LayoutAxis axis, float size) {
    Vec2 whole = place.Size();
    (axis == LayoutAxis::Width ? whole.x : whole.y) = size;
    place.SetSize(whole);
}

}  // namespace

// The axis is the outer loop: all widths are final before the first height is asked for, which
// wrapped texts and grids with a free number of columns need.
void Layout::Update(SceneObject& object) {
    for (LayoutAxis axis : {LayoutAxis::Width, LayoutAxis::Height})
        for (LayoutRule* rule : RulesFromOutside())
            if (rule->Object().IsUnder(object)) rule->Apply(axis);
}

void Layout::UpdateAll() {
    for (LayoutAxis axis : {LayoutAxis::Width, LayoutAxis::Height})
        for (LayoutRule* rule : RulesFromOutside()) rule->Apply(axis);
}

// Takes the largest wish among the enabled graphics and groups, then lets the LayoutItem replace
// single values. With a text of 120, a group that prefers 90 and an item with only a min of 150,
// preferred is first 120 and then raised to 150. Graphics give no min, so without an item or a
// group an object may be shrunk to nothing.
LayoutWish Layout::Wish(const SceneObject& object, LayoutAxis axis) {
    LayoutWish wish;
    const LayoutItem* item = nullptr;
    for (const Component* component : object.Components()) {
        if (!component->On()) continue;
        if (const auto* graphic = CastTo<const Graphic>(component)) {
            float preferred = axis == LayoutAxis::Width ? graphic->PreferredWidth() : graphic->PreferredHeight();
            wish.preferred = std::max(wish.preferred, preferred);
        } else if (const auto* group = CastTo<const LayoutGroup>(component)) {
            LayoutWish inner = group->Wish(axis);
            wish = {std::max(wish.min, inner.min), std::max(wish.preferred, inner.preferred),
                    std::max(wish.flexible, inner.flexible)};
        } else if (!item) {
            // Of several enabled items the first one counts.
            item = CastTo<const LayoutItem>(component);
        }
    }
    if (item && Along(item->min, axis) >= 0) wish.min = Along(item->min, axis);
    if (item && Along(item->preferred, axis) >= 0) wish.preferred = Along(item->preferred, axis);
    if (item && Along(item->flexible, axis) >= 0) wish.flexible = Along(item->flexible, axis);
    // Keeps min <= preferred, which the std::clamp in ApplyAcross and the shrinking in ApplyAlong
    // rely on.
    wish.preferred = std::max(wish.preferred, wish.min);
    return wish;
}

// Only enabled rules are in the list, so the update loops call Apply without asking On().
void LayoutRule::OnEnable() { Rules().on.push_back(this); }

void LayoutRule::OnDisable() { std::erase(Rules().on, this); }

// The limit from the parent comes last and so wins over the first size. Content of 500 in a parent
// of 480 with a spare of 40 gives 440, even if the object began with 460.
void FitToContent::Apply(LayoutAxis axis) {
    if (!(axis == LayoutAxis::Width ? width : height) || RuledFromAbove(Object(), axis)) return;
    float size = Layout::Wish(Object(), axis).preferred;
    if (grows) size = std::max(size, Along(first_, axis));
    const SceneObject* parent = Object().Parent();
    if (Along(spare, axis) >= 0 && parent && parent->transform.HasRect())
        size = std::min(size, Along(parent->transform.Size(), axis) - Along(spare, axis));
    SetSizeAlong(Place(), axis, size);
}

// Four numbers in the order left, bottom, right, top. When they can't be read, the padding stays
// as it was.
bool FieldReader<Padding>::Read(std::string_view text, SceneObject&, Padding& out) {
    float numbers[4];
    if (!field_text::Numbers(text, numbers, 4)) return false;
    out = {numbers[0], numbers[1], numbers[2], numbers[3]};
    return true;
}

float LayoutGroup::PaddingBoth(LayoutAxis axis) const {
    return axis == LayoutAxis::Width ? padding.left + padding.right : padding.bottom + padding.top;
}

// Refills one list per group and returns a reference to it, so the result holds only until the
// next call on the same group, which Wish makes too. Children without a rectangle count only if
// they have a graphic, and are given a rectangle here, even those that are then ignored.
std::vector<SceneObject*>& LayoutGroup::Placed() const {
    placed_.clear();
    for (SceneObject* child : Object().Children()) {
        if (!child->ActiveSelf() || !(child->transform.HasRect() || child->Get<Graphic>())) continue;
        child->transform.MakeRect();
        const auto* item = child->Get<LayoutItem>();
        if (!item || !item->ignore) placed_.push_back(child);
    }
    return placed_;
}

// With both anchors in the parent's upper left corner, a position no longer depends on the
// parent's size. The pivot is what gets placed, and y grows upwards: a start of 20 and a size of
// 100 with the pivot at 0.25 give x = 45, but y = -95.
void LayoutGroup::PlaceChild(SceneObject& child, LayoutAxis axis, float start, float size) {
    Transform& place = child.transform;
    constexpr Vec2 kUpperLeft{0, 1};
    if (place.AnchorMin() != kUpperLeft || place.AnchorMax() != kUpperLeft) {
        // The size is read before the anchors move, since they may have stretched the child. With
        // both anchors in one point the size delta is the whole size.
        Vec2 before = place.Size();
        place.SetAnchors(kUpperLeft, kUpperLeft);
        place.SetSizeDelta(before);
    }
    SetSizeAlong(place, axis, size);
    Vec2 at = place.AnchoredPosition();
    if (axis == LayoutAxis::Width)
        at.x = start + size * place.Pivot().x;
    else
        at.y = -start - size * (1 - place.Pivot().y);
    place.SetAnchoredPosition(at);
}

// A child whose size isn't ruled wishes for exactly what it has, so it can't shrink. Expanding
// still makes its slot flexible: the slot grows and the child is aligned in it.
LayoutWish LineLayout::ChildWish(const SceneObject& child, LayoutAxis axis) const {
    LayoutWish wish;
    if (RulesSize(axis)) {
        wish = Layout::Wish(child, axis);
    } else {
        float size = Along(child.transform.Size(), axis);
        wish = {size, size, 0};
    }
    if (Expands(axis)) wish.flexible = std::max(wish.flexible, 1.f);
    return wish;
}

// Adds the wishes up along the line and takes the largest across it. Three children of 100 with a
// spacing of 10 and a padding of 5 on both sides wish for 330.
LayoutWish LineLayout::Wish(LayoutAxis axis) const {
    LayoutWish all;
    const auto& children = Placed();
    for (const SceneObject* child : children) {
        LayoutWish one = ChildWish(*child, axis);
        if (axis == along_)
            all = {all.min + one.min, all.preferred + one.preferred, all.flexible + one.flexible};
        else
            all = {std::max(all.min, one.min), std::max(all.preferred, one.preferred),
                   std::max(all.flexible, one.flexible)};
    }
    float fixed = PaddingBoth(axis);
    // Without children there are no gaps, and size() - 1 would wrap around.
    if (axis == along_ && !children.empty()) fixed += spacing * static_cast<float>(children.size() - 1);
    return {all.min + fixed, all.preferred + fixed, all.flexible};
}

void LineLayout::Apply(LayoutAxis axis) {
    float room = Along(Place().Size(), axis) - PaddingBoth(axis);
    if (axis == along_)
        ApplyAlong(axis, room);
    else
        ApplyAcross(axis, room);
}

// Shares the room out in slots. When it is too small, all slots go the same part of the way from
// preferred back to min: two children with min 50 and preferred 150, a spacing of 10 and a room of
// 250 give a shrink of 0.7 and slots of 120. Below the sum of the mins the line runs over its end.
void LineLayout::ApplyAlong(LayoutAxis axis, float room) {
    LayoutWish all = Wish(axis);
    // Must come after Wish, which refills the same list and would undo the reversal.
    auto& children = Placed();
    if (backwards) std::ranges::reverse(children);
    float fixed = PaddingBoth(axis);
    float left = room - (all.preferred - fixed);
    // When nothing can shrink, min equals preferred and the division would be by zero.
    float shrink = all.preferred > all.min ? Clamp01((room - (all.min - fixed)) / (all.preferred - all.min)) : 1;
    float start = PaddingBefore(axis);
    // Alignment matters only when no flexible child takes the spare room. A line that is too long
    // starts right after the padding.
    if (all.flexible == 0 || left < 0) start += std::max(left, 0.f) * AlignAlong(axis);
    for (SceneObject* child : children) {
        LayoutWish one = ChildWish(*child, axis);
        float slot = Lerp(one.min, one.preferred, shrink);
        // With 90 left, children with flexible parts of 1 and 2 get 30 and 60 more.
        if (left > 0 && all.flexible > 0) slot += left * one.flexible / all.flexible;
        float size = RulesSize(axis) ? slot : Along(child->transform.Size(), axis);
        PlaceChild(*child, axis, start + (slot - size) * AlignAlong(axis), size);
        start += slot + spacing;
    }
}

// Each child is measured against the room alone. In a room of 200, a child with min 50 and
// preferred 120 gets 120, or all 200 when it is flexible. One that isn't ruled keeps its size and
// is only aligned.
void LineLayout::ApplyAcross(LayoutAxis axis, float room) {
    for (SceneObject* child : Placed()) {
        LayoutWish wish = ChildWish(*child, axis);
        float size = wish.preferred;
        if (RulesSize(axis))
            size = wish.flexible > 0 ? std::max(room, wish.min) : std::clamp(room, wish.min, wish.preferred);
        PlaceChild(*child, axis, PaddingBefore(axis) + (room - size) * AlignAlong(axis), size);
    }
}

// Divisions round up, so that a last, partly filled line counts: 7 children in 3 rows need 3
// columns. Both callers handle a count of 0 before they come here.
GridLayout::Shape GridLayout::ShapeFor(int count) const {
    auto divide = [](int all, int by) { return (all + by - 1) / by; };
    if (rows > 0) return {divide(count, rows), std::min(rows, count)};
    int across = columns;
    if (across <= 0) {
        float room = Place().Size().x - PaddingBoth(LayoutAxis::Width);
        // The last cell has no spacing after it, so one spacing is added to the room: 320 with
        // cells of 100 and a spacing of 10 gives 330 / 110 = 3 columns. The 0.01 keeps rounding
        // from losing a column that just fits, and at least one column remains even in a room that
        // is too narrow.
        across =
            std::max(1, static_cast<int>(std::floor((room + spacing.x + 0.01f) / std::max(cell.x + spacing.x, 1.f))));
    }
    return {std::min(across, count), divide(count, across)};
}

LayoutWish GridLayout::Wish(LayoutAxis axis) const {
    int count = static_cast<int>(Placed().size());
    if (count == 0) return {PaddingBoth(axis), PaddingBoth(axis), 0};
    Shape shape = ShapeFor(count);
    auto cells = static_cast<float>(axis == LayoutAxis::Width ? shape.columns : shape.rows);
    float size = PaddingBoth(axis) + cells * Along(cell, axis) + (cells - 1) * Along(spacing, axis);
    return {size, size, 0};
}

// Aligns the block of cells as a whole, so a partly filled last line starts where the others do.
void GridLayout::Apply(LayoutAxis axis) {
    auto& children = Placed();
    int count = static_cast<int>(children.size());
    if (count == 0) return;
    Shape shape = ShapeFor(count);
    float step = Along(cell, axis) + Along(spacing, axis);
    int cells = axis == LayoutAxis::Width ? shape.columns : shape.rows;
    float used = static_cast<float>(cells) * step - Along(spacing, axis);
    float left = Along(Place().Size(), axis) - PaddingBoth(axis) - used;
    float start = PaddingBefore(axis) + left * AlignAlong(axis);
    for (int i = 0; i < count; ++i) {
        // Child 5 (the sixth) stands in column 1, row 2 when 3 rows are filled downwards, and in
        // column 2, row 1 when 3 columns are filled across.
        int column = rows > 0 ? i / shape.rows : i % shape.columns;
        int row = rows > 0 ? i % shape.rows : i / shape.columns;
        int cellsBefore = axis == LayoutAxis::Width ? column : row;
        PlaceChild(*children[static_cast<size_t>(i)], axis, start + static_cast<float>(cellsBefore) * step,
                   Along(cell, axis));
    }
}

COMPONENT(LayoutItem, Component)
    .Field("min", &LayoutItem::min)
    .Field("preferred", &LayoutItem::preferred)
    .Field("flexible", &LayoutItem::flexible)
    .Field("ignore", &LayoutItem::ignore);

COMPONENT(FitToContent, Component)
    .Field("width", &FitToContent::width)
    .Field("height", &FitToContent::height)
    .Field("grows", &FitToContent::grows)
    .Field("spare", &FitToContent::spare);

COMPONENT(LayoutGroup, Component).Field("padding", &LayoutGroup::padding).Field("align", &LayoutGroup::align);

COMPONENT(LineLayout, LayoutGroup)
    .Field("spacing", &LineLayout::spacing)
    .Field("ruleWidth", &LineLayout::ruleWidth)
    .Field("ruleHeight", &LineLayout::ruleHeight)
    .Field("expandWidth", &LineLayout::expandWidth)
    .Field("expandHeight", &LineLayout::expandHeight)
    .Field("backwards", &LineLayout::backwards)
    .Number(
        "spacing", [](const LineLayout& line) { return line.spacing; },
        [](LineLayout& line, float spacing) { line.spacing = spacing; });

// Rows and columns differ only in the axis that their constructors hand to LineLayout.
COMPONENT(RowLayout, LineLayout);
COMPONENT(ColumnLayout, LineLayout);

COMPONENT(GridLayout, LayoutGroup)
    .Field("cell", &GridLayout::cell)
    .Field("spacing", &GridLayout::spacing)
    .Field("columns", &GridLayout::columns)
    .Field("rows", &GridLayout::rows);
