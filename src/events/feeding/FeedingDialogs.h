#pragma once

#include "screens/gifts/LevelUpGiftDialog.h"

class Armature;

// The lark before its full bowl. It eats when the player says so; afterwards a tap sees it off.
class FeedingDialog : public BaseDialog {
public:
    Ref<Button> feedButton;
    Ref<Armature> bird;
    Ref<SceneObject> tapToContinue;
    Ref<Button> closeButton;  // on it

protected:
    void OnWake() override;
    void OnShowBegin() override;

private:
    void TapToFeed();
    Routine Eat();
    Routine Leave();
};

class FeedingGiftDialog : public LevelUpGiftDialog {};
