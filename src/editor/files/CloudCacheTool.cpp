/*
 * Looks for a level's text in memory first, then in the local folder, then among the built-in
 * resources, and remembers what it finds under the path. An empty text from a file counts as none
 * and leads on to the next place.
 */
#include "editor/files/CloudCacheTool.h"

#include <map>

#include "editor/files/FileUtils.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Resources.h"

namespace {

std::map<std::string, std::string> levelConfigs;
const bool kForgets = FrameLoop::OnReset([] { levelConfigs.clear(); });

std::string LocalFile(const std::string& path) { return Files::DataFolder() + "/Resources/Levels/" + path; }

std::string BuiltInText(std::string path) {
    // Resources are named without the ending: "/a/1.txt" is loaded as "Levels/a/1".
    for (size_t ending; (ending = path.find(".txt")) != std::string::npos;) path.erase(ending, 4);
    auto file = Resources::TryLoad<TextFile>("Levels" + path);
    return file ? file->text : "";
}

}  // namespace

void CloudCacheTool::SaveData(const std::string& path, const std::string& levelText) {
    std::string error;
    if (!Files::Write(LocalFile(path), levelText, &error))
        Log::Error("Failed local Save LevelConfig for path: {} {}", path, error);
    // Done even after a failed write, so that GetData returns the new text and not an older
    // file's.
    levelConfigs[path] = levelText;
}

std::optional<std::string> CloudCacheTool::GetData(const std::string& path) {
    if (auto known = levelConfigs.find(path); known != levelConfigs.end()) return known->second;
    std::string text = FileUtils::LoadInfo(LocalFile(path));
    if (text.empty()) text = BuiltInText(path);
    if (text.empty()) return {};
    return levelConfigs[path] = text;
}
