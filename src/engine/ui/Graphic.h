#pragma once

#include "engine/draw/Renderer.h"
#include "engine/ui/GraphicStyle.h"

// Something seen in the rectangle of a UI object: images and texts. Catches touches, also when fully transparent,
// unless told not to.
class Graphic : public Renderer {
public:
    Color color;
    bool touchable = true;

    Graphic();
    ~Graphic() override;
    static const std::vector<Graphic*>& All();  // those that are off, too, in no order

    bool OfCanvas() const override { return true; }
    Rect Bounds() const override;
    // Whether a touch on this point of the world meets it.
    virtual bool Covers(Vec2 world) const;

    // What layouts give it when they can; the height belongs to the width that it has by then.
    virtual float PreferredWidth() const { return 0; }
    virtual float PreferredHeight() const { return 0; }

protected:
    // How it is to be drawn, with all styles above it.
    Color Shown() const { return color * OuterTint(); }
    Matrix ShownPlace() const { return styles_.Warp(Object()); }
    Color OuterTint() const { return styles_.Tint(Object()); }
    ControlState OuterState() const { return styles_.State(Object()); }

private:
    OuterStyles styles_;
    size_t number_;  // in the list of all
};
