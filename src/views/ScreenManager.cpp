/*
 * Changes screens in two steps: the old one hides, and the end of that transition makes the next
 * one current and shows it. With no old screen the next shows directly. The next screen already
 * exists while the old one hides, but CurrentScreenName tells the old name until ShowNext.
 */
#include "views/ScreenManager.h"

#include <algorithm>
#include <array>
#include <string_view>

#include "data/AppConfig.h"
#include "engine/scene/Resources.h"
#include "engine/ui/Canvas.h"
#include "views/UIManager.h"

namespace {

constexpr std::array<std::string_view, 2> kDevModeScreens = {"MainRedactorScreen", "LevelRedactorScreen"};

}  // namespace

std::string ScreenManager::CurrentScreenName() const { return currentScreen_ ? TypeName(*currentScreen_) : ""; }

bool ScreenManager::IsRefused(const std::string& name) {
    return !AppConfig::DEV_BUILD && std::ranges::find(kDevModeScreens, name) != kDevModeScreens.end();
}

void ScreenManager::Change(BaseScreen& next, const Transition& hide, float hideDuration, const Transition& show,
                           float showDuration) {
    next.Canvas()->SetLayer(SortingLayer::UI);
    if (currentScreen_) {
        transitionActive_ = true;
        currentScreen_->SetActive(false);
        transitionManager_.Hide(*currentScreen_, hide, hideDuration);
        // The next screen may be destroyed during the hide, so it is held by a reference and
        // checked. The flag is cleared in either case, and before ShowNext, or the listeners of
        // ScreenChanged would still find a change under way.
        hide->OnFinish.Add(nullptr, [this, next = Ref(next), show, showDuration](TransitionBase&) {
            transitionActive_ = false;
            if (next) ShowNext(*next, show, showDuration);
        });
    } else {
        ShowNext(next, show, showDuration);
    }
    Resources::ReleaseUnused();
}

void ScreenManager::ShowNext(BaseScreen& next, const Transition& show, float duration) {
    // Comes before ScreenChanged, so that listeners who ask for the current screen get the new
    // one.
    currentScreen_ = next;
    next.SetActive(true);
    ScreenChanged(CurrentScreenName());
    transitionManager_.Show(next, show, duration);
}

void ScreenManager::ForceChange(BaseScreen& next) {
    next.Canvas()->SetLayer(SortingLayer::UI);
    ShowNext(next, std::make_shared<InstantTransition>(), UIManager::SCREEN_SHOW_DURATION);
    // Also ends the state that CreateScreen leaves behind for a loader screen.
    transitionActive_ = false;
}
