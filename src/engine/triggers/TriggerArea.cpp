#include "engine/triggers/TriggerArea.h"

#include <box2d/b2_distance.h>
#include <box2d/box2d.h>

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

// Box2D finds out what overlaps: each area is a body with one sensor, put where its object is. A step that takes no
// time moves nothing and only looks at contacts. What has begun or ended since the last pass is found by comparing, not
// from the library's notices, which also tell of areas that were switched off.

namespace {

// Neighbours that share an edge don't touch. It is more than the library's own margin, within which it would compare
// them.
constexpr float kTriggerEdge = 0.25f;
static_assert(kTriggerEdge > b2_aabbExtension);
constexpr float kSmallestTrigger = 0.5f;  // also when its object is scaled to nothing

struct ShownArea {
    uint64_t visit;
    TriggerArea* area;
    b2Body* body = nullptr;
    uint32_t placeVersion = 0;
    size_t components = 0;  // of its object, when it was last asked for listeners
    bool listens = false;
    Vec2 size{};
    float radius = 0;
    Vec2 offset{};
};

using Touch = std::pair<uint64_t, uint64_t>;  // the lower visit first

struct TriggerState {
    b2World world{b2Vec2(0, 0)};
    std::vector<ShownArea> shown;  // in the order of their visits
    std::vector<Touch> touches;    // sorted
    uint64_t lastVisit = 0;
    bool changed = false;
};

TriggerState& Triggers() {
    static TriggerState state;
    return state;
}

ShownArea* FindShown(uint64_t visit) {
    auto& shown = Triggers().shown;
    auto found = std::ranges::lower_bound(shown, visit, {}, &ShownArea::visit);
    return found != shown.end() && found->visit == visit ? &*found : nullptr;
}

void SetShape(b2Shape& shape, const TriggerArea& area, const Matrix& world) {
    float width = world.xAxis.XY().Length();
    float height = world.yAxis.XY().Length();
    auto half = [](float size) { return std::max(size / 2 - kTriggerEdge, kSmallestTrigger); };
    if (area.radius > 0) {
        shape.m_radius = half(area.radius * 2 * std::max(width, height));
        return;
    }
    float angle = std::atan2(world.xAxis.y, world.xAxis.x);
    static_cast<b2PolygonShape&>(shape).SetAsBox(half(area.size.x * width), half(area.size.y * height), {0, 0}, angle);
    shape.m_radius = 0;  // otherwise it would reach further than its corners
}

void MakeBody(ShownArea& shown) {
    b2BodyDef definition;
    definition.type = b2_dynamicBody;  // others are not compared with each other
    definition.allowSleep = false;
    shown.body = Triggers().world.CreateBody(&definition);
    b2PolygonShape box;
    b2CircleShape circle;
    b2FixtureDef fixture;
    box.SetAsBox(1, 1);
    fixture.shape = shown.radius > 0 ? static_cast<b2Shape*>(&circle) : &box;
    fixture.isSensor = true;
    fixture.userData.pointer = shown.visit;
    // Two that nobody listens to aren't compared.
    fixture.filter.categoryBits = shown.listens ? 1 : 2;
    fixture.filter.maskBits = shown.listens ? 3 : 1;
    shown.body->CreateFixture(&fixture);
}

void FindListeners(ShownArea& shown) {
    const SceneObject& object = shown.area->Object();
    if (shown.components == object.Components().size()) return;
    shown.components = object.Components().size();
    bool listens = object.Get<TriggerListener>() != nullptr;
    if (listens != shown.listens && shown.body) Triggers().world.DestroyBody(std::exchange(shown.body, nullptr));
    shown.listens = listens;
}

void Follow(ShownArea& shown) {
    const TriggerArea& area = *shown.area;
    bool reshaped = shown.size != area.size || shown.radius != area.radius || shown.offset != area.offset;
    const Transform& place = area.Place();
    if (shown.body && !reshaped && shown.placeVersion == place.Version()) return;

    Triggers().changed = true;
    if (shown.body && (shown.radius > 0) != (area.radius > 0))
        Triggers().world.DestroyBody(std::exchange(shown.body, nullptr));
    shown.size = area.size;
    shown.radius = area.radius;
    shown.offset = area.offset;
    if (!shown.body) MakeBody(shown);
    const Matrix& world = place.World();
    SetShape(*shown.body->GetFixtureList()->GetShape(), area, world);
    Vec2 center = world.Point2(area.offset);
    shown.body->SetTransform({center.x, center.y}, 0);
    shown.placeVersion = place.Version();
}

// The library's own answer takes its rounding for a gap: far from the origin it misses two that lie in one place.
bool Overlap(b2Contact& contact) {
    constexpr float kRounding = kTriggerEdge / 10;
    b2Fixture& a = *contact.GetFixtureA();
    b2Fixture& b = *contact.GetFixtureB();
    b2DistanceInput input;
    input.proxyA.Set(a.GetShape(), 0);
    input.proxyB.Set(b.GetShape(), 0);
    input.transformA = a.GetBody()->GetTransform();
    input.transformB = b.GetBody()->GetTransform();
    input.useRadii = true;
    b2SimplexCache cache;
    cache.count = 0;
    b2DistanceOutput output;
    b2Distance(&output, &cache, &input);
    return output.distance < kRounding;
}

std::vector<Touch> FindTouches() {
    b2World& world = Triggers().world;
    world.Step(0, 0, 0);
    std::vector<Touch> touches;
    for (b2Contact* contact = world.GetContactList(); contact; contact = contact->GetNext()) {
        if (!Overlap(*contact)) continue;
        uint64_t a = contact->GetFixtureA()->GetUserData().pointer;
        uint64_t b = contact->GetFixtureB()->GetUserData().pointer;
        touches.emplace_back(std::min(a, b), std::max(a, b));
    }
    std::ranges::sort(touches);
    return touches;
}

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
        messages.push_back({a, -second->area->order, b});
        messages.push_back({b, -first->area->order, a});
    }
    std::ranges::sort(messages, {}, [](const Message& m) { return std::tuple(m.told, m.order, m.other); });
    for (const Message& message : messages) {
        const ShownArea* told = FindShown(message.told);
        if (!told) continue;
        for (TriggerListener* listener : told->area->Object().GetAll<TriggerListener>()) {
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
    TriggerState& state = Triggers();
    // Nobody hears of touches most of the time. Where things are counts only when somebody does.
    bool anyListens = false;
    for (ShownArea& shown : state.shown) {
        FindListeners(shown);
        anyListens |= shown.listens;
    }
    if (!anyListens) return;
    for (ShownArea& shown : state.shown) Follow(shown);
    if (!std::exchange(state.changed, false)) return;
    std::vector<Touch> before = std::exchange(state.touches, FindTouches());
    std::vector<Touch> entered, left;
    std::ranges::set_difference(state.touches, before, std::back_inserter(entered));
    std::ranges::set_difference(before, state.touches, std::back_inserter(left));
    Tell(entered, &TriggerListener::OnTriggerEnter);
    Tell(left, &TriggerListener::OnTriggerLeave);
}

const bool kTriggerStep = FrameLoop::Use(FramePhase::Triggers, &RunTriggers, [] { Triggers().touches.clear(); });

}  // namespace

void TriggerArea::OnEnable() {
    visit_ = ++Triggers().lastVisit;
    Triggers().shown.push_back({visit_, this});
}

void TriggerArea::OnDisable() {
    ShownArea* shown = FindShown(visit_);
    if (!shown) return;
    if (shown->body) Triggers().world.DestroyBody(shown->body);
    Triggers().shown.erase(Triggers().shown.begin() + (shown - Triggers().shown.data()));
    Triggers().changed = true;
}

COMPONENT(TriggerArea, Component)
    .Field("size", &TriggerArea::size)
    .Field("radius", &TriggerArea::radius)
    .Field("offset", &TriggerArea::offset)
    .Field("order", &TriggerArea::order);
