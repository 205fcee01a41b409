/*
 * Checks that the API address comes out the same with and without a last slash, whether the
 * backend's address is the build's own setting or is given to UseBackend.
 */
#include "backend/CloudConfig.h"

#include <gtest/gtest.h>

#include "data/AppSettings.h"
#include "engine/scene/World.h"

TEST(CloudConfig, AddressesMayLackTheirLastSlash) {
    World world;
    std::string& ofBuild = AppSettings::Instance().backendUrl;
    for (const auto& [address, api] : {std::pair{"http://backend.test", "http://backend.test/parse/"},
                                       {"http://backend.test/", "http://backend.test/parse/"},
                                       {"", ""}}) {
        ofBuild = address;
        EXPECT_EQ(CloudConfig::API_URL(), api);
        ofBuild = "";
        CloudConfig::UseBackend(address);
        EXPECT_EQ(CloudConfig::API_URL(), api);
        CloudConfig::UseBackend("");
    }
}
