/*
 * Plays the player's way through the privacy policy and the consent to advertisements, and checks
 * what is saved, what the ads may do and what the backend hears. Dialogs are answered as a player
 * would, by a button or a link, with some time passing before and after. The region is written
 * straight into the save data, so no test has to look it up. The last two tests run the whole road
 * as a routine on a screen and see where it waits and when it lets the game go on.
 */
#include "consent/GDPRResolver.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "ads/AdsGame.h"
#include "backend/VellCloudMain.h"
#include "consent/ConsentRoad.h"
#include "data/AppData.h"
#include "data/AppSettings.h"
#include "data/LocalSaveData.h"
#include "engine/ui/Button.h"
#include "foundation/saved/PlayerPrefsHelper.h"
#include "views/UIManager.h"
#include "views/dialogs/NativeDialogPP.h"

using testing::Contains;
using testing::Not;

namespace {

struct ConsentGame : AdsGame {
    ConsentGame() {
        resolver.OnAcceptPP.Add(nullptr, [this] { ++accepted; });
    }
    // Gives the type name of the dialog on top, or an empty string when none is open.
    static std::string TopDialog() {
        const BaseDialog* top = UIManager::DialogManager().TopDialog();
        return top ? TypeName(*top) : "";
    }
    // The first wait lets the dialog finish opening, and the second lets its closing and whatever
    // follows take effect. A dialog must be open, and the first button found in it is the one
    // pressed.
    void PressOk() {
        Pass(0.5);
        UIManager::DialogManager().TopDialog()->Object().GetInChildren<Button>()->Click();
        Pass(0.5);
    }
    // Runs the action behind the second link and then closes the dialog. The pointer is taken
    // beforehand, because the action may open another dialog on top, and that one must stay.
    void FollowSecondLink() {
        Pass(0.5);
        auto* dialog = dynamic_cast<NativeDialogPP*>(UIManager::DialogManager().TopDialog());
        dialog->contextData.linkActions[1]();
        dialog->Close();
        Pass(0.5);
    }
    // Saves the region as already found before the resolver looks, so that its check works with
    // this answer.
    void FindRegion(bool isInside) {
        App::SaveData().wasCheckedForGDPRRegion.SetValue(true);
        App::SaveData().isUserInsideGDPRRegion.SetValue(isInside);
        resolver.CheckForGDPR();
    }

    GDPRResolver& resolver = *App::Models().resolverGDPR;
    int accepted = 0;
};

// A routine needs a component to run on. isOver turns true only when the road has come to its end,
// so a test can tell waiting from finished.
class PolicyScreen : public Component {
public:
    void Begin() { Start(Run()); }
    bool isOver = false;

private:
    Routine Run() {
        co_yield ConsentRoad::Run();
        isOver = true;
    }
};

}  // namespace

TEST(GDPRResolver, AsksAgainWhenThePolicyHasChanged) {
    struct Case {
        const char* configured;
        bool asks;
    };
    // The policy is accepted on 1 March and looked at again on 20 March. Only a date after the
    // acceptance and not after today asks again: the 15th does, the 1st and the 25th don't. Text
    // that is no date, empty or not, never asks.
    for (const Case& each : {Case{"20260315", true}, Case{"20260301", false}, Case{"20260325", false}, Case{"", false},
                             Case{"March", false}}) {
        ConsentGame game;
        Clock::SetDate(Date(2026, 3, 1, 12, 0, 0, 0, DateKind::Utc));
        game.resolver.CheckForPP();
        game.PressOk();
        EXPECT_TRUE(game.resolver.IsPPAccepted());
        Clock::SetDate(Date(2026, 3, 20, 12, 0, 0, 0, DateKind::Utc));
        int changes = 0;
        game.resolver.OnPPChanged.Add(nullptr, [&changes] { ++changes; });
        game.resolver.CheckForPPUpdated(each.configured);
        // The second look at the same date must not announce the change again, so the count stays
        // at 1.
        game.resolver.CheckForPPUpdated(each.configured);
        EXPECT_EQ(changes, each.asks ? 1 : 0) << each.configured;
        EXPECT_EQ(game.resolver.ShowPPUpdated() != nullptr, each.asks) << each.configured;
        if (!each.asks) continue;
        game.PressOk();
        // The new acceptance carries today's date. The 15th now lies before it, so the same
        // configuration no longer asks.
        EXPECT_EQ(App::SaveData().ppAcceptDate.Value(), "20260320");
        game.resolver.CheckForPPUpdated(each.configured);
        EXPECT_FALSE(game.resolver.ShowPPUpdated());
        EXPECT_EQ(game.accepted, 2);
    }
}

TEST(GDPRResolver, NothingIsGrantedThatNobodyHasAnswered) {
    ConsentGame inside;
    inside.FindRegion(true);
    // Until the player inside the region answers, data collection is off, ads aren't personalised,
    // and the backend hears nothing, since there is no answer to report.
    EXPECT_TRUE(inside.resolver.NeedConsentDialog());
    EXPECT_FALSE(App::SaveData().isDataCollectionAllowed.Value());
    EXPECT_FALSE(inside.ads.IsPersonilizedAds());
    EXPECT_TRUE(VellCloudHelper::Cloud().consentLogs.empty());

    ConsentGame outside;
    outside.FindRegion(false);
    EXPECT_FALSE(outside.resolver.NeedConsentDialog());
    // Outside the region no question is needed, and collection is allowed without one.
    EXPECT_TRUE(App::SaveData().isDataCollectionAllowed.Value());
    EXPECT_TRUE(outside.ads.IsPersonilizedAds());
}

TEST(GDPRResolver, TellsTheBackendOfEachChangeOfMind) {
    ConsentGame game;
    game.FindRegion(true);
    // Turns the log into a short text with a plus for each consent and a minus for each refusal,
    // so the order is checked as well.
    auto told = [] {
        std::string states;
        for (const auto& log : VellCloudHelper::Cloud().consentLogs) states += log.state ? '+' : '-';
        return states;
    };
    game.resolver.TryShowConsentDialog();
    game.PressOk();
    EXPECT_EQ(told(), "+");
    game.resolver.TryShowConsentDialog();
    EXPECT_FALSE(UIManager::DialogManager().DialogsShown()) << "asked once";
    // TryShowConsentDialog stays quiet after an answer, but this call asks regardless. Agreeing
    // again changes nothing, so no second entry is written.
    game.resolver.ShowAdsConsentDialog();
    game.PressOk();
    EXPECT_EQ(told(), "+") << "the same answer";
    // The second link of this dialog leads to the consent dialog, and the second link there is the
    // refusal.
    game.resolver.ShowRevokeChangeConsent();
    game.FollowSecondLink();
    EXPECT_EQ(game.TopDialog(), "NativeConsentDialog");
    game.FollowSecondLink();
    EXPECT_EQ(told(), "+-");
    EXPECT_FALSE(game.ads.IsPersonilizedAds());
}

TEST(GDPRResolver, AnAnswerIsKeptAlsoBeforeThereIsAPlayer) {
    ConsentGame game;
    AppSettings::Instance().backendUrl = "http://backend.test/";
    Device::SetNetwork(NetworkReach::None);
    game.resolver.ShowAdsConsentDialog();
    game.PressOk();
    EXPECT_EQ(VellCloudHelper::Cloud().consentLogs.size(), 1u);
    // The backend can't be reached, so the entry must also be in the saved preferences, where it
    // outlasts the running game.
    EXPECT_FALSE(PlayerPrefsHelper::GetStringArray("cloud.ConsentLogs").empty());
}

// A first run without a network: the policy, then the game.
TEST(ConsentRoad, WaitsForThePolicyAndGoesOnWithoutTheRegion) {
    ConsentGame game;
    Device::SetNetwork(NetworkReach::None);
    auto& screen = SceneObject::Create("Screen").Add<PolicyScreen>();
    screen.Begin();
    game.Pass(5);
    EXPECT_EQ(game.TopDialog(), "NativeDialogPP");
    // Closing the dialogs without an answer must not end the road: the policy comes back, and the
    // screen goes on waiting.
    UIManager::DialogManager().CloseAll();
    game.Pass(0.5);
    EXPECT_EQ(game.TopDialog(), "NativeDialogPP") << "there is no way around it";
    EXPECT_FALSE(screen.isOver);
    game.PressOk();
    EXPECT_TRUE(screen.isOver);
    // The road is over although the region is unknown, but the ads hold back until the network
    // returns and the region can be looked up.
    EXPECT_FALSE(game.ads.IsInitialized());
    Device::SetNetwork(NetworkReach::Local);
    game.Pass(2);
    EXPECT_TRUE(game.ads.IsInitialized());
}

TEST(ConsentRoad, AsksForAdvertisementsWhereThatIsNeeded) {
    ConsentGame game;
    App::SaveData().isPPAcepted.SetValue(true);
    game.FindRegion(true);
    auto& screen = SceneObject::Create("Screen").Add<PolicyScreen>();
    screen.Begin();
    game.Pass(1);
    EXPECT_EQ(game.TopDialog(), "NativeConsentDialog");
    EXPECT_FALSE(screen.isOver);
    // While the question is open, the ads must not have been told of a consent.
    EXPECT_THAT(StandIn::TakeAsked("ads"), Not(Contains("consent true")));
    game.FollowSecondLink();
    EXPECT_TRUE(screen.isOver);
    // A refusal is an answer too, so the road ends and the question isn't due again.
    EXPECT_FALSE(game.resolver.NeedConsentDialog());
}
