#pragma once

#include <vector>

#include "engine/base/Rect.h"
#include "engine/scene/SceneObject.h"

class Brush;
class SortingGroup;

enum class SortingLayer { Default, Effects, UI, UIEffects, Debug };

// Something that is seen. Everything shares one order: sorting layer, then order number, then a canvas inside another
// canvas above one that stands alone, then place in the tree. What belongs to a canvas (OfCanvas) takes layer and order
// from there; a sprite or an effect below a canvas has its own, and so can lie behind or in front of it.
class Renderer : public Component {
public:
    Renderer() : Component(DrawRole::Renderer) {}

    SortingLayer Layer() const { return layer_; }
    void SetLayer(SortingLayer layer);
    int Order() const { return order_; }
    void SetOrder(int order);

    virtual bool OfCanvas() const { return false; }
    virtual Rect Bounds() const { return {}; }  // in the world
    virtual void Draw(Brush& brush) = 0;
    // After everything below it in the tree that belongs to the same canvas, for clipping areas.
    virtual void DrawAfterChildren(Brush&) {}
    virtual bool HasAfterChildren() const { return false; }

private:
    SortingLayer layer_ = SortingLayer::Default;
    int order_ = 0;
};

// Draws all below it as one: inside, its renderers keep their order among themselves; outside, the group's layer and
// order count. A canvas is one for what belongs to it. Switched off, a canvas hides that, and another group stops
// grouping.
class SortingGroup : public Component {
public:
    SortingGroup() : Component(DrawRole::SortingGroup) {}

    SortingLayer Layer() const { return layer_; }
    void SetLayer(SortingLayer layer);
    int Order() const { return order_; }
    void SetOrder(int order);
    // Inside another group: off, it is drawn at its place in that; on, by its own layer and order among everything.
    bool OwnSorting() const { return ownSorting_; }
    void SetOwnSorting(bool own);

    virtual bool IsCanvas() const { return false; }

private:
    SortingLayer layer_ = SortingLayer::Default;
    int order_ = 0;
    bool ownSorting_ = false;
};

// What is on and seen, back to front. Rebuilt only when the scene has changed.
class DrawOrder {
public:
    static const std::vector<Renderer*>& Get();
    // The objects as they are drawn, the last drawn last. One that isn't seen stands where its renderer would, its own
    // or the first one below it: for things that can be touched without being seen.
    static std::vector<SceneObject*> Sort(std::vector<SceneObject*> objects);

private:
    struct Step {
        Renderer* renderer;
        bool afterChildren;
    };
    class Lists;
    static const Lists& Current();
    static const std::vector<Step>& Steps();
    static void MarkChanged();  // a layer or an order
    friend class Drawing;
    friend class Renderer;
    friend class SortingGroup;
};
