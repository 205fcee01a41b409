#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <random>
#include <string>

#include "data/abtests/ABFeatureTestingConfig.h"
#include "engine/base/OrderedMap.h"
#include "engine/scene/Event.h"
#include "engine/scene/Ref.h"

// Which group of each A/B test the player is in. The configuration says which tests run; the groups are drawn here and
// kept on the device and by the backend, whose word counts.
class ABTestingModel : public Referable {
public:
    using Groups = OrderedMap<int, int>;  // by the test's id
    using Success = std::function<void(const Groups&)>;
    using Failure = std::function<void(const std::string& error)>;

    ABTestingModel();

    // The backend. While it doesn't answer, the saved groups hold and no new ones are drawn.
    std::function<void(const Success&, const Failure&)> getUserGroups;
    std::function<void(int testId, int group)> addABGroup;

    bool ignoreABTestConfig = false;  // the game has started without a network: groups stay until the next run
    Event<> OnSyncWithParse;          // the backend's groups have come

    int GetABGroup(int testId);  // 1 for a player without a group
    void ReadConfig();
    void UpdateFeaturesGroupsData(const std::optional<ABFeatureTestingConfig>& config);  // none changes nothing
    void OnNoInternetConnection();
    void ClearCachedGroups();  // the player may be another one from now on
    void SetTestForceGroup(int testId, int group);

private:
    void FetchSavedGroups(const char* occasion);
    void Save() const;
    void SetGroup(int testId, int group);
    void LogGroups(const char* occasion) const;
    void OnParseGroupsReceived(const Groups& serverGroups);
    void Merge(const ABTestData& test, const Groups& serverGroups);
    bool TestIsAvailable(const ABTestData& test) const;

    Groups localSavedGroups_;
    std::string groupsOf_;  // the player whose groups these are
    bool localDataWasFetched_ = false;
    Groups groupsForAll_;
    ABFeatureTestingConfig featureConfig_;
    int requests_ = 0;
    std::mt19937 random_;  // its own: the level's must not be disturbed
};
