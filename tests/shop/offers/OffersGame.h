/*
 * Runs the offers code against a simulated backend and a clock that the test sets. Purchases are
 * kept in a Json array which the server function returns as the history; Remember adds to it and
 * syncs, Configure sets the offers, and At moves the time, runs a few frames and tells which
 * product is on. Restart begins a new run while the purchases and the hour stay.
 */
#pragma once

#include <memory>
#include <string>

#include "data/AppSettings.h"
#include "engine/net/Http.h"
#include "shop/offers/IAPDataController.h"
#include "shop/offers/SpecialOffersData.h"
#include "shop/store/ShopGame.h"

// A player of level 50, and a backend that remembers purchases. Time goes in hours from the first one.
struct OffersGame : ShopGame {
    static inline const Date kBegin{2026, 3, 2, 12, 0, 0, 0, DateKind::Utc};

    OffersGame() {
        Http::SetServer([this](const HttpRequest& request, const Http::Answer& answer) {
            bool isHistory = request.url.find("IAPs") != std::string::npos && request.method == "GET";
            // The text is made when the request comes in, not when the answer goes out, so a
            // purchase added during the delay is missing from it.
            Answers::PostAfter(delay, [answer, text = isHistory ? JsonText({{"results", purchases}}) : "{}"] {
                answer({.status = 200, .text = text});
            });
        });
        Begin();
    }
    // The server function holds this object's pointer, so it must be gone before the object is.
    ~OffersGame() { Http::SetServer({}); }

    void Begin() {
        AppSettings::Instance().backendUrl = "http://backend.test/";
        // The player, the backend and the level are set before Init, so that it finds them in
        // place.
        VellCloudMain::Instance().playerId = "player";
        Win(50);
        offers = App::Controllers().iapDataController;
        offers->Init();
    }
    void Restart() {
        // The hour is taken before the new run starts and put back before Begin, so the offers see
        // time go on.
        Date now = Clock::UtcNow();
        StartAgain();
        Clock::SetDate(now);
        Begin();
    }

    static void Win(int level) { App::SaveData().maxDoneLevel.SetValue(level); }
    // What runs after the frames at that hour; empty for none.
    std::string At(double hour) {
        Clock::SetDate(kBegin + TimeSpan::FromHours(hour));
        for (int i = 0; i < 3; ++i) {
            FrameLoop::Step(0.05);
            offers->Update();
        }
        const auto& offer = offers->ActiveSpecialOffer().offer;
        return offer ? offer->product : "";
    }
    // On another device, or before this run.
    void Remember(const std::string& product, double price, double hour = 0) {
        purchases.push_back(
            {{"product", product}, {"price", price}, {"createdAt", (kBegin + TimeSpan::FromHours(hour)).ToIso()}});
        offers->SyncIAPs();
        // A second is longer than the usual delay of 0.1, so the history has arrived on return. A
        // test that raises the delay has to pass more time itself.
        Pass(1);
    }
    void Configure(const std::string& changes = "{}") {
        Json json =
            *ParseJson(R"({"enabled": true, "offerDuration": 24, "delay": 48, "hoursFromLastBuy": 72, "fromLevel": 20,
            "groups": [{"id": 0, "from": 0, "to": 5, "offers": [{"product": "a"}, {"product": "b"}]},
                       {"id": 1, "from": 5.01, "to": 20, "offers": [{"product": "c"}]}]})");
        // A merge patch replaces arrays whole, so changed groups must be given in full.
        json.merge_patch(*ParseJson(changes));
        auto data = std::make_shared<SpecialOffersData>();
        ASSERT_TRUE(FromJson(json, *data));
        offers->SetSpecialOffers(data);
    }

    Json purchases = Json::array();
    float delay = 0.1f;  // seconds until an answer
    std::shared_ptr<IAPDataController> offers;
};
