#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Matrix.h"
#include "engine/draw/Renderer.h"

// Changes how all graphics below it look, not where they are or what colour they have: canvas groups fade them, a pressed
// button squeezes what is on it. A base next to Component.
class GraphicStyle {
public:
    virtual ~GraphicStyle() = default;
    virtual Color Tint() const { return Color::White(); }
    virtual void Warp(Matrix& /*world*/) const {}
    virtual bool HidesOuterStyles() const { return false; }
};

// Something seen in the rectangle of a UI object: images and texts. Catches touches, also when fully transparent, unless
// told not to.
class Graphic : public Renderer {
public:
    Color color;
    bool touchable = true;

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
    Matrix ShownPlace() const;
    Color OuterTint() const;
    float GroupAlpha() const { return OuterTint().a; }

private:
    const std::vector<const GraphicStyle*>& Styles() const;

    mutable std::vector<const GraphicStyle*> styles_;
    mutable uint64_t stylesVersion_ = ~uint64_t{0};
};
