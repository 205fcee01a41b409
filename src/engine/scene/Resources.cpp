/*
 * Loads assets by path and type through a shared cache, and finds files below a list of root
 * folders. LoadAny asks the cache first and runs the type's loader only on a miss. A loader such
 * as TextFile::LoadAsset comes back here through ReadFile, which searches the roots.
 */
#include "engine/scene/Resources.h"

#include <cxxabi.h>

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <map>

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/scene/FrameLoop.h"

namespace {

struct LoadedAssets {
    std::map<std::pair<std::string, std::type_index>, std::shared_ptr<void>> all;
    std::vector<std::string> roots;
};
LoadedAssets& Loaded() {
    static LoadedAssets loaded;
    return loaded;
}

// The demangler allocates its answer with malloc, hence the free, which also accepts the null of a
// failure; the raw type name serves then.
std::string KindOfAsset(std::type_index type) {
    char* readable = abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr);
    std::string name = readable ? readable : type.name();
    std::free(readable);
    return name;
}

// Judges the text alone, by whole parts: "a/../b" is refused though it would end below the root,
// while "a..b" passes.
bool StaysBelowRoot(const std::string& name) {
    std::filesystem::path path(name);
    return path.is_relative() && std::ranges::find(path, "..") == path.end();
}

}  // namespace

std::shared_ptr<void> Resources::LoadAny(std::type_index type, const std::string& path, Loader loader, bool mustExist) {
    auto key = std::make_pair(path, type);
    auto known = Loaded().all.find(key);
    if (known != Loaded().all.end()) return known->second;
    std::shared_ptr<void> asset = path.empty() ? nullptr : loader(path);
    // A miss isn't cached, so the next call runs the loader again, and warns again if the asset
    // must exist.
    if (asset)
        Loaded().all.emplace(std::move(key), asset);
    else if (mustExist)
        Log::Warning("There is no {} at \"{}\".", KindOfAsset(type), path);
    return asset;
}

void Resources::Later(std::function<void()> load) { Answers::Post(std::move(load)); }

void Resources::ReleaseUnused() {
    // Releasing one asset can leave another unused that only it had.
    while (std::erase_if(Loaded().all, [](const auto& asset) { return asset.second.use_count() == 1; }) > 0) {
    }
}

void Resources::AddRoot(const std::string& folder) { Loaded().roots.push_back(folder); }

// Takes out every entry equal to the folder, also when it was added twice.
void Resources::RemoveRoot(const std::string& folder) { std::erase(Loaded().roots, folder); }

std::optional<std::string> Resources::FilePath(const std::string& name) {
    std::vector<std::string> paths = FilePaths(name);
    if (paths.empty()) return {};
    return std::move(paths.front());
}

std::vector<std::string> Resources::FilePaths(const std::string& name) {
    std::vector<std::string> paths;
    if (!StaysBelowRoot(name)) return paths;
    const auto& roots = Loaded().roots;
    // Walks from the root added last: with roots A, then B, both having the file, the answer is
    // B's path, then A's.
    for (auto root = roots.rbegin(); root != roots.rend(); ++root) {
        std::string file = *root + "/" + name;
        if (std::filesystem::is_regular_file(file)) paths.push_back(std::move(file));
    }
    return paths;
}

std::optional<std::string> Resources::ReadFile(const std::string& name) {
    auto path = FilePath(name);
    return path ? Files::Read(*path) : std::nullopt;
}

std::shared_ptr<TextFile> TextFile::LoadAsset(const std::string& path) {
    for (const char* ending : {".txt", ".json", ".xml", ".csv", ".atlas"})
        if (auto text = Resources::ReadFile(path + ending))
            return std::make_shared<TextFile>(TextFile{std::move(*text)});
    return nullptr;
}
