#pragma once

#include <memory>
#include <vector>

#include "engine/base/TimeSpan.h"
#include "events/winstreak/WinStreakSettings.h"
#include "views/BaseDialog.h"

class Label;
class Slider;
class Template;

// The way of the streak: what each win in a row brings, and where the player stands. Whoever opens it decides where its
// buttons lead.
class WinStreakDialog : public BaseDialog {
public:
    Ref<Button> playButton;
    Ref<Button> closeButton;
    Ref<Label> playButtonText;
    Ref<Label> timer;
    Ref<SceneObject> container;  // as wide as the way
    Ref<Slider> progressBar;
    std::shared_ptr<const Template> emptyPoint;   // each with a ProgressPoint
    std::shared_ptr<const Template> rewardPoint;  // whose states have a BoostersReward

    Event<> PlayClickEvent;
    Event<> CloseClickEvent;

    void Initialize(const std::vector<WinStreakSettings::StreakBoosters>& rewardBoosters, int streakLevel,
                    bool showPreLevel);
    void UpdateTimer(TimeSpan time) const;
    void Close() override { CloseWith(CloseClickEvent); }

protected:
    void OnWake() override;
    void OnBackButton() override { Close(); }
};
