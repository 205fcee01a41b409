// Walking the tree gives lists of what is sorted together: one of everything, and one for each group and canvas, which
// takes a single place in another list. The tree is walked again when the scene has changed; changed layers and orders
// only sort the lists anew.

#include <algorithm>
#include <cstdint>
#include <deque>
#include <utility>

#include "engine/draw/Renderer.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scene.h"

class DrawOrder::Lists {
public:
    void Collect() {
        used_ = 0;
        size_t everything = NewList();
        for (SceneObject* root : Scene::Roots()) Collect(*root, {everything});
    }

    // Of the wanted objects and all above them.
    auto BranchesOf(const SceneObject* parent) const {
        return std::ranges::equal_range(branches_, parent, {}, &SceneObject::Parent);
    }

    // Only for these objects, which need no more than the branches that they are on.
    void Collect(std::vector<SceneObject*> wanted) {
        wanted_ = std::move(wanted);
        std::ranges::sort(wanted_);
        branches_.clear();
        for (SceneObject* object : wanted_)
            for (SceneObject* at = object; at; at = at->Parent()) branches_.push_back(at);
        auto place = [](const SceneObject* object) { return std::pair(object->Parent(), object->SiblingIndex()); };
        std::ranges::sort(branches_);
        branches_.erase(std::ranges::unique(branches_).begin(), branches_.end());
        std::ranges::sort(branches_, {}, place);
        used_ = 0;
        size_t everything = NewList();
        for (SceneObject* root : BranchesOf(nullptr)) CollectWanted(*root, {everything});
    }

    void Sort() {
        steps.clear();
        objects.clear();
        renderers.clear();
        Emit(0);
    }

    std::vector<Step> steps;
    std::vector<Renderer*> renderers;
    std::vector<SceneObject*> objects;  // the wanted ones

private:
    static constexpr size_t kNone = SIZE_MAX;
    static constexpr size_t kHidden = SIZE_MAX - 1;

    struct Item {
        Renderer* renderer = nullptr;  // layer and order are this one's or the group's
        SortingGroup* group = nullptr;
        size_t list = 0;  // of the group
        SceneObject* wanted = nullptr;
        bool placed = false;  // belongs to a canvas, which keeps the order of the tree
        bool nested = false;  // a canvas inside another one
        bool afterChildren = false;
        uint64_t key = 0;
    };
    // The lists that an object's renderers go to.
    struct Surroundings {
        size_t group;
        size_t canvas = kNone;
    };

    size_t NewList() {
        if (used_ == lists_.size()) lists_.emplace_back();
        lists_[used_].clear();
        return used_++;
    }

    static Renderer* ToRenderer(Component* component) {
        bool is = component->GetDrawRole() == Component::DrawRole::Renderer;
        return is ? static_cast<Renderer*>(component) : nullptr;
    }

    void EnterGroups(const SceneObject& object, Surroundings& around) {
        for (Component* component : object.Components())
            if (component->GetDrawRole() == Component::DrawRole::SortingGroup)
                Enter(static_cast<SortingGroup&>(*component), around);
    }

    void CollectWanted(SceneObject& object, Surroundings around) {
        if (!object.Active()) return;
        EnterGroups(object, around);
        if (std::ranges::binary_search(wanted_, &object)) AddWanted(object, around);
        for (SceneObject* child : BranchesOf(&object)) CollectWanted(*child, around);
    }

    void Collect(SceneObject& object, Surroundings around) {
        if (!object.Active()) return;
        EnterGroups(object, around);
        bool returns = false;
        for (Component* component : object.Components()) {
            Renderer* renderer = ToRenderer(component);
            if (!renderer || !renderer->On()) continue;
            Add({.renderer = renderer}, renderer->OfCanvas(), around);
            returns |= renderer->HasAfterChildren();
        }
        for (SceneObject* child : object.Children()) Collect(*child, around);
        if (!returns) return;
        for (Component* component : object.Components())
            if (Renderer* renderer = ToRenderer(component); renderer && renderer->On() && renderer->HasAfterChildren())
                Add({.renderer = renderer, .afterChildren = true}, renderer->OfCanvas(), around);
    }

    void Enter(SortingGroup& group, Surroundings& around) {
        if (!group.IsCanvas()) {
            if (!group.On()) return;
            size_t outer = group.OwnSorting() ? 0 : around.group;
            around.group = NewList();
            lists_[outer].push_back({.group = &group, .list = around.group});
        } else if (!group.On()) {
            around.canvas = kHidden;
        } else if (around.canvas == kNone || (around.canvas != kHidden && group.OwnSorting())) {
            bool nested = around.canvas != kNone;
            around.canvas = NewList();
            lists_[nested ? 0 : around.group].push_back({.group = &group, .list = around.canvas, .nested = nested});
        }
    }

    void Add(Item item, bool ofCanvas, const Surroundings& around) {
        item.placed = ofCanvas && around.canvas != kNone;
        if (item.placed && around.canvas == kHidden) return;
        lists_[item.placed ? around.canvas : around.group].push_back(item);
    }

    void AddWanted(SceneObject& object, const Surroundings& around) {
        auto* own = object.Get<Renderer>();
        bool ofCanvas = own ? own->OfCanvas() : around.canvas != kNone;
        if (!own && !ofCanvas) own = object.GetInChildren<Renderer>(Search::All);
        Add({.renderer = own, .wanted = &object}, ofCanvas, around);
    }

    // Layer, order, canvas inside another, place in the tree, from the highest bits down.
    static uint64_t Key(const Item& item, size_t place) {
        int layer = 0;
        int order = 0;
        if (item.group) {
            layer = static_cast<int>(item.group->Layer());
            order = item.group->Order();
        } else if (item.renderer && !item.placed) {
            layer = static_cast<int>(item.renderer->Layer());
            order = item.renderer->Order();
        }
        uint64_t rising = static_cast<uint32_t>(order) ^ 0x80000000u;
        return static_cast<uint64_t>(layer) << 61 | rising << 29 | uint64_t{item.nested} << 28 | place;
    }

    void Emit(size_t number) {
        auto& list = lists_[number];
        if (list.empty()) return;
        // Items keep where they stood in the tree as the lowest bits of their keys, also when they are sorted again.
        bool sorted = true;
        for (size_t i = 0; i < list.size(); ++i) {
            size_t place = list[i].key ? list[i].key & ((1u << 28) - 1) : i + 1;
            list[i].key = Key(list[i], place);
            sorted &= i == 0 || list[i - 1].key < list[i].key;
        }
        if (!sorted) std::ranges::sort(list, {}, &Item::key);
        for (const Item& item : list) {
            if (item.group) {
                Emit(item.list);
            } else if (item.wanted) {
                objects.push_back(item.wanted);
            } else {
                steps.push_back({item.renderer, item.afterChildren});
                if (!item.afterChildren) renderers.push_back(item.renderer);
            }
        }
    }

    std::deque<std::vector<Item>> lists_;  // keep their memory; the first one is of everything
    size_t used_ = 0;
    std::vector<SceneObject*> wanted_;
    std::vector<SceneObject*> branches_;  // these and all above them, by their parents and in their order
};

namespace {

uint64_t sortingVersion = 1;
uint64_t collectedVersion = 0;  // of the scene, one higher: 0 is never
uint64_t sortedVersion = 0;

const bool kDrawOrderReset = FrameLoop::OnReset([] { collectedVersion = 0; });

}  // namespace

void DrawOrder::MarkChanged() { ++sortingVersion; }

const DrawOrder::Lists& DrawOrder::Current() {
    static Lists lists;
    if (collectedVersion != Scene::Version() + 1) {
        lists.Collect();
        collectedVersion = Scene::Version() + 1;
        sortedVersion = 0;
    }
    if (sortedVersion != sortingVersion) {
        lists.Sort();
        sortedVersion = sortingVersion;
    }
    return lists;
}

const std::vector<DrawOrder::Step>& DrawOrder::Steps() { return Current().steps; }

const std::vector<Renderer*>& DrawOrder::Get() { return Current().renderers; }

std::vector<SceneObject*> DrawOrder::Sort(std::vector<SceneObject*> objects) {
    static Lists lists;
    lists.Collect(std::move(objects));
    lists.Sort();
    return lists.objects;
}
