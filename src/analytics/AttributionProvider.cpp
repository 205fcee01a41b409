/*
 * Passes events and impressions on to the attribution service and takes the player to a promoted
 * game's store page. TrackAndOpenStore asks for a link, FollowLink resolves it and Leave opens the
 * result. A non-empty openingPromoGameId_ means that a trip is under way; whichever path reaches
 * Leave first ends it.
 */
#include "analytics/AttributionProvider.h"

#include "analytics/Attribution.h"
#include "data/AppConfig.h"
#include "engine/base/Device.h"
#include "engine/net/Http.h"
#include "engine/scene/ComponentType.h"
#include "views/UIManager.h"
#include "views/dialogs/GameBlockerDialog.h"

COMPONENT(AttributionProvider, Component);

namespace {

std::string StoreAddress(const std::string& promoAppId) { return "market://details?id=" + promoAppId; }

}  // namespace

AttributionProvider::AttributionProvider() : attribution_(Attribution::OfThisDevice()) {}
AttributionProvider::~AttributionProvider() = default;

void AttributionProvider::Init() { attribution_->Start(AppConfig::AttributionDevKey(), AppConfig::MarketID()); }

void AttributionProvider::LogEvent(const std::string& key, const OrderedMap<std::string, std::string>& parameters) {
    attribution_->SendEvent(key, parameters);
}

void AttributionProvider::LogImpression(const std::string& promoAppId) {
    attribution_->RecordImpression(promoAppId, CAMPAIGN);
}

void AttributionProvider::OpenStore(const std::string& promoAppId) { Device::OpenAddress(StoreAddress(promoAppId)); }

void AttributionProvider::TrackAndOpenStore(const std::string& promoAppId) {
    openingPromoGameId_ = promoAppId;
    blockerDialog_ = UIManager::OpenDialog<GameBlockerDialog>();
    // If the blocker gives up waiting, the plain store page is opened without the link.
    if (blockerDialog_) blockerDialog_->OnAutoClose.Add(this, [this] { Leave(StoreAddress(openingPromoGameId_)); });
    attribution_->GenerateStoreLink(promoAppId, CAMPAIGN, [self = Ref<AttributionProvider>(this)](const auto& link) {
        if (self) self->FollowLink(link);
    });
    LogImpression(promoAppId);
}

// The service counts who passes by; the store is where its link leads in the end.
void AttributionProvider::FollowLink(const std::string& link) {
    if (!link.starts_with("http")) return Leave(link);
    Http::Send({.url = link}, [self = Ref<AttributionProvider>(this)](const HttpResponse& response) {
        // An answer may come after the trip has ended. The id is empty then, but Leave returns
        // before it uses the address built from it.
        if (self) self->Leave(response.IsOk() ? response.address : StoreAddress(self->openingPromoGameId_));
    });
}

// Once, whatever comes first.
void AttributionProvider::Leave(const std::string& address) {
    if (openingPromoGameId_.empty()) return;
    // Cleared before the dialog closes, so that a Leave set off by the closing would stop at the
    // check above.
    openingPromoGameId_.clear();
    if (blockerDialog_) blockerDialog_->Close();
    Device::OpenAddress(address);
}

// Losing focus and regaining it both remove the blocker, so it doesn't stay over the game when the
// player returns from the store.
void AttributionProvider::OnFocus(bool) {
    if (blockerDialog_) blockerDialog_->Close();
}
