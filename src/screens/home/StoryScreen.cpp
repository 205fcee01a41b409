/*
 * Tells the story in one coroutine, Tell, which starts once the screen has been shown: the
 * background first, then the buttons, then the pictures one after another. The next button only
 * raises a flag that Tell waits for, until the last picture is over; from then on it leaves by
 * itself. All ways out go through LoadNextScreen.
 */
#include "screens/home/StoryScreen.h"

#include "app/App.h"
#include "data/LocalSaveData.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "screens/loader/LoaderScreens.h"

COMPONENT(StoryScreen, BaseView)
    .Needs("animationBgIn", &StoryScreen::animationBgIn)
    .Needs("animationItems", &StoryScreen::animationItems)
    .Needs("animationSkip", &StoryScreen::animationSkip)
    .Needs("animationNext", &StoryScreen::animationNext)
    .Needs("btnSkip", &StoryScreen::btnSkip)
    .Needs("btnNext", &StoryScreen::btnNext);

namespace {

constexpr float kBetweenPictures = 1;
constexpr float kAfterTheLast = 5;

// Answers how long it moves.
float Appear(ClipPlayer& picture) {
    picture.Object().SetActive(true);
    picture.Play();
    // Without a current clip the answer is 0, so the caller doesn't wait for a motion that isn't
    // there.
    return picture.Current() ? picture.Current()->length : 0;
}

}  // namespace

void StoryScreen::OnWake() {
    AddController(*btnSkip, &LoadNextScreen);
    AddController(*btnNext, [this] { OnNextClick(); });
    for (const auto& hidden : {animationSkip, animationNext}) hidden->Object().SetActive(false);
    for (const auto& picture : animationItems) picture->Object().SetActive(false);
}

void StoryScreen::OnShowEnd() {
    BaseScreen::OnShowEnd();
    Start(Tell());
}

Routine StoryScreen::Tell() {
    co_yield RealSeconds{Appear(*animationBgIn)};
    ShowButtons();
    for (const auto& picture : animationItems) {
        bool isLast = picture == animationItems.back();
        // Cleared for each picture, so that one tap moves on by one picture only.
        showNext_ = false;
        float length = Appear(*picture);
        // A tap ends the wait early. Otherwise a picture with a motion of 2 seconds stays for 3,
        // and the last one goes on after 1, since the closing pause follows it.
        co_yield Until{[this] { return showNext_; }, isLast ? length / 2 : length + kBetweenPictures};
        if (!isLast) picture->Object().SetActive(false);
    }
    animationEnded_ = true;
    if (!showNext_) co_yield RealSeconds{kAfterTheLast};
    LoadNextScreen();
}

void StoryScreen::ShowButtons() const {
    // Skipping is offered only to who has won a level; OnWake has hidden both buttons before.
    if (App::SaveData().maxDoneLevel.Value() > 0) Appear(*animationSkip);
    Appear(*animationNext);
}

void StoryScreen::OnNextClick() {
    showNext_ = true;
    if (animationEnded_) LoadNextScreen();
}

void StoryScreen::LoadNextScreen() { UIManager::ChangeScreen<LevelsMapLoaderScreen>(); }
