/*
 * Keeps the player's answers on the privacy policy and on advertisements in the save data and
 * passes them on to the advertisement controller and the backend. Dialog buttons lead back into
 * AcceptPP and ChooseAds, which store the answer before they tell others. The region lookup runs
 * from CheckForGDPR through OnRegionFound to OnRegionKnown; a region that is already stored skips
 * the middle step.
 */
#include "consent/GDPRResolver.h"

#include "ads/AdsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "backend/ServerTime.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseDB.h"
#include "data/AppConfig.h"
#include "data/LocalSaveData.h"
#include "engine/base/Device.h"
#include "engine/base/Log.h"
#include "foundation/localisation/Language.h"
#include "foundation/pools/DelayedCalls.h"
#include "foundation/utils/Culture.h"
#include "foundation/utils/DateText.h"
#include "views/UIManager.h"
#include "views/dialogs/NativeDialogPP.h"

APP_PART(GDPRResolver);

namespace {

constexpr const char* PP_DATE_FORMAT = "yyyyMMdd";
constexpr float kSecondsBetweenTries = 1;

LocalSaveData& Save() { return App::SaveData(); }

// Hands back null when no dialog was opened, and callers pass that on. The first link leads to the
// policy page in each dialog made here; the second is the caller's, and empty by default.
template <class Dialog>
Dialog* Ask(const char* okKey, std::function<void()> onOk, std::function<void()> onSecondLink = nullptr) {
    auto* dialog = UIManager::OpenDialog<Dialog>();
    if (dialog)
        dialog->Initialize({.okButton = {Language::Translate(okKey), std::move(onOk), true},
                            .linkActions = {&GDPRResolver::GoToPrivacyPolicyPage, std::move(onSecondLink)}});
    return dialog;
}

}  // namespace

bool GDPRResolver::IsPPAccepted() const { return Save().isPPAcepted.Value(); }
bool GDPRResolver::IsGDPRChecked() const { return Save().wasCheckedForGDPRRegion.Value(); }
bool GDPRResolver::IsGDPRUser() const { return Save().isUserInsideGDPRRegion.Value(); }
bool GDPRResolver::WasUserAskedAboutDataCollection() const { return Save().wasUserAskedAboutDataCollection.Value(); }

// An unknown region counts as no need, so it has to be looked up first. Either answer in ChooseAds
// ends the need.
bool GDPRResolver::NeedConsentDialog() const {
    return IsGDPRChecked() && IsGDPRUser() && !WasUserAskedAboutDataCollection();
}

void GDPRResolver::GoToPrivacyPolicyPage() { Device::OpenAddress(AppConfig::PRIVACY_POLICY_URL()); }

void GDPRResolver::CheckForPP() {
    if (!IsPPAccepted()) ShowPPAccept();
}

NativeDialogPP* GDPRResolver::ShowPPAccept() {
    return Ask<NativeDialogPP>("Accept_txt_btn", [this] { AcceptPP(); });
}

NativeDialogPPU* GDPRResolver::ShowPPUpdated() {
    return isPPUpdating_ ? Ask<NativeDialogPPU>("BTN_OK", [this] { AcceptPP(); }) : nullptr;
}

void GDPRResolver::AcceptPP() {
    Save().isPPAcepted.SetValue(true);
    // Server time in the invariant culture, so that CheckForPPUpdated can parse the text whatever
    // the device's language is.
    Save().ppAcceptDate.SetValue(*FormatDate(ServerTime::Now(), PP_DATE_FORMAT, Culture::kInvariant));
    Save().Save();
    isPPUpdating_ = false;
    OnAcceptPP();
}

// Accepted on "20210305" and changed on "20210310", the policy is due again once the server's
// clock has passed the later date. An equal or earlier change, one still to come, or a date that
// can't be parsed does nothing.
void GDPRResolver::CheckForPPUpdated(const std::string& ppConfigDate) {
    auto changed = ParseDate(ppConfigDate, PP_DATE_FORMAT);
    auto accepted = ParseDate(Save().ppAcceptDate.Value(), PP_DATE_FORMAT);
    if (!changed || !accepted || isPPUpdating_) return;
    if (*changed <= *accepted || *changed >= ServerTime::Now()) return;
    // Stays up until AcceptPP, so that further checks don't announce the same change again. It
    // isn't stored: after a restart the dates decide anew.
    isPPUpdating_ = true;
    OnPPChanged();
}

void GDPRResolver::CheckForGDPR() {
    // Drops a retry that still waits, so that a call from outside and the timer don't start two
    // series of tries.
    DelayedCalls::CancelAction(checkConsentTween_);
    if (IsGDPRChecked()) return OnRegionKnown();
    if (Device::NetworkReachable() == NetworkReach::None) {
        // Set before listeners hear the result: one that calls CheckForGDPR at once then cancels
        // this retry instead of adding a second.
        checkConsentTween_ = DelayedCalls::AddDelayedAction(this, [this] { CheckForGDPR(); }, kSecondsBetweenTries);
        OnGDPRCheckResult(false);
        return;
    }
    Log::Info("CheckForGDPR");
    VellCloudHelper::Cloud().Db().CheckForGDPR(
        this, [this](bool isInside) { OnRegionFound(isInside); },
        [this](const std::string& reason) {
            Log::Warning("The player's region isn't known: {}", reason);
            // Nothing is stored and no retry is planned here, so the region stays unknown until
            // the next call.
            OnGDPRCheckResult(false);
        });
}

// Both flags are stored before the outcome goes out, because IsGDPRUser tells something only once
// the region counts as checked.
void GDPRResolver::OnRegionFound(bool isInside) {
    Save().isUserInsideGDPRRegion.SetValue(isInside);
    Save().wasCheckedForGDPRRegion.SetValue(true);
    OnRegionKnown();
}

// Inside the region nothing is granted before the player has answered.
void GDPRResolver::OnRegionKnown() {
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    cloud.isUserInsideGDPRRegion = IsGDPRUser();
    cloud.SaveLocalData();
    if (cloud.IsCloudCreated()) cloud.UpdatePlayer({{"GDPR", IsGDPRUser()}});
    if (!IsGDPRUser()) {
        Save().isDataCollectionAllowed.SetValue(true);
        App::Controllers().ads->GrantConsent();
    }
    OnGDPRCheckResult(true);
}

void GDPRResolver::TryShowConsentDialog() {
    if (!WasUserAskedAboutDataCollection()) ShowAdsConsentDialog();
}

NativeConsentDialog* GDPRResolver::ShowAdsConsentDialog() {
    return Ask<NativeConsentDialog>("Accept_txt_btn", [this] { ChooseAds(true); }, [this] { ChooseAds(false); });
}

void GDPRResolver::ShowRevokeChangeConsent() {
    Ask<NativeDialogPS>("BTN_OK", nullptr, [this] { ShowAdsConsentDialog(); });
}

void GDPRResolver::ChooseAds(bool personalised) {
    // A first answer counts as a change whatever the stored value is. After that, allowing twice
    // sends nothing, while going from allowed to refused does.
    bool isChange = !WasUserAskedAboutDataCollection() || Save().isDataCollectionAllowed.Value() != personalised;
    Save().wasUserAskedAboutDataCollection.SetValue(true);
    Save().isDataCollectionAllowed.SetValue(personalised);
    Save().Save();
    if (isChange) VellCloudHelper::Cloud().Db().SendAdsConsentResult(personalised);
    AdsController& ads = *App::Controllers().ads;
    if (personalised)
        ads.GrantConsent();
    else
        ads.RevokeConsent();
}
