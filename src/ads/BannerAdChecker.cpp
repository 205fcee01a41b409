/*
 * Drops the mark of a full-screen promotion when the game resumes; going into pause leaves it
 * alone.
 */
#include "ads/BannerAdChecker.h"

#include "ads/AdsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "engine/scene/ComponentType.h"

COMPONENT(BannerAdChecker, Component);

void BannerAdChecker::OnPause(bool paused) {
    auto ads = App::Controllers().ads;
    if (!paused && ads) ads->isShowingFullscreenAd = false;
}
