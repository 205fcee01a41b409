#pragma once

#include <memory>
#include <string>

#include "engine/base/Color.h"

// How texts of one kind look. All of them stand in Fonts/styles.json:
//
//     "title": {
//         "size": 70,
//         "smallest": 24,             what longer texts shrink to
//         "color": "#ffffff",
//         "outline": 0.1,             its thickness, as a fraction of the size
//         "outlineColor": "#7a3f1d",  where the picture below the text has no colour for it (data-edge in its art)
//         "depth": 0.055,             how far the outline goes on downwards, as a fraction of the size
//         "wrap": true                the text may take several lines
//     }
struct LabelStyle {
    float size = 40;
    float smallest = 0;
    Color color;
    float outline = 0;
    Color outlineColor;
    float depth = 0;
    bool wrap = false;

    static std::shared_ptr<LabelStyle> LoadAsset(const std::string& name);
};
