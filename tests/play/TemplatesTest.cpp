// Every template of the game: its types and fields exist, and each reference that a view needs is given.

#include <gtest/gtest.h>

#include <filesystem>

#include "engine/scene/FrameLoop.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"

TEST(Templates, AreWhole) {
    FrameLoop::ResetAll();
    Resources::AddRoot(ASSETS);
    int count = 0;
    for (const auto& file : std::filesystem::recursive_directory_iterator(ASSETS "/Prefabs")) {
        if (file.path().extension() != ".xml") continue;
        std::string path = std::filesystem::relative(file.path(), ASSETS).replace_extension().generic_string();
        auto prefab = Resources::Load<Template>(path);
        ASSERT_TRUE(prefab) << path;
        for (const std::string& fault : prefab->Check()) ADD_FAILURE() << fault;
        ++count;
    }
    EXPECT_GT(count, 0);
    Resources::RemoveRoot(ASSETS);
    FrameLoop::ResetAll();
}
