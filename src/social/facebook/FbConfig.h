#pragma once

#include <string>

#include "foundation/pools/SingletonScriptableObject.h"

// Where Facebook answers; empty: nowhere.
class FbConfig : public SingletonScriptableObject<FbConfig> {
public:
    std::string apiPath;  // ends with a slash

    static void Fields(auto& field, auto& config) { field("ApiPath", config.apiPath); }

protected:
    void OnInitialize() override;
};
