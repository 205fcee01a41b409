#pragma once

#include "views/BaseScreen.h"

// The first screen of the game. A new player comes from here to the first level, everybody else to the map.
class HomeScreen : public BaseScreen {
public:
    Ref<Button> playButton;
    Ref<Button> settingsButton;
    Ref<Button> storyButton;            // nobody shows it yet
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
    void ShowDueDialogs() const;
    static void OnPlayClick();
    static void GoToMap();  // or tells what has to be fetched before

    bool isWelcomed_ = false;
    Subscriptions whileOn_;
};
