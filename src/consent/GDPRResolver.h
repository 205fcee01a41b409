#pragma once

#include <string>

#include "engine/scene/Event.h"
#include "engine/scene/Ref.h"

class NativeConsentDialog;
class NativeDialogPP;
class NativeDialogPPU;

// What the player has agreed to: the privacy policy, which is asked for again when it has changed, and, in the region
// where that needs consent, advertisements that suit the player. The backend knows the region.
class GDPRResolver : public Referable {
public:
    Event<> OnAcceptPP;             // for the first time, or after a change
    Event<> OnPPChanged;            // the player is to be told, where that disturbs no level
    Event<bool> OnGDPRCheckResult;  // false: the region can't be found out now

    bool IsPPAccepted() const;
    bool IsGDPRChecked() const;  // the region is known
    bool IsGDPRUser() const;     // inside the region
    bool WasUserAskedAboutDataCollection() const;
    bool NeedConsentDialog() const;

    void CheckForPP();  // asks unless the policy is accepted
    NativeDialogPP* ShowPPAccept();
    NativeDialogPPU* ShowPPUpdated();  // none unless the policy has changed since it was accepted
    void CheckForPPUpdated(const std::string& ppConfigDate);  // of the policy that holds now, "20210305"

    void CheckForGDPR();  // without a network it goes on trying

    void TryShowConsentDialog();  // unless the player has answered before
    NativeConsentDialog* ShowAdsConsentDialog();
    void ShowRevokeChangeConsent();
    static void GoToPrivacyPolicyPage();

private:
    void AcceptPP();
    void OnRegionFound(bool isInside);
    void OnRegionKnown();
    void ChooseAds(bool personalised);

    bool isPPUpdating_ = false;  // and not accepted yet
    int checkConsentTween_ = 0;
};
