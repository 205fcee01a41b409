#pragma once

#include "engine/draw/Renderer.h"
#include "engine/ui/Graphic.h"

// The root of UI objects. One that stands alone fills the main camera's view; its rectangle has the size of the
// scaler's reference picture, fitted to the window. One inside another canvas keeps its own rectangle, and its place in
// the order unless it has its own sorting. A view's canvas is the first component of its object, so that the others
// wake with sizes that hold.
class Canvas : public SortingGroup {
public:
    bool ofWorld = false;  // standing alone, it keeps its own place and size, too: for texts on the board

    bool IsCanvas() const override { return true; }
    bool IsRoot() const;
    Canvas& Root();
    float UnitScale() const;  // world units in a unit of the canvas

    static void UpdateAll();  // sizes and layouts of everything, now

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void Fit();
    static void Step();
    static const bool kSteps;
};

// Fits the canvas of the same object to the window: at match 0 its width is the reference width, at 1 its height is the
// reference height, between them something of both. A window narrower than `narrowest` is fitted by its width.
class CanvasScaler : public Component {
public:
    Vec2 reference{1920, 1080};
    float match = 1;
    float narrowest = 4.f / 3;  // width by height

    Vec2 CanvasSize() const;
};

// Rules everything of the canvas below it; groups inside each other multiply their alpha.
class CanvasGroup : public Component, public GraphicStyle {
public:
    float alpha = 1;
    bool interactable = true;   // off: buttons and the like below it don't react
    bool blocksTouches = true;  // off: touches go through to what lies behind
    bool ignoresParents = false;

    Color Tint() const override { return {1, 1, 1, alpha}; }
    bool HidesOuterStyles() const override { return ignoresParents; }

    // What all groups from the object upwards say together.
    static bool Interactable(const SceneObject& object);
    static bool BlocksTouches(const SceneObject& object);
};
