#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/Clip.h"

// The states between which an Animator switches, as an XML file under assets/:
//
//     <AnimationStates>
//         <State name="Closed" clip="Animations/Chest/Closed">
//             <To state="Opening" when="Open"/>
//         </State>
//         <State name="Opening" clip="Animations/Chest/Opening" speed="1.5">
//             <To state="Open"/>                                        at the clip's end
//         </State>
//         <State name="Open" clip="Animations/Chest/Glow" loop="true">
//             <To state="Closed" when="!IsFull" after="1" fade="0.2"/>  at the end of a loop
//         </State>
//         <Any> <To state="Hit" when="Hit"/> </Any>                     from every state
//     </AnimationStates>
//
// `when` lists flags and triggers that must be set, or not be set (!). `after` is a share of the clip that must have
// been played; in a loop each turn counts anew. Without either, the clip's end is waited for. `fade` is in seconds. The
// first state is the one to start with, and the first of several possible ways is taken, those of Any before the
// state's own.
class AnimationStates {
public:
    struct Condition {
        std::string name;
        bool set;
    };
    struct Way {
        std::string toName;
        int to = -1;
        std::vector<Condition> when;
        std::optional<float> after;
        float fade = 0;
    };
    struct State {
        std::string name;
        ClipPtr clip;  // may be none
        float speed = 1;
        bool loops = false;
        std::vector<Way> ways;

        float Length() const { return clip ? clip->length : 0; }
    };

    std::string name;  // its path
    std::vector<State> states;
    std::vector<Way> fromAny;

    int Find(std::string_view state) const;  // -1 when there is none
    bool Asks(std::string_view condition) const;

    static std::shared_ptr<AnimationStates> LoadAsset(const std::string& path);
    static std::shared_ptr<AnimationStates> Parse(const std::string& path, const std::string& xml);
};
