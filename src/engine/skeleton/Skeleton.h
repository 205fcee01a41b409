#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/EasedKeys.h"
#include "engine/base/Color.h"
#include "engine/base/Matrix.h"
#include "engine/draw/Brush.h"

// A place in the parent's space: turned, pushed askew and scaled, then moved. Angles in degrees, counter-clockwise.
struct BonePlace {
    Vec2 position;
    float angle = 0;
    float skew = 0;
    Vec2 scale{1, 1};

    Matrix ToMatrix() const;
};

// What armatures of one name share: bones, what hangs on them, and how they move. Made by SkeletonCatalogue, whose
// header tells the format.
class Skeleton {
public:
    struct Bone {
        std::string name;
        int parent = -1;  // one before it
        BonePlace rest;
    };
    struct Display {
        std::string picture;
        Matrix place;
    };
    struct Slot {
        std::string name;
        int bone = -1;    // none: the armature's origin
        int display = 0;  // -1: nothing is shown
        Color color;
        Blend blend = Blend::Normal;
        std::vector<Display> displays;
    };

    // Changes to the rest place: added to position and angles, multiplied with the scale. Empty lines change nothing.
    struct BoneLine {
        int bone;
        EasedKeys x, y, angle, skew, scaleX, scaleY;
    };
    struct SlotLine {
        struct DisplayKey {
            float time;
            int display;
        };
        int slot;
        std::vector<DisplayKey> displays;
        std::vector<EasedKeys> color;  // red, green, blue, alpha, in place of the slot's own; or none
    };
    struct Event {
        float time;
        std::string name;
    };
    struct Animation {
        std::string name;
        int frames = 0;
        float length = 0;  // seconds
        int count = 0;     // how often it is played unless somebody says otherwise; 0 is endless
        std::vector<BoneLine> bones;
        std::vector<SlotLine> slots;
        std::vector<Event> events;
    };

    std::string name;
    float frameRate = 24;
    std::vector<Bone> bones;
    std::vector<Slot> slots;  // from back to front
    std::vector<Animation> animations;

    const Animation* Find(std::string_view animation) const;
};

using SkeletonPtr = std::shared_ptr<const Skeleton>;
