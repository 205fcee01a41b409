/*
 * Fits root canvases to the view and answers what the canvas groups above an object allow. In the
 * layout phase Step fits the canvases that are on, then updates the layouts, which build on those
 * sizes, and last moves the springs of the controls. A canvas enters the shared list in OnEnable
 * and leaves it in OnDisable; the list holds bare pointers and depends on that pairing.
 */
#include "engine/ui/Canvas.h"

#include <cmath>

#include "engine/draw/Camera.h"
#include "engine/draw/Window.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/Control.h"
#include "engine/ui/Layout.h"

namespace {

// Static inside the function, so the list exists at its first use, whatever order the statics of
// the program are set up in.
std::vector<Canvas*>& CanvasesThatAreOn() {
    static std::vector<Canvas*> canvases;
    return canvases;
}

constexpr float kViewWithoutCamera = 1080;  // its height

Rect SeenOfWorld() {
    if (const Camera* camera = Camera::Main()) return camera->View();
    Vec2 window = Window::Size();
    // A window of 1600 by 900 gives a view of 1920 by 1080 around the origin.
    float width = kViewWithoutCamera * window.x / window.y;
    return {-width / 2, -kViewWithoutCamera / 2, width, kViewWithoutCamera};
}

// Calls for each group from the object upwards until one ignores those above it.
template <class Rule>
bool AllGroups(const SceneObject& object, Rule rule) {
    for (const SceneObject* at = &object; at; at = at->Parent()) {
        const auto* group = at->Get<CanvasGroup>();
        // A group that is off has no say, and its ignoresParents doesn't end the walk either.
        if (!group || !group->On()) continue;
        if (!rule(*group)) return false;
        if (group->ignoresParents) return true;
    }
    return true;
}

}  // namespace

// Setting this constant is what enters Step in the frame loop.
const bool Canvas::kSteps = FrameLoop::Use(FramePhase::Layout, &Canvas::Step);

bool Canvas::IsRoot() const {
    const SceneObject* parent = Object().Parent();
    return !parent || !parent->GetInParents<Canvas>(Search::All);
}

Canvas& Canvas::Root() {
    Canvas* root = this;
    for (SceneObject* object = Object().Parent(); object; object = object->Parent())
        if (auto* outer = object->Get<Canvas>()) root = outer;
    return *root;
}

float Canvas::UnitScale() const { return Place().Scale().y; }

void Canvas::OnWake() { Fit(); }

void Canvas::OnEnable() {
    CanvasesThatAreOn().push_back(this);
    Fit();
}

void Canvas::OnDisable() { std::erase(CanvasesThatAreOn(), this); }

void Canvas::Fit() {
    if (ofWorld || !IsRoot()) return;
    Rect view = SeenOfWorld();
    const auto* scaler = Get<CanvasScaler>();
    Vec2 size = scaler ? scaler->CanvasSize() : view.Size();
    // World units for one canvas unit: a view 10 high and a canvas 1080 high give about 0.0093.
    float scale = view.height / size.y;
    Transform& place = Place();
    place.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    place.SetSize(size);
    const SceneObject* parent = Object().Parent();
    float outer = parent ? parent->transform.Scale().y : 1;
    // The parent's scale is divided out, so the canvas fits under a scaled parent, too. With a
    // parent scaled to 0 the old scale stays.
    if (outer != 0) place.SetLocalScale(scale / outer);
    // The point of the view where the pivot belongs: its centre for a pivot of 0.5, 0.5.
    Vec2 at = view.Position() + place.Pivot() * view.Size();
    // Written only when it differs: that makes everything below it move.
    if ((place.Position().XY() - at).Length() > 1e-3f) place.SetPosition({at.x, at.y, place.Position().z});
}

void Canvas::UpdateAll() {
    for (Canvas* canvas : CanvasesThatAreOn()) canvas->Fit();
    Layout::UpdateAll();
}

void Canvas::Step() {
    UpdateAll();
    Control::StepFeel();
}

Vec2 CanvasScaler::CanvasSize() const {
    Vec2 window = Window::Size();
    // The width always comes out as reference.y * narrowest here: with the defaults, a window of
    // 1000 by 1000 gives 1440 by 1440.
    if (window.x < window.y * narrowest) return window * (reference.y * narrowest / window.x);
    // Mixed as logarithms, so that double and half cancel out: with the default reference and
    // match 0.5, a window of 3840 by 540 gives 1 and -1, hence a factor of 1.
    float byWidth = std::log2(window.x / reference.x);
    float byHeight = std::log2(window.y / reference.y);
    return window / std::exp2(Lerp(byWidth, byHeight, Clamp01(match)));
}

bool CanvasGroup::Interactable(const SceneObject& object) {
    return AllGroups(object, [](const CanvasGroup& group) { return group.interactable; });
}

bool CanvasGroup::BlocksTouches(const SceneObject& object) {
    return AllGroups(object, [](const CanvasGroup& group) { return group.blocksTouches; });
}

COMPONENT(Canvas, SortingGroup).Field("ofWorld", &Canvas::ofWorld);

COMPONENT(CanvasScaler, Component)
    .Field("reference", &CanvasScaler::reference)
    .Field("match", &CanvasScaler::match)
    .Field("narrowest", &CanvasScaler::narrowest);

COMPONENT(CanvasGroup, Component)
    .Field("alpha", &CanvasGroup::alpha)
    .Field("interactable", &CanvasGroup::interactable)
    .Field("blocksTouches", &CanvasGroup::blocksTouches)
    .Field("ignoresParents", &CanvasGroup::ignoresParents)
    .Number(
        "alpha", [](const CanvasGroup& group) { return group.alpha; },
        [](CanvasGroup& group, float alpha) { group.alpha = alpha; });
