#pragma once

#include <optional>

#include "engine/base/TimeSpan.h"
#include "foundation/types/GameEventType.h"
#include "screens/map/BaseEventButton.h"

class Button;
class Image;
class Label;
class SceneObject;

// The map's button of an event, with the time that is left. It is there while the event runs for the player.
class TimedEventButton : public BaseEventButton {
public:
    Ref<Label> timeText;
    Ref<Button> button;

    void Init() override;
    void DeInit() override { subscriptions_.End(); }

protected:
    void OnFrame() override { RefreshState(); }
    virtual std::optional<TimeSpan> TimeLeft() const = 0;  // none: it doesn't run
    virtual void Open() = 0;
    void RefreshState();

private:
    Subscriptions subscriptions_;
};

class LevelUpEventButton : public TimedEventButton {
protected:
    std::optional<TimeSpan> TimeLeft() const override;
    void Open() override;
};

class IceSculptureEventButton : public TimedEventButton {
protected:
    std::optional<TimeSpan> TimeLeft() const override;
    void Open() override;
};

class StorySaleEventButton : public TimedEventButton {
public:
    Ref<Image> icon;  // one of the sale's own pictures

protected:
    std::optional<TimeSpan> TimeLeft() const override;
    void Open() override;
};

// Shows its sign while an event runs.
class RunningEventSign : public Component {
public:
    GameEventType eventType = GameEventType::IceSculpture;
    Ref<SceneObject> sign;

protected:
    void OnWake() override { OnFrame(); }
    void OnFrame() override;
};
