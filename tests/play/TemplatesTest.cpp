// Every template of the game and of its bundles: its types and fields exist, and each reference that a view needs is
// given.

#include <gtest/gtest.h>

#include <filesystem>
#include <string>
#include <vector>

#include "engine/base/Files.h"
#include "engine/base/Folder.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"
#include "foundation/utils/Archive.h"

namespace fs = std::filesystem;

namespace {

// Loads and checks each .xml below the root and returns how many loaded. A template goes by its
// path relative to the root, without extension and with forward slashes: Prefabs/A/B.xml is asked
// for as "Prefabs/A/B". One that fails to load is reported and left out of the count, and the
// search goes on.
int CheckTemplates(const fs::path& root) {
    int count = 0;
    for (const auto& file : fs::recursive_directory_iterator(root)) {
        if (file.path().extension() != ".xml") continue;
        std::string path = fs::relative(file.path(), root).replace_extension().generic_string();
        // The game's own assets also hold other .xml files, so there only Prefabs/ is searched; in
        // an unpacked bundle each .xml has to be a template.
        if (!path.starts_with("Prefabs/") && root == ASSETS) continue;
        auto prefab = Resources::Load<Template>(path);
        if (!prefab) ADD_FAILURE() << path;
        if (!prefab) continue;
        for (const std::string& fault : prefab->Check()) ADD_FAILURE() << fault;
        ++count;
    }
    return count;
}

}  // namespace

TEST(Templates, AreWhole) {
    FrameLoop::ResetAll();
    Folder folder;
    std::vector<std::string> roots{ASSETS};
    for (const auto& archive : fs::directory_iterator(ASSETS "/Bundles")) {
        roots.push_back(folder / archive.path().stem().string());
        std::string error;
        // Unpacking ends before a root is added: a failure leaves the test here, with no root to
        // take back.
        ASSERT_TRUE(Unpack(*Files::Read(archive.path()), roots.back(), error)) << error;
    }
    for (const std::string& root : roots) Resources::AddRoot(root);
    // A root without a single loaded template fails, so an empty or misplaced folder can't pass
    // unnoticed.
    for (const std::string& root : roots) EXPECT_GT(CheckTemplates(root), 0) << root;
    for (const std::string& root : roots) Resources::RemoveRoot(root);
    FrameLoop::ResetAll();
}
