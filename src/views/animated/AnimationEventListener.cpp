/*
 * Keeps one event for each name and raises it when OnEvent comes with that name. A name that
 * nobody has subscribed to is passed over without adding an entry.
 */
#include "views/animated/AnimationEventListener.h"

#include <utility>

#include "engine/scene/ComponentType.h"

void AnimationEventListener::OnEvent(std::string eventName) {
    auto found = subscribers_.find(eventName);
    if (found != subscribers_.end()) found->second();
}

Subscription AnimationEventListener::Subscribe(const std::string& eventName, std::function<void()> action) {
    return subscribers_[eventName].Add(std::move(action));
}

COMPONENT(AnimationEventListener, Component).Method("OnEvent", &AnimationEventListener::OnEvent);
