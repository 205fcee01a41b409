#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/animation/EasedKeys.h"

enum class ClipWrap { Once, Loop };

// A number of something in the tree, over the time of a clip.
struct ClipTrack {
    std::string target;  // "Body/Icon:position.x", "Lid:Sprite.alpha"; a path from the player's object, which is empty
                         // for itself
    EasedKeys keys;
};

// A field that takes texts, such as a picture: it jumps from one to the next.
struct ClipTexts {
    struct Key {
        float time;
        std::string text;
    };
    std::string target;
    std::vector<Key> keys;
};

// Calls a method of the player's object: see SceneObject::Send.
struct ClipEvent {
    float time;
    std::string method;
    std::string argument;
};

// A short piece of movement for an object and what is below it, as an XML file under assets/:
//
//     <Clip loop="true" length="1.5">
//         <Track of="Lid:angles" keys="0 0; 0.3 -70 OutBack; 1 0"/>
//         <Track of="Glow:Sprite.alpha" keys="0 0; 0.2 1"/>
//         <Track of="Icon:Image.picture" keys="0 UI/Star; 0.5 UI/StarFull"/>
//         <Event time="0.4" call="OnAnimationExplode" with="big"/>
//     </Clip>
//
// Of an object: position, at (of a rectangle), scale, angles and size, written as in templates or as one number
// ("scale.x"), and active (0 or 1). Of a component: its numbers, enabled, and every field. A clip is as long as its
// last key or event unless it says otherwise.
class Clip {
public:
    std::string name;  // the last part of its path
    float length = 0;  // seconds
    ClipWrap wrap = ClipWrap::Once;
    std::vector<ClipTrack> tracks;
    std::vector<ClipTexts> texts;
    std::vector<ClipEvent> events;  // in order of time

    static std::shared_ptr<Clip> LoadAsset(const std::string& path);
    static std::shared_ptr<Clip> Parse(const std::string& path, const std::string& xml);
};

using ClipPtr = std::shared_ptr<const Clip>;
