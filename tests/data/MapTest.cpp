/*
 * Tests looking up levels in MapData once a hub has been filled from XML: by world and number, as
 * a list for a world, and from one level to the next.
 */
#include "data/MapData.h"

#include <gtest/gtest.h>

#include "board/config/LevelsMapHubData.h"
#include "board/config/LocationData.h"
#include "board/config/XMLParsingHelper.h"

TEST(Map, FindsLevelsByWorldAndNumber) {
    MapData map;
    EXPECT_FALSE(map.GetLocationByNum(WorldType::main, 1)) << "the level file isn't read yet";
    map.hub = std::make_shared<LevelsMapHubData>("Production");
    // Numbers 2 and 3 come in two variants. One with ABT 1 is chosen even if it stands second, as
    // 22 does; without such a one it is the first in the file, 33.
    ASSERT_TRUE(map.hub->InitLevelsFromXML(*XMLParsingHelper::ParseXml(R"(<data>
        <level levelId="10" num="1"/>
        <level levelId="21" num="2">{"ABT":2}</level>
        <level levelId="22" num="2">{"ABT":1}</level>
        <level levelId="33" num="3">{"ABT":3}</level>
        <level levelId="34" num="3">{"ABT":2}</level>
        <level levelId="40" num="4" worldNum="1"/></data>)",
                                                                       "test")));
    auto id = [&](WorldType world, int number) {
        auto level = map.GetLocationByNum(world, number);
        return level ? level->Id() : 0;
    };
    EXPECT_EQ(id(WorldType::main, 1), 10);
    EXPECT_EQ(id(WorldType::main, 2), 22) << "the usual variant";
    EXPECT_EQ(id(WorldType::main, 3), 33) << "there is no usual one";
    EXPECT_EQ(id(WorldType::main, 4), 0) << "it is of another world";
    EXPECT_EQ(id(WorldType::decoration, 4), 40);
    // Both variants of a number count: six levels less the one in the other world.
    EXPECT_EQ(map.GetLocations(WorldType::main).size(), 5u);

    const auto& all = map.hub->GetLocations();
    EXPECT_EQ(map.GetNextLocation(*all[0]), all[1]);
    EXPECT_FALSE(map.GetNextLocation(*all.back()));
    // A location made anew from the first level's data has no next one, though all[0] has.
    EXPECT_FALSE(map.GetNextLocation(LocationData(all[0]->levelData, true)));
}
