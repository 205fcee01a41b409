#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/scene/SceneObject.h"

// All objects. The tree's top is a list of objects without parents, in the order in which they came.
class Scene {
public:
    static const std::vector<SceneObject*>& Roots();
    // The first active object of that name or path ("Canvas/Dialog"), in tree order.
    static SceneObject* Find(std::string_view path);

    template <class T>
    static T* FindFirst(Search search = Search::Active) {
        for (SceneObject* root : Roots())
            if (T* found = root->GetInChildren<T>(search)) return found;
        return nullptr;
    }
    template <class T>
    static std::vector<T*> FindAll(Search search = Search::Active) {
        std::vector<T*> all;
        for (SceneObject* root : Roots())
            for (T* one : root->GetAllInChildren<T>(search)) all.push_back(one);
        return all;
    }

    // Asks for the destruction of everything that doesn't survive changes of scene.
    static void Clear();

    // Grows with every change of the tree, of activity or of components: what was collected from it may be stale.
    static uint64_t Version();
    static void MarkChanged();

    // Asks for the frame hook of a component again. Where an override calls Component::OnFrame, it has no more to do
    // each frame, and isn't asked until then.
    static void Resume(Component& component);

    // Application notices, to everything that is on, in tree order.
    static void NotifyPause(bool paused);
    static void NotifyFocus(bool focused);
    static void NotifyQuit();

private:
    static std::vector<SceneObject*>& RootList();
    static void Enlist(Component& component);
    // Runs a hook; an error ends only that.
    template <class Call>
    static void Guard(const Component& component, std::string_view hook, Call&& call) {
        try {
            call();
        } catch (...) {
            Report(component, hook);
        }
    }
    static void Report(const Component& component, std::string_view hook);

    static void DestroyObject(SceneObject& object);
    static void DestroyComponent(Component& component);
    static void End(SceneObject& object);
    static void End(Component& component);
    static void Bury(SceneObject& object);
    static void Bury(Component& component);

    static void RunStarts();
    // A hook of each frame, for the components that want it: see Component::framed_.
    template <auto Hook, auto Wanted, auto Listed>
    static void RunHook(std::vector<Component*>& list, std::string_view name);
    static void RunHooks();
    static void RunLateHooks();
    static void RunDestruction();
    static void Reset();
    static const bool kSteps;

    friend class SceneObject;
    friend class Component;
    friend class Template;
};
