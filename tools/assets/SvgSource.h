#pragma once

#include <array>
#include <string>

#include "Files.h"

// A picture's source, and what its root element says about it besides the drawing:
//   data-page="Board"                  the pages that it is packed on; else its first folder. "own": a page for itself.
//                                      Pages are loaded when something on them is shown: what isn't seen together
//                                      belongs into folders of their own
//   data-pixels="2"                    pixels per unit, 1 without it
//   data-pivot="0.5 0"                 a fraction of the size, from the lower left; the middle without it
//   data-slice="left top right bottom" what a nine-slice image doesn't stretch, in units
//   data-repeat="true"                 the sides between are repeated instead, and the middle is left out: for edges
//                                      with a pattern
//   data-edge="#5a2b12"                what outlines of texts that lie on it look like
//   data-pressed="UI/ButtonDown"       the picture in its place on a button that is pressed
//   data-off="UI/ButtonOff"            and on one that can't be used
//
// Shared parts: <!--use shared/gem.svg tone=#f2304a--> is replaced by that file of art/, in which every $tone becomes
// #f2304a. Values have no spaces. Files in art/shared are no pictures themselves.
struct SvgSource {
    std::string name;  // "Elements/Simple0"
    std::string text;  // with its shared parts in place
    float width = 0;
    float height = 0;
    float pixelsPerUnit = 1;
    std::string page;
    std::array<float, 2> pivot{0.5f, 0.5f};
    std::array<float, 4> slice{};  // left, top, right, bottom
    bool repeat = false;
    std::string edge;
    std::string pressed;
    std::string off;

    bool HasSlice() const { return slice != std::array<float, 4>{}; }

    // The name is that of the file below `folder`; shared parts come from `art`.
    static SvgSource Read(const fs::path& folder, const fs::path& file, const fs::path& art);
};
