#pragma once

#include "views/BaseScreen.h"

// The first screen of the game. A new player comes from here to the first level, everybody else to the map.
class HomeScreen : public BaseScreen {
public:
    Ref<Button> playButton;
    Ref<Button> settingsButton;
    Ref<SceneObject> buttonsContainer;  // stands above the banner

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override { whileOn_.End(); }
    void OnShowEnd() override;
    void OnBackButton() override;

private:
    void UpdateForPaidUser(bool paid);
    Routine Welcome();  // with whatever the player has to be asked
    static void OnPlayClick();
    static void GoToMap();  // or tells what has to be fetched before

    Subscriptions whileOn_;
};
