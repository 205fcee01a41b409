#pragma once

#include "engine/scene/FieldReader.h"

enum class LayoutAxis { Width, Height };

// How large something wants to be along one axis. What has a flexible part shares what is left over with others like
// it.
struct LayoutWish {
    float min = 0;
    float preferred = 0;
    float flexible = 0;
};

// Rows, columns, grids and objects that fit their content. Once a frame, after everything else and before the drawing:
// who needs places and sizes earlier asks for them.
class Layout {
public:
    static void Update(SceneObject& object);  // it and all below it, now
    static void UpdateAll();

    static LayoutWish Wish(const SceneObject& object, LayoutAxis axis);
};

// What an object asks of layouts, in place of what its images, texts and own layout do. Negative: not said here.
class LayoutItem : public Component {
public:
    Vec2 min{-1, -1};
    Vec2 preferred{-1, -1};
    Vec2 flexible{-1, -1};
    bool ignore = false;  // the layout above doesn't see the object
};

// Something that sets places and sizes. Those of the objects above go first, widths before heights.
class LayoutRule : public Component {
public:
    virtual void Apply(LayoutAxis axis) = 0;
    virtual bool FitsItself() const { return false; }  // and so goes before the others of its object

protected:
    void OnEnable() override;
    void OnDisable() override;
};

// Gives the object the size that its content prefers, unless a layout above rules that.
class FitToContent : public LayoutRule {
public:
    bool width = true;
    bool height = true;
    bool grows = false;  // from the size that it has at first, which it keeps for less content
    Vec2 spare{-1, -1};  // that much smaller than its parent it stays at least; negative: it doesn't mind

    void Apply(LayoutAxis axis) override;
    bool FitsItself() const override { return true; }

protected:
    void OnWake() override { first_ = Place().Size(); }

private:
    Vec2 first_;
};

struct Padding {
    float left = 0, bottom = 0, right = 0, top = 0;
};

template <>
struct FieldReader<Padding> {
    static bool Read(std::string_view text, SceneObject& from, Padding& out);
};

// Places the active children.
class LayoutGroup : public LayoutRule {
public:
    Padding padding;
    Vec2 align{0, 1};  // where children stand in the room that they leave: (0, 1) is the upper left corner

    virtual LayoutWish Wish(LayoutAxis axis) const = 0;
    virtual bool RulesSize(LayoutAxis axis) const = 0;  // of the children

protected:
    float PaddingBefore(LayoutAxis axis) const { return axis == LayoutAxis::Width ? padding.left : padding.top; }
    float PaddingBoth(LayoutAxis axis) const;
    float AlignAlong(LayoutAxis axis) const { return axis == LayoutAxis::Width ? align.x : 1 - align.y; }
    std::vector<SceneObject*>& Placed() const;
    // `start` counts from the left, or from the top.
    static void PlaceChild(SceneObject& child, LayoutAxis axis, float start, float size);

private:
    mutable std::vector<SceneObject*> placed_;
};

// Children side by side, in their order.
class LineLayout : public LayoutGroup {
public:
    float spacing = 0;
    bool ruleWidth = false;  // children get the sizes that they ask for; off: they keep their own
    bool ruleHeight = false;
    bool expandWidth = false;  // children share all room that is left
    bool expandHeight = false;
    bool backwards = false;

    LayoutWish Wish(LayoutAxis axis) const override;
    bool RulesSize(LayoutAxis axis) const override { return axis == LayoutAxis::Width ? ruleWidth : ruleHeight; }
    void Apply(LayoutAxis axis) override;

protected:
    explicit LineLayout(LayoutAxis along) : along_(along) {}

private:
    bool Expands(LayoutAxis axis) const { return axis == LayoutAxis::Width ? expandWidth : expandHeight; }
    LayoutWish ChildWish(const SceneObject& child, LayoutAxis axis) const;
    void ApplyAlong(LayoutAxis axis, float room);
    void ApplyAcross(LayoutAxis axis, float room);

    const LayoutAxis along_;
};

class RowLayout : public LineLayout {
public:
    RowLayout() : LineLayout(LayoutAxis::Width) {}
};

class ColumnLayout : public LineLayout {
public:
    ColumnLayout() : LineLayout(LayoutAxis::Height) {}
};

// Cells of one size, row after row from the upper left.
class GridLayout : public LayoutGroup {
public:
    Vec2 cell{100, 100};
    Vec2 spacing;
    int columns = 0;  // 0: as many as fit into the width
    int rows = 0;     // more than 0: so many rows, filled column after column

    LayoutWish Wish(LayoutAxis axis) const override;
    bool RulesSize(LayoutAxis) const override { return true; }
    void Apply(LayoutAxis axis) override;

private:
    struct Shape {
        int columns;
        int rows;
    };
    Shape ShapeFor(int count) const;
};
