#pragma once

#include <functional>
#include <optional>

#include "screens/map/BaseEventButton.h"
#include "social/competition/CompetitionConfig.h"

class Button;
class Label;

// The competition among the events on the map, with the time that is left.
class CompetitionEventButton : public BaseEventButton {
public:
    Ref<Button> button;
    Ref<Label> timeText;
    Ref<SceneObject> noInternet;  // the ranking may be an old one

    void Init(const CompetitionConfig::Data* data, std::function<void()> onClick);  // none: no event runs
    void Init() override {}
    void DeInit() override {}

protected:
    void OnFrame() override;

private:
    std::optional<CompetitionConfig::Data> data_;
    Subscriptions click_;
};
