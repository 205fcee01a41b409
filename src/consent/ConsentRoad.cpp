/*
 * Leads the player through consent as a routine that waits at each dialog: the policy first, then
 * the region, then the start of advertisements and, where needed, the choice about them. Both
 * routines ask the same GDPRResolver for its stored answers, so whatever was settled earlier is
 * passed over.
 */
#include "consent/ConsentRoad.h"

#include <memory>

#include "ads/AdsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/parse/ParseSender.h"
#include "consent/GDPRResolver.h"
#include "data/AppData.h"
#include "views/UIManager.h"
#include "views/dialogs/GameBlockerDialog.h"
#include "views/dialogs/NativeDialogPP.h"
#include "views/transitions/AlphaTransition.h"

Routine ConsentRoad::Run() {
    GDPRResolver& resolver = *App::Models().resolverGDPR;
    // Only the stored acceptance ends the loop, so a dialog that goes away without it is followed
    // by another.
    while (!resolver.IsPPAccepted()) {
        Ref<NativeDialogPP> question = resolver.ShowPPAccept();
        co_yield Until{[question] { return !question; }};
    }
    if (!resolver.IsGDPRChecked() && ParseSender::HasBackend()) co_yield FindRegion();
    App::Controllers().ads->Initialize();
    if (!resolver.NeedConsentDialog()) co_return;
    Ref<NativeConsentDialog> question = resolver.ShowAdsConsentDialog();
    co_yield Until{[question] { return !question; }};
}

// The game goes on without an answer when there is no network, or when none comes in time.
Routine ConsentRoad::FindRegion() {
    GDPRResolver& resolver = *App::Models().resolverGDPR;
    auto hasAnswer = std::make_shared<bool>(false);
    Subscriptions answer;
    // Subscribed before the check starts, because without a network the result comes inside that
    // call.
    answer += resolver.OnGDPRCheckResult.Add([hasAnswer](bool) { *hasAnswer = true; });
    resolver.CheckForGDPR();
    if (*hasAnswer) co_return;
    Ref<GameBlockerDialog> blocker = UIManager::OpenDialog<GameBlockerDialog, AlphaTransition>();
    if (blocker) blocker->closeCondition = [hasAnswer] { return *hasAnswer; };
    co_yield Until{[blocker] { return !blocker; }};
}
