/*
 * Exercises the file helpers in a temporary folder, then the level cache that puts a saved copy
 * before the one among the game's resources.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "editor/files/CloudCacheTool.h"
#include "editor/files/FileUtils.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/Folder.h"
#include "engine/scene/Resources.h"
#include "engine/scene/World.h"

using testing::ElementsAre;

namespace {

TEST(FileUtils, WorksOnWholeFiles) {
    Folder folder;
    const std::string one = folder / "level1.txt", two = folder / "level2.txt";
    FileUtils::SaveInfo(one, "first");
    FileUtils::SaveInfo(two, "second");
    EXPECT_THAT(FileUtils::GetFiles(folder / "", ".txt"), ElementsAre("level1", "level2"));
    // A file copied or moved onto itself must keep its content; "first" has to survive both calls
    // to be read from the second file below.
    FileUtils::Copy(one, one);
    FileUtils::Copy(one, two);
    FileUtils::Move(one, one);
    EXPECT_EQ(FileUtils::LoadInfo(two), "first");
    FileUtils::Move(two, folder / "moved.txt");
    // The file has just been moved away, so deleting it again has to pass quietly.
    FileUtils::Delete(two);
    EXPECT_THAT(FileUtils::GetFiles(folder / "", ".txt"), ElementsAre("level1", "moved"));
    EXPECT_EQ(FileUtils::LoadInfo(two), "");
    // level1.txt is a file, so nothing can be stored below it.
    EXPECT_THROW(FileUtils::SaveInfo(one + "/below", ""), Error);
}

TEST(CloudCacheTool, PrefersWhatWasSavedHere) {
    World world;
    Folder folder;
    Files::SetDataFolder(folder / "data");
    FileUtils::SaveInfo(folder / "assets/Levels/7.json", "the game's");
    Resources::AddRoot(folder / "assets");
    // With nothing saved yet, "/7.txt" is answered from Levels/7.json under the resource root.
    EXPECT_EQ(CloudCacheTool::GetData("/7.txt"), "the game's");
    CloudCacheTool::SaveData("/7.txt", "mine");
    EXPECT_EQ(CloudCacheTool::GetData("/7.txt"), "mine");
    FrameLoop::ResetAll();
    EXPECT_EQ(CloudCacheTool::GetData("/7.txt"), "mine") << "also in the next run";
    EXPECT_FALSE(CloudCacheTool::GetData("/8.txt"));
    // The root and the data folder are global and would otherwise reach into later tests.
    Resources::RemoveRoot(folder / "assets");
    Files::SetDataFolder("");
}

}  // namespace
