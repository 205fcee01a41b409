/*
 * Keeps the promoted games and fills in their two pictures, from cached files and, when those are
 * missing or old, from the server. Set() rebuilds the list and starts Prepare() for each game and
 * picture. Pictures may arrive after that through a callback, so the getters answer with what is
 * there at the moment, and a game can be listed without pictures.
 */
#include "data/config/PromotedGames.h"

#include <algorithm>
#include <utility>

#include "analytics/StatisticController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "data/config/CachedImages.h"
#include "data/config/ServerConfigDataSaver.h"
#include "engine/base/Device.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/scene/Clock.h"

namespace {

constexpr double kRefreshInDays = 7;

// For this kind of screen.
std::string InterstitialOnServer(const std::string& gameName) {
    Vec2 size = Device::Screen().size;
    // A screen of 1536 by 2048 has a ratio of 0.75 and gets "_tablet_portrait"; 1920 by 1080 has
    // 0.56 and gets "_phone_landscape".
    bool isTablet = std::min(size.x, size.y) >= 0.7f * std::max(size.x, size.y);
    return gameName + (isTablet ? "_tablet" : "_phone") + (size.x < size.y ? "_portrait" : "_landscape") + ".jpg";
}

}  // namespace

void PromotedGames::Set(const std::vector<std::string>& names, const std::vector<std::string>& ids,
                        const std::string& url) {
    // The old list is set aside so that a game that stays keeps the pictures it has; its id is
    // taken anew.
    std::vector<PromotedGame> before = std::exchange(games, {});
    for (size_t i = 0; i < names.size(); ++i) {
        auto known = std::ranges::find(before, names[i], &PromotedGame::name);
        games.push_back(known == before.end() ? PromotedGame{.name = names[i]} : *known);
        // With two names and one id the second game gets an empty id: it stays listed, but is
        // neither picked at random nor opened in the store.
        games.back().id = i < ids.size() ? ids[i] : "";
    }
    for (const std::string& name : names)
        for (auto picture : {&PromotedGame::promoImage, &PromotedGame::interstitial}) Prepare(name, picture, url);
}

// The game must already be in the list, as the lookup further down counts on finding it.
void PromotedGames::Prepare(const std::string& gameName, PicturePtr PromotedGame::* picture, const std::string& url) {
    bool isLarge = picture == &PromotedGame::interstitial;
    std::string file = ServerConfigDataSaver::CachedFile("promo_" + gameName + (isLarge ? "_fs.jpg" : ".png"));
    if (file.empty()) return;
    Ref<PromotedGames> self = this;
    auto show = [self, gameName, picture](const PicturePtr& arrived) {
        if (!self || !arrived) return;
        // Searched again by name, since Set() may have moved or dropped the game in the meantime.
        auto game = std::ranges::find(self->games, gameName, &PromotedGame::name);
        if (game != self->games.end()) (*game).*picture = arrived;
    };
    if (!(*std::ranges::find(games, gameName, &PromotedGame::name).*picture)) CachedImages::GetImage(file, show);
    std::string address = url + (isLarge ? InterstitialOnServer(gameName) : gameName + ".png");
    // IsAskedToday() must come last: it notes the address as asked, which is right only when the
    // download really follows.
    if (url.empty() || !CachedImages::NeedsUpdate(file, kRefreshInDays) || IsAskedToday(address)) return;
    CachedImages::DownloadImageAndSave(address, file, kRefreshInDays, show);
}

// It may still be on its way, or the server hasn't got it; each new configuration would ask again.
bool PromotedGames::IsAskedToday(const std::string& url) {
    const Date* asked = asked_.Find(url);
    // A refusal doesn't renew the noted time: asked at 10:00, the address is refused at 20:00 and
    // passes again at 10:00 the next day. The times live in memory only, so a new run may ask at
    // once.
    if (asked && (Clock::UtcNow() - *asked).TotalDays() < 1) return true;
    asked_[url] = Clock::UtcNow();
    return false;
}

// Only one that can be reached.
std::string PromotedGames::GetRandomGameName() const {
    std::vector<std::string> names;
    for (const PromotedGame& game : games)
        if (game.interstitial && !game.id.empty()) names.push_back(game.name);
    return names.empty() ? "" : names[static_cast<size_t>(Random::Range(0, static_cast<int>(names.size())))];
}

PicturePtr PromotedGames::GetPromoImage(const std::string& gameName) const {
    auto game = std::ranges::find(games, gameName, &PromotedGame::name);
    return game == games.end() ? nullptr : game->promoImage;
}

PicturePtr PromotedGames::GetPromoInterstitial(const std::string& gameName) const {
    auto game = std::ranges::find(games, gameName, &PromotedGame::name);
    return game == games.end() ? nullptr : game->interstitial;
}

void PromotedGames::OpenPromoURL(const std::string& gameName) const {
    auto game = std::ranges::find(games, gameName, &PromotedGame::name);
    if (game == games.end() || game->id.empty()) return;
    Log::Info("Show app in store with ID {}", game->id);
    App::Controllers().statisticController->CrossPromoTrackAndOpenStore(game->id);
}
