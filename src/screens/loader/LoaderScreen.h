#pragma once

#include <cstddef>

#include "views/UIManager.h"

class LoaderScreenContent;

// Covers the window from one screen to the next: takes the old one down, lets what the next one needs be built, and
// uncovers it when it has shown itself.
class LoaderScreen : public BaseScreen, public ILoaderScreen {
public:
    Ref<LoaderScreenContent> content;
    float hideDelay = 0.15f;  // seconds that the next screen stays covered

    void SetStaticAnimation(int imageIndex) const;  // a picture in place of a tip; -1: any
    void AnimateHide() const;

protected:
    void OnShowBegin() override;
    virtual void OnAnimatedIn() { LoadScreen(); }  // the old screen is gone
    virtual BaseScreen* ChangeScreen() = 0;        // to the next one, behind this
    void LoadScreen();
    void CoverDialogs();
    virtual void OnScreenShown();  // uncovers it after the delay

private:
    Routine UnloadResources();
};

// To a screen, with what its opener has to say about it.
template <class Screen, class Data = std::nullptr_t>
class DataContextLoaderScreen : public DataContextView<Data, LoaderScreen> {
protected:
    BaseScreen* ChangeScreen() override {
        auto* screen = UIManager::ForceChangeToScreen<Screen>();
        if (screen) OnScreenLoaded(*screen);
        return screen;
    }
    virtual void OnScreenLoaded(Screen& /*screen*/) {}
};
