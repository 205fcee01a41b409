/*
 * Runs the change from one screen to the next behind a cover. Once the content reports that it
 * covers the window, the dialogs and the old screen are taken down, unused resources are released
 * a frame later, and ChangeScreen brings up the next screen. That screen's show-end event starts
 * the hide delay, after which the content animates out and the loader hides itself. Each step is
 * started by the end of the one before, so an override of OnAnimatedIn has to reach LoadScreen
 * sooner or later.
 */
#include "screens/loader/LoaderScreen.h"

#include "data/AppSoundsConfig.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Resources.h"
#include "engine/ui/Canvas.h"
#include "foundation/pools/DelayedCalls.h"
#include "foundation/sound/TableSounds.h"
#include "screens/loader/LoaderScreenContent.h"

COMPONENT(LoaderScreen, BaseView).Needs("content", &LoaderScreen::content).Field("hideDelay", &LoaderScreen::hideDelay);

namespace {

constexpr int kAboveAllDialogs = 32766;

}  // namespace

void LoaderScreen::SetStaticAnimation(int imageIndex) const { content->SetStaticAnimation(imageIndex); }

void LoaderScreen::CoverDialogs() {
    Canvas()->SetLayer(SortingLayer::UIEffects);
    Canvas()->SetOrder(kAboveAllDialogs);
}

void LoaderScreen::OnShowBegin() {
    CoverDialogs();
    content->OnAnimatedIn.Add(this, [this] { Start(UnloadResources()); });
    content->OnAnimatedOut.Add(this, [this] {
        HideBegin();
        HideEnd();
    });
    content->OnHideDelayChanged.Add(this, [this](float seconds) { hideDelay = seconds; });
    PlaySound(&UISounds::loading);
}

Routine LoaderScreen::UnloadResources() {
    UIManager::DialogManager().CloseAll();
    if (BaseScreen* before = UIManager::ScreenManager().CurrentScreen()) {
        before->HideBegin();
        before->HideEnd();
    }
    co_yield NextFrame{};
    Resources::ReleaseUnused();
    OnAnimatedIn();
}

void LoaderScreen::LoadScreen() {
    BaseScreen* screen = ChangeScreen();
    // Without a next screen no show-end event would come, and the cover would stay up.
    if (!screen) return AnimateHide();
    screen->OnShowEndEvent.Add(this, [this](BaseView&) { OnScreenShown(); });
}

void LoaderScreen::OnScreenShown() {
    if (hideDelay <= 0) return AnimateHide();
    DelayedCalls::AddDelayedAction(this, [this] { AnimateHide(); }, hideDelay);
}

void LoaderScreen::AnimateHide() const {
    PlaySound(&UISounds::loadingEnd);
    content->AnimateHide();
}
