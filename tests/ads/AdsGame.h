/*
 * Gives the tests a known start at noon and undoes the global state afterwards, so that tests
 * don't depend on their order.
 */
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "ads/AdsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "engine/base/Device.h"
#include "engine/base/Store.h"
#include "engine/scene/Clock.h"
#include "engine/scene/StandIn.h"
#include "engine/ui/Stage.h"

// A game with an empty save, a network, and the desktop's own advertisements.
struct AdsGame : Stage {
    AdsGame() {
        Store::Open("");
        // Removes whatever an earlier test saved.
        Store::DeleteAll();
        Device::SetNetwork(NetworkReach::Local);
        Clock::SetDate(Date(2026, 3, 2, 12, 0, 0, 0, DateKind::Utc));
    }
    ~AdsGame() {
        Device::SetNetwork({});
        // Done while the store is still open.
        FrameLoop::ResetAll();
        Store::Close();
    }
    // Runs 20 frames of 0.05 s for a second; adding 0.5 rounds to the nearest frame, so 8.5 s are
    // 170 frames and 0.2 s are 4.
    static void Pass(double seconds) { Frames(static_cast<int>(seconds * 20 + 0.5), 0.05); }

    AdsController& ads = *App::Controllers().ads;
};
