/*
 * Finds out once a frame which enabled areas have begun or ceased to touch, and tells the
 * listeners on their objects. Areas enter a list sorted by visit when they are enabled and leave
 * it when they are disabled. RunTriggers looks for listeners, places what has moved, finds the
 * touches of those anew and compares them with the remembered ones; the differences go out as
 * enter and leave. Listeners may switch areas on and off while they are told, so the steps hand on
 * visits, which are looked up again, and not pointers.
 */
#include "engine/triggers/TriggerArea.h"

#include <box2d/b2_distance.h>

#include <algorithm>
#include <cmath>
#include <exception>
#include <iterator>
#include <tuple>
#include <utility>
#include <vector>

#include "engine/base/Log.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scene.h"

// Few areas move in a frame, and fewer have somebody who listens. So only those that moved are compared, and of each
// pair one must listen: first the boxes around them, then, by Box2D, their shapes.

namespace {

// Neighbours that share an edge don't touch.
constexpr float kTriggerEdge = 0.25f;
// Half a side, like the result of `half` in PlaceArea: a side of 1.5 or less in the world gives
// 0.5.
constexpr float kSmallestTrigger = 0.5f;        // also when its object is scaled to nothing
constexpr float kRounding = kTriggerEdge / 10;  // far from the origin two that lie in one place seem to have a gap

struct Box {
    Vec2 low;
    Vec2 high;
    bool Meets(const Box& other) const {
        return low.x < other.high.x && other.low.x < high.x && low.y < other.high.y && other.low.y < high.y;
    }
};

// The values copied from the area show whether it has changed since PlaceArea; the shape made from
// them is kept ready for Overlap.
struct ShownArea {
    uint64_t visit;
    TriggerArea* area;
    size_t components = 0;  // of its object, when it was last asked for listeners
    bool listens = false;
    bool placed = false;
    // As it was placed.
    uint32_t placeVersion = 0;
    Vec2 size{};
    float radius = 0;
    Vec2 offset{};
    Vec2 center{};
    b2Vec2 corners[4]{};  // from the center; a circle has only that
    int cornerCount = 0;
    float roundness = 0;
};

using Touch = std::pair<uint64_t, uint64_t>;  // the lower visit first

struct TriggerState {
    std::vector<ShownArea> shown;  // in the order of their visits
    // Goes by the same index as `shown`, but may be shorter: an area that was just enabled gets
    // its box in Follow.
    std::vector<Box> boxes;        // around each of them
    std::vector<Touch> touches;    // sorted
    uint64_t lastVisit = 0;
    uint64_t sceneVersion = 0;  // when listeners were last looked for
    bool anyListens = false;
};

TriggerState& Triggers() {
    static TriggerState state;
    return state;
}

// Null once the area is switched off. The pointer holds only until `shown` grows or shrinks.
ShownArea* FindShown(uint64_t visit) {
    auto& shown = Triggers().shown;
    auto found = std::ranges::lower_bound(shown, visit, {}, &ShownArea::visit);
    return found != shown.end() && found->visit == visit ? &*found : nullptr;
}

bool AnyListens() {
    TriggerState& state = Triggers();
    // The exchange returns the version of the last look and stores the present one. While the two
    // are equal, the old answer stands.
    if (std::exchange(state.sceneVersion, Scene::Version()) == Scene::Version()) return state.anyListens;
    state.anyListens = false;
    for (ShownArea& shown : state.shown) {
        const SceneObject& object = shown.area->Object();
        // The count starts at 0 and an object has at least the area itself, so a new entry is
        // looked at the first time.
        if (shown.components != object.Components().size()) {
            shown.components = object.Components().size();
            shown.listens = object.Get<TriggerListener>() != nullptr;
            shown.placed = false;  // whom it touches hasn't mattered so far
        }
        state.anyListens |= shown.listens;
    }
    return state.anyListens;
}

// Size, radius and offset are plain fields that can be written without a new version of the place,
// so they are compared as well.
bool StandsAsPlaced(const ShownArea& shown) {
    const TriggerArea& area = *shown.area;
    return shown.placed && shown.placeVersion == area.Place().Version() && shown.size == area.size &&
           shown.radius == area.radius && shown.offset == area.offset;
}

Box PlaceArea(ShownArea& shown) {
    const TriggerArea& area = *shown.area;
    const Matrix& world = area.Place().World();
    shown.placed = true;
    shown.placeVersion = area.Place().Version();
    shown.size = area.size;
    shown.radius = area.radius;
    shown.offset = area.offset;
    shown.center = world.Point2(area.offset);

    float width = world.xAxis.XY().Length();
    float height = world.yAxis.XY().Length();
    // Two boxes of 100 side by side reach 49.75 each and so stand 0.5 apart, far more than the
    // kRounding that Overlap lets pass.
    auto half = [](float size) { return std::max(size / 2 - kTriggerEdge, kSmallestTrigger); };
    Vec2 reach;
    if (area.radius > 0) {
        // A circle stays one under uneven scale and takes the larger: a radius of 10 at scales 1
        // and 2 becomes 19.75.
        shown.roundness = half(area.radius * 2 * std::max(width, height));
        shown.corners[0] = {0, 0};
        shown.cornerCount = 1;
        reach = {shown.roundness, shown.roundness};
    } else {
        Vec2 right = (width > 0 ? world.xAxis.XY() / width : Vec2{1, 0}) * half(area.size.x * width);
        // Up is `right` turned by a quarter, not the y axis itself, so the shape stays a rectangle
        // even if the matrix is skewed.
        Vec2 up = (width > 0 ? Vec2{-world.xAxis.y, world.xAxis.x} / width : Vec2{0, 1}) * half(area.size.y * height);
        shown.roundness = 0;
        Vec2 corners[] = {right + up, up - right, -right - up, right - up};
        for (int i = 0; i < 4; ++i) shown.corners[i] = {corners[i].x, corners[i].y};
        shown.cornerCount = 4;
        // Half the extent of the turned rectangle along each axis: a box of 100 at 45 degrees
        // reaches about 70.4 both ways.
        reach = {std::abs(right.x) + std::abs(up.x), std::abs(right.y) + std::abs(up.y)};
    }
    // Without this margin the boxes could turn away a pair with a gap below kRounding, which
    // Overlap counts as touching.
    reach += Vec2{kRounding, kRounding};
    return {shown.center - reach, shown.center + reach};
}

// The corners are scaled and turned already, so the transforms carry only the centers. With
// useRadii the roundness is taken off the distance, which makes a circle of a single corner.
bool Overlap(const ShownArea& a, const ShownArea& b) {
    b2DistanceInput input;
    input.proxyA.Set(a.corners, a.cornerCount, a.roundness);
    input.proxyB.Set(b.corners, b.cornerCount, b.roundness);
    input.transformA.Set({a.center.x, a.center.y}, 0);
    input.transformB.Set({b.center.x, b.center.y}, 0);
    input.useRadii = true;
    b2SimplexCache cache;
    // Box2D reads the cache before it fills it; a count of 0 says that there is no earlier result
    // to start from.
    cache.count = 0;
    b2DistanceOutput output;
    b2Distance(&output, &cache, &input);
    return output.distance < kRounding;
}

// Places what has moved; its visits, sorted.
std::vector<uint64_t> Follow() {
    auto& shown = Triggers().shown;
    auto& boxes = Triggers().boxes;
    std::vector<uint64_t> moved;
    boxes.resize(shown.size());
    for (size_t i = 0; i < shown.size(); ++i) {
        if (StandsAsPlaced(shown[i])) continue;
        boxes[i] = PlaceArea(shown[i]);
        moved.push_back(shown[i].visit);
    }
    return moved;
}

// All touches that one of the moved has a part in, sorted.
std::vector<Touch> TouchesOf(const std::vector<uint64_t>& moved) {
    const auto& shown = Triggers().shown;
    const auto& boxes = Triggers().boxes;
    std::vector<size_t> listening;
    for (size_t i = 0; i < shown.size(); ++i)
        if (shown[i].listens) listening.push_back(i);
    std::vector<Touch> touches;
    auto compare = [&](size_t a, size_t b) {
        if (a == b || !boxes[a].Meets(boxes[b]) || !Overlap(shown[a], shown[b])) return;
        touches.emplace_back(std::minmax(shown[a].visit, shown[b].visit));
    };
    for (uint64_t visit : moved) {
        auto one = static_cast<size_t>(FindShown(visit) - shown.data());
        // One that moved but doesn't listen is compared only with those that do, since two silent
        // areas have nobody to tell.
        if (shown[one].listens)
            for (size_t other = 0; other < shown.size(); ++other) compare(one, other);
        else
            for (size_t other : listening) compare(one, other);
    }
    // Two that both moved can find each other twice. The set differences in RunTriggers need the
    // order too.
    std::ranges::sort(touches);
    touches.erase(std::ranges::unique(touches).begin(), touches.end());
    return touches;
}

// Each touch makes two messages, one for either side. All are sorted before the first goes out, so
// a listener that changes an `order` doesn't change the sequence of this pass.
void Tell(const std::vector<Touch>& touches, void (TriggerListener::*notice)(TriggerArea&)) {
    struct Message {
        uint64_t told;
        int order;
        uint64_t other;
    };
    std::vector<Message> messages;
    for (auto [a, b] : touches) {
        const ShownArea* first = FindShown(a);
        const ShownArea* second = FindShown(b);
        if (!first || !second) continue;
        // Negated to put the highest first: orders 5 and 2 become -5 and -2. Equal ones go by the
        // visit of the other.
        messages.push_back({a, -second->area->order, b});
        messages.push_back({b, -first->area->order, a});
    }
    std::ranges::sort(messages, {}, [](const Message& m) { return std::tuple(m.told, m.order, m.other); });
    for (const Message& message : messages) {
        const ShownArea* told = FindShown(message.told);
        if (!told) continue;
        for (TriggerListener* listener : told->area->Object().GetAll<TriggerListener>()) {
            // The listener before may have switched off either side, or moved the entries in
            // memory by switching on another area.
            const ShownArea* other = FindShown(message.other);
            if (!other || !FindShown(message.told)) break;
            try {
                (listener->*notice)(*other->area);
            } catch (...) {
                Log::Exception(std::current_exception(), "a trigger's listener");
            }
        }
    }
}

void RunTriggers() {
    // Nobody hears of touches most of the time. Where things are counts only when somebody does.
    if (!AnyListens()) return;
    std::vector<uint64_t> moved = Follow();
    if (moved.empty()) return;
    std::vector<Touch>& touches = Triggers().touches;
    // Brings the touches with a moved side to the front. Being stable, it leaves both groups
    // sorted, as the set differences and the merge below need them.
    auto resting = std::ranges::stable_partition(touches, [&](const Touch& touch) {
        return std::ranges::binary_search(moved, touch.first) || std::ranges::binary_search(moved, touch.second);
    });
    std::vector<Touch> before(touches.begin(), resting.begin());
    touches.erase(touches.begin(), resting.begin());
    std::vector<Touch> now = TouchesOf(moved);
    std::vector<Touch> entered, left;
    // If 1 touched 2 before and touches 3 now, (1, 3) has entered and (1, 2) has left.
    std::ranges::set_difference(now, before, std::back_inserter(entered));
    std::ranges::set_difference(before, now, std::back_inserter(left));
    // The remembered touches are complete again before anybody is told, because a listener that
    // switches an area off makes OnDisable remove some of them.
    auto middle = touches.insert(touches.end(), now.begin(), now.end());
    std::ranges::inplace_merge(touches, middle);
    Tell(entered, &TriggerListener::OnTriggerEnter);
    Tell(left, &TriggerListener::OnTriggerLeave);
}

// The last function keeps `shown`, whose entries the areas take out themselves, and `lastVisit`,
// so that no visit is given twice.
const bool kTriggerStep = FrameLoop::Use(FramePhase::Triggers, &RunTriggers, [] {
    Triggers().touches.clear();
    Triggers().sceneVersion = 0;
    Triggers().anyListens = false;
});

}  // namespace

// The new visit is higher than all before it, so appending keeps `shown` sorted for FindShown.
void TriggerArea::OnEnable() {
    visit_ = ++Triggers().lastVisit;
    Triggers().shown.push_back({visit_, this});
}

void TriggerArea::OnDisable() {
    TriggerState& state = Triggers();
    const ShownArea* own = FindShown(visit_);
    if (!own) return;
    auto place = own - state.shown.data();
    state.shown.erase(state.shown.begin() + place);
    // Keeps the indexes of both lists in step; otherwise each later area would be compared by its
    // neighbour's box.
    if (place < std::ssize(state.boxes)) state.boxes.erase(state.boxes.begin() + place);
    std::erase_if(state.touches, [&](const Touch& touch) { return touch.first == visit_ || touch.second == visit_; });
}

COMPONENT(TriggerArea, Component)
    .Field("size", &TriggerArea::size)
    .Field("radius", &TriggerArea::radius)
    .Field("offset", &TriggerArea::offset)
    .Field("order", &TriggerArea::order);
