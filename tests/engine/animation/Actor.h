#pragma once

#include <string>

#include "../scene/World.h"
#include "engine/scene/ComponentType.h"

// Something with a number, a text and a method, for clips to move and call.
class Actor : public Component {
public:
    float glow = 0;
    std::string face;
    Diary diary;
    std::function<void()> onCall;
    void Note(const std::string& text) {
        diary.push_back(text);
        if (onCall) onCall();
    }
};
