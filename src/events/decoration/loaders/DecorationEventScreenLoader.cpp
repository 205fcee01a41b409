/*
 * Fetches the template of the event's location and changes to that screen, or to the main menu if
 * this fails. After the opening animation FetchScreen waits for ads to end and asks for the asset;
 * success and failure both meet in OnFetched, which keeps the template, or null, for ChangeScreen.
 */
#include "events/decoration/loaders/DecorationEventScreenLoader.h"

#include <utility>

#include "ads/AdsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "data/bundles/AssetsLoader.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "events/decoration/HammerPieces.h"
#include "events/decoration/location/DecorationEventLocationScreen.h"
#include "screens/map/MainMenuScreen.h"

COMPONENT(DecorationEventScreenLoader, LoaderScreen);

void DecorationEventScreenLoader::OnAnimatedIn() {
    HammerPieces::ShowIn(WorldType::decoration);
    Start(FetchScreen());
}

Routine DecorationEventScreenLoader::FetchScreen() {
    const AdsController& ads = *App::Controllers().ads;
    // The fetch, and with it the change of screen, does not begin while an ad covers the game.
    co_yield Until{[&ads] { return !ads.IsInterstitialShown() && !ads.isShowingFullscreenAd; }};
    AssetsLoader::Instance().GetAssetAsync<Template>(
        label_, BaseManager::NameOf<DecorationEventLocationScreen>(),
        [self = Ref(this)](std::shared_ptr<Template> screen) {
            if (self) self->OnFetched(std::move(screen));
        },
        [self = Ref(this)] {
            if (self) self->OnFetched(nullptr);
        });
}

void DecorationEventScreenLoader::OnFetched(std::shared_ptr<Template> screen) {
    screen_ = std::move(screen);
    LoadScreen();
}

BaseScreen* DecorationEventScreenLoader::ChangeScreen() {
    // Null comes from a failed fetch or from a failed change; both lead to the map below, where
    // the hammer pieces are set back to the main world.
    BaseScreen* screen = screen_ ? UIManager::ForceChangeToScreen<DecorationEventLocationScreen>(screen_) : nullptr;
    if (screen) return screen;
    HammerPieces::ShowIn(WorldType::main);
    return UIManager::ForceChangeToScreen<MainMenuScreen>();
}

void DecorationEventScreenLoader::OnScreenShown() {
    isLoading_ = false;
    // On the location the opener uncovers the screen once it is filled. On the map nobody fills
    // anything, so the loader hides itself.
    if (!UIManager::ScreenManager().IsCurrentScreen<DecorationEventLocationScreen>()) AnimateHide();
}
