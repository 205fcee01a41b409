#pragma once

#include <string>
#include <utility>

#include "engine/base/OrderedMap.h"
#include "engine/base/TimeSpan.h"
#include "screens/map/BaseEventButton.h"

class Button;
class Label;
class SceneObject;

// The map's way to the decoration event. It is locked for players who haven't come far enough.
class DecorationEventIcon : public BaseEventButton {
public:
    Ref<Label> timer;
    Ref<Button> button;
    Ref<SceneObject> reward;                                  // beside how many chests are full
    OrderedMap<std::string, Ref<SceneObject>> lockedObjects;  // by the names of events
    OrderedMap<std::string, Ref<SceneObject>> animationObjects;

    Event<> PlayClickEvent;

    void Init() override;
    void DeInit() override {}

    const std::string& EventName() const { return eventName_; }
    void SetEventName(std::string name) { eventName_ = std::move(name); }
    void SetLocked(int startLevel);
    void UpdateTimer(TimeSpan rest);
    void SetReward(const std::string& text);

private:
    void Show(bool isOpen, bool withReward, const std::string& text);

    std::string eventName_;
};
