/*
 * Decides which group of each A/B test the player is in and brings the device and the server into
 * agreement. A configuration sets this going: the saved groups are read, the server is asked for
 * its own, and OnParseGroupsReceived merges the two and draws a group where neither has one.
 * GetABGroup doesn't wait for that and answers from what is saved. The groups in memory belong to
 * the player named in groupsOf_, so they are read again when TestedPlayer() has changed.
 * OnSyncWithParse is raised once a merge is done.
 */
#include "data/abtests/ABTestingModel.h"

#include <algorithm>

#include "app/App.h"
#include "app/AppPart.h"
#include "backend/ServerTime.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseDB.h"
#include "data/LocalSaveData.h"
#include "data/config/ParseConfigData.h"
#include "engine/base/Log.h"
#include "engine/base/Store.h"
#include "engine/scene/Clock.h"
#include "foundation/utils/NumberText.h"
#include "foundation/utils/StringUtil.h"

APP_PART(ABTestingModel);

namespace {

constexpr int kDefaultGroup = 1;
constexpr int kFirstLevelsTest = 1;  // for players who have hardly begun

const std::string& TestedPlayer() { return VellCloudHelper::Cloud().playerId; }
// The player's id is part of the key, so players who share a device keep separate groups.
std::string SaveKey() { return "FeatureABTest_" + TestedPlayer() + "_Groups"; }

// Test 1 is open only while the highest finished level is below 2; the other tests have no such
// condition.
bool CheckStartCondition(int testId) { return testId != kFirstLevelsTest || App::SaveData().maxDoneLevel.Value() < 2; }

// "2,1,16,2": test 2 in group 1, test 16 in group 2.
ABTestingModel::Groups ReadGroups(const std::string& text) {
    std::vector<std::string> pieces = StringUtil::Split(text, ",").value_or(std::vector<std::string>());
    // Empty pieces would shift the pairs: "2,1,,16,2" still reads as test 2 in group 1 and test 16
    // in group 2.
    std::erase(pieces, "");
    ABTestingModel::Groups groups;
    // A last piece without a partner is left out, and a pair with an unreadable number is skipped
    // without harm to the others. If a test comes twice, the later group holds.
    for (size_t i = 0; i + 1 < pieces.size(); i += 2) {
        auto id = ParseInt(pieces[i]);
        auto group = ParseInt(pieces[i + 1]);
        if (id && group) groups[static_cast<int>(*id)] = static_cast<int>(*group);
    }
    return groups;
}

ABTestingModel::Groups ToGroups(const std::vector<UserABGroupingModel>& rows) {
    ABTestingModel::Groups groups;
    for (const UserABGroupingModel& row : rows)
        groups[static_cast<int>(row.abTestNum)] = static_cast<int>(row.abTestGroup);
    return groups;
}

}  // namespace

ABTestingModel::ABTestingModel() {
    getUserGroups = [](const Success& success, const Failure& failure) {
        auto take = [success](const std::vector<UserABGroupingModel>& rows) { success(ToGroups(rows)); };
        VellCloudHelper::Cloud().Db().RequestABGroups(nullptr, take, failure);
    };
    addABGroup = [](int testId, int group) {
        VellCloudHelper::Cloud().Db().AddABGroup(nullptr, testId, group, {}, {});
    };
}

// A group set for everyone goes before the player's own, and a test with neither gives 1. The
// player's own group stays saved meanwhile and counts again when the common one is withdrawn.
int ABTestingModel::GetABGroup(int testId) {
    if (!localDataWasFetched_ || groupsOf_ != TestedPlayer()) FetchSavedGroups("On First GetABGroup");
    if (const int* group = groupsForAll_.Find(testId)) return *group;
    const int* group = localSavedGroups_.Find(testId);
    return group ? *group : kDefaultGroup;
}

void ABTestingModel::FetchSavedGroups(const char* occasion) {
    groupsOf_ = TestedPlayer();
    localDataWasFetched_ = true;
    // Without a player there is no key to read. The groups stay empty until an id appears, which
    // then differs from groupsOf_ and makes GetABGroup read again.
    localSavedGroups_ = groupsOf_.empty() ? Groups() : ReadGroups(Store::GetText(SaveKey()));
    LogGroups(occasion);
}

void ABTestingModel::Save() const {
    std::string text;
    for (const auto& [id, group] : localSavedGroups_)
        text += fmt::format("{}{},{}", text.empty() ? "" : ",", id, group);
    // The key is that of the current player and the whole text is replaced, so the groups in
    // memory must have been read for the same player before.
    Store::SetText(SaveKey(), text);
}

void ABTestingModel::SetGroup(int testId, int group) {
    localSavedGroups_[testId] = group;
    Save();
}

void ABTestingModel::LogGroups(const char* occasion) const {
    std::string text;
    for (const auto& [id, group] : localSavedGroups_) text += fmt::format("({}:{}), ", id, group);
    Log::Info("[ABTests] Local groups. {}: {}", occasion, text);
}

void ABTestingModel::OnNoInternetConnection() { FetchSavedGroups("On No InternetConnection"); }

// Empties only the memory. The saved text stays, and the lowered flag makes the next GetABGroup
// read it again.
void ABTestingModel::ClearCachedGroups() {
    localSavedGroups_.Clear();
    localDataWasFetched_ = false;
}

// The new group shows in GetABGroup only while the configuration sets none for everyone.
void ABTestingModel::SetTestForceGroup(int testId, int group) {
    GetABGroup(testId);  // the others are to stay
    SetGroup(testId, group);
}

void ABTestingModel::ReadConfig() { UpdateFeaturesGroupsData(ParseConfigData::GetABFeatureTestingConfig()); }

void ABTestingModel::UpdateFeaturesGroupsData(const std::optional<ABFeatureTestingConfig>& config) {
    if (!config) return;
    if (ignoreABTestConfig) {
        Log::Info("[ABTests] IgnoreABTestConfig");
        return;
    }
    random_.seed(static_cast<uint32_t>(Clock::UtcNow().TimeOfDay().TotalMilliseconds()));
    featureConfig_ = *config;
    // Cleared first, so that a test which no longer has a common group goes back to the players'
    // own.
    groupsForAll_.Clear();
    for (const ABTestData& test : config->tests)
        if (test.groupForAll > 0) groupsForAll_[test.id] = test.groupForAll;
    FetchSavedGroups("On Config received");
    if (TestedPlayer().empty()) return;  // asked again when there is a player
    Ref<ABTestingModel> self = this;
    // Each request remembers its number and its player. If request 5 starts while 4 is under way,
    // the answer to 4 is dropped, and so is one for a player who has changed since. A failure is
    // only logged, and the saved groups stay in force.
    getUserGroups(
        [self, player = TestedPlayer(), request = ++requests_](const Groups& groups) {
            // An earlier answer doesn't know what a later one has brought, and would have it stored twice.
            if (self && request == self->requests_ && player == TestedPlayer()) self->OnParseGroupsReceived(groups);
        },
        [](const std::string& error) { Log::Info("OnParseGroupsFailed: {}", error); });
}

void ABTestingModel::OnParseGroupsReceived(const Groups& serverGroups) {
    if (groupsOf_ != TestedPlayer() || !localDataWasFetched_) FetchSavedGroups("On Parse groups received");
    // The map is filled anew from the tests that are open now, so groups of closed tests drop out.
    // The old copy serves both to carry groups over and to save only when something changed.
    Groups before = std::exchange(localSavedGroups_, {});
    for (const ABTestData& test : featureConfig_.tests) {
        if (!TestIsAvailable(test)) continue;
        // Has to be in place before Merge, which would otherwise take the test for a new one and
        // draw again.
        if (const int* group = before.Find(test.id)) localSavedGroups_[test.id] = *group;
        Merge(test, serverGroups);
    }
    if (!(localSavedGroups_ == before)) Save();
    LogGroups("After MergeSavedAndServerGrouping");
    OnSyncWithParse();
}

// The server's group wins, even over a different one on the device. A group known only here is
// kept and sent to the server, and a test that neither knows gets a random group, which is sent
// too.
void ABTestingModel::Merge(const ABTestData& test, const Groups& serverGroups) {
    if (const int* group = serverGroups.Find(test.id)) {
        localSavedGroups_[test.id] = *group;
        return;
    }
    if (!localSavedGroups_.Contains(test.id)) {
        // Gives a number from 1 to the count of groups: with 2 groups, a draw of 7 becomes 7 % 2 +
        // 1 = 2. The lower bound of 1 avoids a division by zero when the configuration names no
        // groups.
        int group = static_cast<int>(random_() % static_cast<uint32_t>(std::max(1, test.groups))) + 1;
        localSavedGroups_[test.id] = group;
        Log::Info("[ABTests] CreateNewRandomGroup for id {}, group num: {}", test.id, group);
    }
    addABGroup(test.id, *localSavedGroups_.Find(test.id));
}

bool ABTestingModel::TestIsAvailable(const ABTestData& test) const {
    // All conditions must hold together. The start and end moments themselves still belong to the
    // test, but a new user must have been created after the start, not at it.
    return featureConfig_.enabled && test.ContainsCurrentVersion() && CheckStartCondition(test.id) &&
           (!test.onlyForNewUsers || LocalSaveData::GetCreateTime(TestedPlayer(), Date::Min()) > test.startTime) &&
           test.startTime <= ServerTime::Now() && test.endTime >= ServerTime::Now();
}
