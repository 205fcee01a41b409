#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/base/Color.h"
#include "engine/base/Rect.h"

class Texture;  // a page on the graphics card
struct Pixels;

// A picture as the game uses it: a part of an atlas page, loaded by path ("UI/Panel"), or one made from pixels. All
// measures are in units of the reference picture; a page may hold more pixels than that.
class Picture {
public:
    const std::string& Name() const { return name; }

    std::string name;
    std::shared_ptr<const Texture> texture;  // none: plain white
    Vec2 size;                               // the whole picture, transparent border included
    Vec2 pivot{0.5f, 0.5f};                  // as a fraction of the size, from the lower left corner
    Rect part;                               // what the page holds of it, from its lower left corner
    Rect uv;                                 // where: x and y are the upper left corner, as fractions of the page
    // A copy of half the size, drawn where that has pixels enough: a card that skips pixels leaves jagged lines.
    struct Half {
        std::shared_ptr<const Texture> texture;
        Rect uv;
        float pixels = 0;  // 0: there is none
    } half;
    struct Border {
        float left = 0, bottom = 0, right = 0, top = 0;
        bool Any() const { return left > 0 || bottom > 0 || right > 0 || top > 0; }
    } border;              // what a nine-slice image doesn't stretch
    bool repeats = false;  // its sides are repeated between the borders instead of stretched, and its middle is empty

    // What the art says about its use, see SvgSource.h of the asset makers.
    std::optional<Color> edge;               // for outlines of texts that lie on it
    std::shared_ptr<const Picture> pressed;  // in its place on a pressed control; may be missing
    std::shared_ptr<const Picture> off;      // and on one that can't be used

    static std::shared_ptr<Picture> LoadAsset(const std::string& path);
    static std::shared_ptr<Picture> FromPixels(const Pixels& pixels, float pixelsPerUnit = 1);
    // One white unit, for plain areas.
    static std::shared_ptr<Picture> White();
};

using PicturePtr = std::shared_ptr<const Picture>;
