/*
 * Tests how the A/B testing model gives players their groups, from the saved text, the backend's
 * answer and the configuration. Tested plays the backend with two callbacks: one answers with
 * server, or fails when isLost is set, and the other notes in sent what the model reports. A test
 * fills the store or server, calls Apply and compares GetABGroup, Saved and sent. Join has to
 * follow StartAgain, because it is what sets the callbacks on the model of the new run.
 */
#include "data/abtests/ABTestingModel.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "backend/VellCloudMain.h"
#include "data/AppConfig.h"
#include "data/SavedGame.h"
#include "data/config/RewardedAdConfigData.h"

using testing::IsEmpty;
using testing::SizeIs;
using testing::UnorderedElementsAre;

namespace {

// A player of a backend that answers at once.
struct Tested : SavedGame {
    Tested() { Join("anna"); }

    void Join(const std::string& player) {
        VellCloudHelper::Cloud().playerId = player;
        model = App::Models().abTesting;
        model->getUserGroups = [this](const auto& success, const auto& failure) {
            if (isLost)
                failure("no way");
            else
                success(server);
        };
        model->addABGroup = [this](int id, int group) { sent.push_back({id, group}); };
    }
    void Apply(const std::string& tests) {
        // Afterwards sent holds what the latest Apply caused, not what came before.
        sent.clear();
        std::string common = R"("name": "", "onlyForNewUsers": false, "versionsAndroid": [5],
                                "startTime": "2024/12/01", "endTime": "2025/01/01")";
        std::string text = tests;
        // Each ... becomes the common fields, which fit the run: it has version 5, and its 20
        // December 2024 lies between the dates. They contain no ... themselves, so the loop ends.
        for (size_t at; (at = text.find("...")) != std::string::npos;) text.replace(at, 3, common);
        model->UpdateFeaturesGroupsData(
            ABFeatureTestingConfig(ParseJson(R"({"enabled": true, "tests": [)" + text + "]}").value()));
    }
    static std::string Saved() { return Store::GetText("FeatureABTest_anna_Groups"); }

    std::shared_ptr<ABTestingModel> model;
    ABTestingModel::Groups server;
    std::vector<std::pair<int, int>> sent;
    bool isLost = false;
};

}  // namespace

TEST(ABTesting, ReadsWhatIsReadable) {
    Tested game;
    // Read in pairs of test and group, with the empty entry dropped: 1,2 then x,3 then 16,2 then a
    // lone 7. The 3 is the group of an unreadable test and not a test itself, and 7 has no group,
    // so both give the default 1.
    Store::SetText("FeatureABTest_anna_Groups", "1,2,x,3,,16,2,7");
    EXPECT_EQ(game.model->GetABGroup(1), 2);
    EXPECT_EQ(game.model->GetABGroup(16), 2);
    EXPECT_EQ(game.model->GetABGroup(3), 1);
    EXPECT_EQ(game.model->GetABGroup(7), 1);
}

TEST(ABTesting, GroupsBelongToAPlayer) {
    Tested game;
    Store::SetText("FeatureABTest_anna_Groups", "2,2");
    // Without a player nothing is read or reported, and anna's groups come back when she does.
    game.Join("");
    EXPECT_EQ(game.model->GetABGroup(2), 1) << "asked before the player is known";
    game.Apply(R"({"id": 2, "groups": 5, ...})");
    EXPECT_THAT(game.sent, IsEmpty());
    game.Join("anna");
    EXPECT_EQ(game.model->GetABGroup(2), 2);
    game.Join("ben");
    EXPECT_EQ(game.model->GetABGroup(2), 1);
}

TEST(ABTesting, DrawsAGroupOnceAndTheBackendsWordCounts) {
    Tested game;
    game.Apply(R"({"id": 2, "groups": 3, ...}, {"id": 4, "groups": 3, ...})");
    int drawn = game.model->GetABGroup(2);
    EXPECT_GE(drawn, 1);
    EXPECT_LE(drawn, 3);
    EXPECT_THAT(game.sent, UnorderedElementsAre(std::pair(2, drawn), std::pair(4, game.model->GetABGroup(4))));

    game.StartAgain(Date(2024, 12, 20, 19, 0, 0));
    game.Join("anna");
    EXPECT_EQ(game.model->GetABGroup(2), drawn);
    // If 3 was drawn this is 4, more than the three groups configured, and the backend's word
    // still has to hold.
    game.server[2] = drawn + 1;
    game.Apply(R"({"id": 2, "groups": 3, ...})");
    EXPECT_EQ(game.model->GetABGroup(2), drawn + 1);
    EXPECT_EQ(Tested::Saved(), "2," + std::to_string(drawn + 1)) << "test 4 has ended";
    EXPECT_THAT(game.sent, IsEmpty());
}

TEST(ABTesting, TwoConfigurationsInARowStoreAGroupOnce) {
    Tested game;
    std::vector<ABTestingModel::Success> answers;
    // Keeps the answers back, so that both requests are open before the first is answered; the
    // second answer then has to find the group that the first one led to.
    game.model->getUserGroups = [&](const auto& success, const auto&) { answers.push_back(success); };
    for (int i = 0; i < 2; ++i) game.Apply(R"({"id": 2, "groups": 3, ...})");
    for (const auto& answer : answers) answer({});
    EXPECT_THAT(game.sent, SizeIs(1));
}

TEST(ABTesting, OnlyAvailableTestsHaveGroups) {
    Tested game;
    game.save->maxDoneLevel.SetValue(2);
    // Anna began the day before the tests start, so 2 isn't for her; 3 wants version 6, 4 starts a
    // day after the clock's 20 December, and 6 isn't configured. 1 falls out although its fields
    // are those of 5.
    game.save->SetCreateTime("anna", Date(2024, 11, 30));
    Store::SetText("FeatureABTest_anna_Groups", "1,2,2,2,3,2,4,2,5,2,6,2");
    game.Apply(R"(
        {"id": 1, "groups": 2, ...},
        {"id": 2, "groups": 2, "name": "", "onlyForNewUsers": true, "versionsAndroid": [5], "startTime": "2024/12/01",
         "endTime": "2025/01/01"},
        {"id": 3, "groups": 2, "name": "", "onlyForNewUsers": false, "versionsAndroid": [6], "startTime": "2024/12/01",
         "endTime": "2025/01/01"},
        {"id": 4, "groups": 2, "name": "", "onlyForNewUsers": false, "versionsAndroid": [5], "startTime": "2024/12/21",
         "endTime": "2025/01/01"},
        {"id": 5, "groups": 2, ...})");
    EXPECT_EQ(Tested::Saved(), "5,2");
}

TEST(ABTesting, WithoutAnAnswerAllStaysAndForcedGroupsHold) {
    Tested game;
    Store::SetText("FeatureABTest_anna_Groups", "2,2,3,2");
    game.isLost = true;
    // The forced 3 beats the saved 2, even beyond the two groups configured, while 0 forces
    // nothing. Test 3 isn't configured, but without an answer its saved group isn't dropped.
    game.Apply(R"({"id": 2, "groups": 2, "groupForAll": 3, ...}, {"id": 4, "groups": 2, "groupForAll": 0, ...})");
    EXPECT_EQ(game.model->GetABGroup(2), 3);
    EXPECT_EQ(game.model->GetABGroup(3), 2);
    EXPECT_EQ(game.model->GetABGroup(4), 1);
    game.model->ignoreABTestConfig = true;
    game.Apply("");
    EXPECT_EQ(game.model->GetABGroup(2), 3);
}

TEST(ABTesting, ChoosesTheRewardOfAVideo) {
    Tested game;
    RewardedAdConfigData ads(ParseJson(R"({"preDefeat": {"startLevel": 12, "count": 3, "reward": 100}})").value());
    EXPECT_EQ(ads.Get(RewardedAd::PreDefeat)->reward, 100);
    // Get looks at the group on each call: test 2 in group 2 turns 100 and 3 into 50 and 2, and
    // group 3 takes the ad away, without ads being made anew.
    game.model->SetTestForceGroup(2, 2);
    EXPECT_EQ(ads.Get(RewardedAd::PreDefeat)->reward, 50);
    EXPECT_EQ(ads.Get(RewardedAd::PreDefeat)->maxCount, 2);
    game.model->SetTestForceGroup(2, 3);
    EXPECT_FALSE(ads.Get(RewardedAd::PreDefeat));
}
