#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

// Hands named events of its object's clips to whoever has subscribed to the name. No template has it yet: clips call
// the methods of components by name.
class AnimationEventListener : public Component {
public:
    void OnEvent(std::string eventName);  // called by clips
    [[nodiscard]] Subscription Subscribe(const std::string& eventName, std::function<void()> action);

private:
    std::map<std::string, Event<>> subscribers_;
};
