#pragma once

#include <string>
#include <vector>

#include "engine/base/Date.h"
#include "engine/base/Json.h"

// One test: its players are in groups from 1 on, and features behave as the group says.
struct ABTestData {
    explicit ABTestData(const Json& table);
    bool ContainsCurrentVersion() const;

    std::string name;
    int id;
    int groups;
    bool onlyForNewUsers;              // who were created after its start
    std::vector<int> versionsAndroid;  // of the game, which take part; they hold on every platform
    Date startTime;
    Date endTime;
    int groupForAll;  // above 0: every player's
};

struct ABFeatureTestingConfig {
    ABFeatureTestingConfig() = default;
    explicit ABFeatureTestingConfig(const Json& table);

    bool enabled = false;
    std::vector<ABTestData> tests;
};
