/*
 * Wires the account buttons to the controllers that do the work. On waking, each button hides its
 * object if its controller can't be had, and subscribes to nothing. The Facebook buttons draw
 * themselves once on waking and again with each OnFBButtonUpdate, reading the state anew each
 * time.
 */
#include "social/accounts/AccountButtons.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseSender.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "foundation/localisation/TextTranslator.h"
#include "social/accounts/AppleSignInController.h"
#include "social/accounts/FbController.h"
#include "social/accounts/FbHelper.h"

COMPONENT(FBConnectButton, Component)
    .Needs("textTranslator", &FBConnectButton::textTranslator)
    .Needs("rewardImage", &FBConnectButton::rewardImage)
    .Field("location", &FBConnectButton::location);
COMPONENT(FBConnectInviteButton, Component)
    .Needs("rewardContent", &FBConnectInviteButton::rewardContent)
    .Needs("communityContent", &FBConnectInviteButton::communityContent)
    .Field("location", &FBConnectInviteButton::location);
COMPONENT(AppleSignInButton, Component).Field("isConnect", &AppleSignInButton::isConnect);

namespace {

// None where nobody can connect.
FbController* Facebook() { return ParseSender::HasBackend() ? App::Controllers().fbController.get() : nullptr; }

}  // namespace

void FBConnectButton::OnWake() {
    // Refresh and the click handler don't check for null themselves; they are subscribed only past
    // this line.
    if (!Facebook()) return Object().SetActive(false);
    Get<Button>()->OnClick.Add(this, [this] { Facebook()->FBConnectDisconnect(location); });
    Facebook()->OnFBButtonUpdate.Add(this, [this] { Refresh(); });
    Refresh();
}

void FBConnectButton::Refresh() {
    // The state names what a click would do next, so STATE_LOGOUT stands for a connected account.
    bool isConnected = Facebook()->GetFBButtonState() == FBButtonState::STATE_LOGOUT;
    textTranslator->SetKey(isConnected ? LocalizationFieldKey::BTN_Logout : LocalizationFieldKey::BTN_Connect);
    textTranslator->ApplyTranslations();
    // Shown only while the reward can still be earned. A player who got it and then logged out
    // sees the plain connect button.
    rewardImage->SetActive(!isConnected && !VellCloudHelper::Cloud().fbRewardGotten);
}

void FBConnectInviteButton::OnWake() {
    if (!Facebook()) return Object().SetActive(false);
    Get<Button>()->OnClick.Add(this, [this] { OnClick(); });
    Facebook()->OnFBButtonUpdate.Add(this, [this] { Refresh(); });
    // The Apple controller may be absent; then the button follows Facebook's event alone.
    if (auto apple = App::Controllers().appleSignInController) apple->OnUpdated.Add(this, [this] { Refresh(); });
    Refresh();
}

void FBConnectInviteButton::Refresh() {
    communityContent->SetActive(Facebook()->IsConnected());
    rewardContent->SetActive(!Facebook()->IsConnected());
}

void FBConnectInviteButton::OnClick() const {
    // Asks for the state at the click instead of keeping it from the last Refresh.
    if (Facebook()->IsConnected())
        FbHelper::OpenCommunity();
    else
        Facebook()->FBConnectDisconnect(location);
}

void AppleSignInButton::OnWake() {
    auto apple = App::Controllers().appleSignInController;
    if (!apple) return Object().SetActive(false);
    // isConnect is read at the click, so one class serves as the connecting and as the
    // disconnecting button.
    Get<Button>()->OnClick.Add(this, [this, apple = Ref(*apple)] {
        if (isConnect)
            apple->Connect();
        else
            apple->Disconnect();
    });
}
