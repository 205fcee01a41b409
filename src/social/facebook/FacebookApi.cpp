/*
 * Owns the link to the social network and the providers that work through it, starts it once, and
 * on later calls only reports that the player is back.
 */
#include "social/facebook/FacebookApi.h"

#include "engine/base/Log.h"
#include "engine/scene/FrameLoop.h"

namespace {

std::unique_ptr<FacebookApi> instance;

// The variable is there for its initialiser, which registers the reset when the program starts.
const bool kFacebookReset = FrameLoop::OnReset([] { instance.reset(); });

}  // namespace

FacebookApi& FacebookApi::Instance() {
    if (!instance) instance = std::make_unique<FacebookApi>();
    return *instance;
}

void FacebookApi::Initialize() {
    if (IsInitialized()) return ActivateApp();
    network_->Initialize([this] {
        // Comes before the event, so listeners find the visit already reported.
        ActivateApp();
        InitializeEvent();
    });
}

void FacebookApi::ActivateApp() const {
    network_->ActivateApp([](const std::string& link) {
        if (!link.empty()) Log::Info("Facebook deep link url = {}", link);
    });
}
