#pragma once

#include <memory>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Matrix.h"
#include "engine/draw/Brush.h"

class TextLayout;
struct Letter;
struct TextStyle;

// A laid-out text as it is painted: shadows, over them outlines, over them letters. Worth keeping while nothing
// changes.
class TextMesh {
public:
    struct Look {
        Color color;  // of letters that have none of their own; its alpha fades everything
        Color outline;
        Color tint;  // colours everything
        Matrix place;
        float pixels = 1;  // of the window, in a unit of the layout

        bool operator==(const Look& o) const;
    };
    void Make(const TextLayout& layout, const TextStyle& style, const Look& look);
    void Draw(Brush& brush) const;

private:
    struct Part {
        std::shared_ptr<const Texture> page;
        std::vector<Vertex> corners;  // of the letters
    };
    struct Layer;
    void Add(const Layer& layer, const TextLayout& layout, const Look& look);
    Part& PartFor(const std::shared_ptr<const Texture>& page, size_t from);

    std::vector<Part> parts_;
};
