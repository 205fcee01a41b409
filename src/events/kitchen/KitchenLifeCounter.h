#pragma once

#include <string>
#include <vector>

#include "screens/panels/PanelOfView.h"

class AnimationCallback;
class Button;
class Label;

// The rack with the cook's hats, which are the lives of the kitchen. It hides with every other view that comes, and
// shows itself again where it belongs, but stays while a hat comes or goes.
class KitchenLifeCounter : public PanelOfView {
public:
    KitchenLifeCounter() : PanelOfView({"KitchenScreen"}) {}

    std::vector<Ref<AnimationCallback>> lifeImages;  // the hats, from the first on
    Ref<Label> lifeTimer;                            // until they are back, or unlimited no longer
    Ref<SceneObject> timerObject;
    Ref<SceneObject> unlimitedIcon;
    Ref<Button> lifeButton;

    Event<> PanelClickEvent;

    void ShowIfNeeded();
    void SetActiveUnlimited(bool value) const;
    void SetActiveTimer(bool value) const;
    void ShowTries(int count);   // at once
    void LoseTry(int tryCount);  // this hat goes, which also shows where the panel doesn't belong
    void RefreshTries();         // all come back, as soon as the panel shows

protected:
    void OnViewCreated() override;
    void OnViewChanged(const std::string& view) override;
    void OnShowBegin() override;
    void OnDisable() override { busy_ = false; }  // which ends what the hats do

private:
    Routine Lose(size_t hat);
    Routine Refill();
    void BecomeFree();

    bool busy_ = false;
    bool refreshTries_ = false;
};
