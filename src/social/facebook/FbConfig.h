#pragma once

#include <string>

#include "foundation/pools/SingletonScriptableObject.h"

// Where Facebook answers; empty: nowhere.
class FbConfig : public SingletonScriptableObject<FbConfig> {
public:
    std::string apiPath;  // ends with a slash

    // Of somebody there. A developer's backend has pictures of its own. Empty: there are none.
    static std::string PictureAddress(const std::string& userId, const std::string& query);

    static void Fields(auto& field, auto& config) { field("ApiPath", config.apiPath); }
};
