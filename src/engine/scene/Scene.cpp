/*
 * Runs the life of scene objects and their components by passes over the frame: starts, frame
 * hooks, late hooks, destruction. Enlist puts components into lists that the passes walk by index,
 * so an entry that goes becomes a null gap instead of being erased under a running loop.
 * Destruction has two halves: DestroyObject and DestroyComponent only queue, and RunDestruction
 * later calls End, which runs the hooks, and then Bury, which takes out the pointers and gives up
 * the memory. Guard catches what hooks throw.
 */
#include "engine/scene/Scene.h"

#include <algorithm>
#include <deque>
#include <exception>
#include <ranges>

#include "engine/base/Log.h"
#include "engine/scene/FrameLoop.h"

namespace {

struct SceneLists {
    std::vector<SceneObject*> roots;
    // Components that want a call each frame. One that went off leaves its list at the next pass.
    std::vector<Component*> starting;
    std::vector<Component*> framed;
    std::vector<Component*> lateFramed;
    // Weak references, because something queued may be buried along with its parent before its own
    // turn comes.
    std::deque<Ref<SceneObject>> dyingObjects;
    std::deque<Ref<Component>> dyingComponents;
    uint64_t version = 0;
};
SceneLists lists;

void TakeOut(std::vector<Component*>& list, const Component* component) {
    std::ranges::replace(list, const_cast<Component*>(component), nullptr);
}

void DropGaps(std::vector<Component*>& list) { std::erase(list, nullptr); }

template <class Call>
void ForEachOn(SceneObject& object, const Call& call) {
    if (!object.Active()) return;
    // A copy, as is that of the children below: a hook may add or move some while the loop runs.
    auto components = object.Components();
    for (Component* component : components)
        if (component->On()) call(*component);
    auto children = object.Children();
    for (SceneObject* child : children) ForEachOn(*child, call);
}

}  // namespace

// Setting this constant registers the passes with the frame loop. Destruction is registered for
// two phases.
const bool Scene::kSteps = FrameLoop::Use(FramePhase::Starts, &Scene::RunStarts, &Scene::Reset) &&
                           FrameLoop::Use(FramePhase::Hooks, &Scene::RunHooks) &&
                           FrameLoop::Use(FramePhase::LateHooks, &Scene::RunLateHooks) &&
                           FrameLoop::Use(FramePhase::Destruction, &Scene::RunDestruction) &&
                           FrameLoop::Use(FramePhase::LastDestruction, &Scene::RunDestruction);

const std::vector<SceneObject*>& Scene::Roots() { return lists.roots; }
std::vector<SceneObject*>& Scene::RootList() { return lists.roots; }
uint64_t Scene::Version() { return lists.version; }
void Scene::MarkChanged() { ++lists.version; }

SceneObject* Scene::Find(std::string_view path) {
    size_t slash = path.find('/');
    std::string_view first = path.substr(0, slash);
    // Searches depth first and skips everything below an inactive object. For "Canvas/Dialog" the
    // slash is at 6, so first is "Canvas" and the rest from 7 on is looked up below each match; if
    // that fails, the search goes on among the children.
    auto search = [&](auto& self, SceneObject& object) -> SceneObject* {
        if (!object.Active()) return nullptr;
        if (object.Name() == first) {
            SceneObject* found = slash == std::string_view::npos ? &object : object.Find(path.substr(slash + 1));
            if (found && found->Active()) return found;
        }
        for (SceneObject* child : object.Children())
            if (SceneObject* found = self(self, *child)) return found;
        return nullptr;
    };
    for (SceneObject* root : lists.roots)
        if (SceneObject* found = search(search, *root)) return found;
    return nullptr;
}

void Scene::Clear() {
    for (SceneObject* root : lists.roots)
        if (!root->survives_) root->Destroy();
}

// Must be called from inside a catch block, since it reads the exception being handled.
void Scene::Report(const Component& component, std::string_view hook) {
    std::string where = TypeName(component) + "." + std::string(hook) + " of '" + component.Object().Name() + "'";
    Log::Exception(std::current_exception(), where);
}

// The listed flags keep a component from being in a frame list twice. The starting list has no
// such flag; RunStarts skips a second entry by started_.
void Scene::Enlist(Component& component) {
    if (!component.started_) lists.starting.push_back(&component);
    if (component.framed_ && !component.listed_) {
        component.listed_ = true;
        lists.framed.push_back(&component);
    }
    if (component.lateFramed_ && !component.lateListed_) {
        component.lateListed_ = true;
        lists.lateFramed.push_back(&component);
    }
}

void Scene::Resume(Component& component) {
    // For a component that is off, only the wish is stored here.
    component.framed_ = true;
    if (component.on_) Enlist(component);
}

void Scene::RunStarts() {
    // What a start switches on starts in the same pass.
    for (size_t i = 0; i < lists.starting.size(); ++i) {
        Component* component = lists.starting[i];
        if (!component || component->started_ || !component->on_) continue;
        // Set before the hook, so an OnStart that throws isn't tried again.
        component->started_ = true;
        Guard(*component, "OnStart", [&] { component->OnStart(); });
    }
    // A component that was off during the pass is dropped here unstarted, and needs another Enlist
    // to get its start.
    lists.starting.clear();
}

template <auto Hook, auto Wanted, auto Listed>
void Scene::RunHook(std::vector<Component*>& list, std::string_view name) {
    // The count is fixed at the beginning, so what the hooks enlist waits for the next pass.
    for (size_t i = 0, count = list.size(); i < count; ++i) {
        Component* component = list[i];
        if (component && component->on_ && component->started_) Guard(*component, name, [&] { (component->*Hook)(); });
        // Read again, because the hook may have left a gap here or moved the list's storage.
        component = list[i];
        if (component && (!component->on_ || !(component->*Wanted))) {
            // Without clearing the flag, Enlist would take the component for listed and never add
            // it again.
            component->*Listed = false;
            list[i] = nullptr;
        }
    }
    DropGaps(list);
}

void Scene::RunHooks() {
    RunHook<&Component::OnFrame, &Component::framed_, &Component::listed_>(lists.framed, "OnFrame");
}

void Scene::RunLateHooks() {
    RunHook<&Component::OnLateFrame, &Component::lateFramed_, &Component::lateListed_>(lists.lateFramed, "OnLateFrame");
}

void Scene::NotifyPause(bool paused) {
    auto roots = lists.roots;
    for (SceneObject* root : roots)
        ForEachOn(*root,
                  [&](Component& component) { Guard(component, "OnPause", [&] { component.OnPause(paused); }); });
}

void Scene::NotifyFocus(bool focused) {
    auto roots = lists.roots;
    for (SceneObject* root : roots)
        ForEachOn(*root,
                  [&](Component& component) { Guard(component, "OnFocus", [&] { component.OnFocus(focused); }); });
}

// Who came first is told last: what ends now, such as a level, may still need the game around it.
void Scene::NotifyQuit() {
    // Only the roots are reversed; within a root, parents are still told before their children.
    auto roots = lists.roots;
    for (SceneObject* root : std::views::reverse(roots))
        ForEachOn(*root, [&](Component& component) { Guard(component, "OnQuit", [&] { component.OnQuit(); }); });
}

void Scene::DestroyObject(SceneObject& object) {
    if (object.dying_ || !object.Alive()) return;
    // Keeps a second request from queueing the object twice.
    object.dying_ = true;
    lists.dyingObjects.emplace_back(&object);
}

void Scene::DestroyComponent(Component& component) {
    if (component.dying_ || !component.Alive()) return;
    component.dying_ = true;
    lists.dyingComponents.emplace_back(&component);
}

void Scene::RunDestruction() {
    // Destroy hooks may ask for more: that goes in the same pass.
    while (!lists.dyingComponents.empty() || !lists.dyingObjects.empty()) {
        while (!lists.dyingComponents.empty()) {
            Component* component = lists.dyingComponents.front().Get();
            lists.dyingComponents.pop_front();
            if (!component || component->dead_) continue;
            End(*component);
            // Fetched before Bury, which may free the component.
            SceneObject& object = *component->object_;
            std::erase(object.components_, component);
            Bury(*component);
        }
        if (lists.dyingObjects.empty()) continue;
        SceneObject* object = lists.dyingObjects.front().Get();
        lists.dyingObjects.pop_front();
        // If a parent and its child were both queued and the parent went first, the child was
        // buried with it and reads as none here.
        if (!object) continue;
        object->asleep_ = true;
        object->SpreadActive(false);
        object->Settle();
        // The OnDestroy hooks of the whole subtree run before anything in it is buried, so they
        // can still reach each other.
        End(*object);
        object->Leave();
        Bury(*object);
    }
}

void Scene::End(SceneObject& object) {
    // The size is read anew each time, as an OnDestroy may change the list.
    for (size_t i = 0; i < object.components_.size(); ++i) End(*object.components_[i]);
    for (size_t i = 0; i < object.children_.size(); ++i) End(*object.children_[i]);
}

void Scene::End(Component& component) {
    if (component.dead_) return;
    // Set first, so that whatever the calls below set off can't end the component a second time.
    component.dead_ = true;
    component.object_->Toggle(component);
    Routines::StopAll(component);
    // A component that was never woken isn't told of its end.
    if (component.woken_) Guard(component, "OnDestroy", [&] { component.OnDestroy(); });
}

void Scene::Bury(SceneObject& object) {
    for (SceneObject* child : object.children_) Bury(*child);
    for (Component* component : object.components_) Bury(*component);
    // Somebody may still hold the object's memory, so it must not keep pointers to what was just
    // buried.
    object.children_.clear();
    object.components_.clear();
    object.parent_ = nullptr;
    // Comes last, since it frees the object at once when nobody holds it.
    object.Dispose();
}

void Scene::Bury(Component& component) {
    // The lists have plain pointers, which would dangle after Dispose.
    TakeOut(lists.starting, &component);
    if (component.listed_) TakeOut(lists.framed, &component);
    if (component.lateListed_) TakeOut(lists.lateFramed, &component);
    component.Dispose();
}

void Scene::Reset() {
    // Unlike Clear, this includes the roots that survive changes of scene, and the destruction
    // runs at once.
    for (SceneObject* root : lists.roots) root->Destroy();
    RunDestruction();
    lists = {};
}
