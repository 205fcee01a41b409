/*
 * Ties showing and hiding to the object's activation. Show activates it, which makes OnEnable
 * subscribe and fade in; Hide fades out and deactivates it only at the end, which drops the
 * subscriptions.
 */
#include "screens/level/PausePanel.h"

#include "app/App.h"
#include "app/SwipeListener.h"
#include "effects/view/LocationBackground.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "rules/level/Location.h"
#include "views/animated/AnimationCallback.h"

COMPONENT(PausePanel, Component)
    .Needs("closeButton", &PausePanel::closeButton)
    .Needs("homeButton", &PausePanel::homeButton)
    .Needs("animationCallback", &PausePanel::animationCallback)
    .Method("Toggle", &PausePanel::Toggle);

void PausePanel::OnEnable() {
    auto hide = [this] { Hide(); };
    subscriptions_ += closeButton->OnClick.Add(this, hide);
    subscriptions_ += homeButton->OnClick.Add(this, [this] { Quit(); });
    subscriptions_ += LocationBackground::OnBackgroundClick.Add(this, hide);
    subscriptions_ += SwipeListener::FieldActionEvent.Add(this, hide);
    animationCallback->PlayFadeIn({});
}

void PausePanel::Show() {
    if (isShowed_) return;
    isShowed_ = true;
    Object().SetActive(true);
}

// While the fade runs isShowed_ stays true, so Show, Hide and Toggle all do nothing until it ends.
// The flags are cleared before the object goes off, ready for the next Show.
void PausePanel::Hide() {
    if (!isShowed_ || isHiding_) return;
    isHiding_ = true;
    animationCallback->PlayFadeOut([this] {
        isHiding_ = false;
        isShowed_ = false;
        Object().SetActive(false);
    });
}

void PausePanel::Toggle() {
    if (isShowed_)
        Hide();
    else
        Show();
}

// A tap on the home button while the panel fades out is ignored.
void PausePanel::Quit() {
    Location* level = App::Location();
    if (level && !isHiding_) level->ShowQuit();
}
