/*
 * Builds the bundles one after another and lists them for the game. Each is laid out in a passing
 * folder, its asset names are read from there and checked against all names so far, then it is
 * packed, hashed and written for the server. The list is written last, so an error on the way
 * leaves bundles.json as it was.
 */
#include "Bundles.h"

#include <algorithm>
#include <cctype>
#include <nlohmann/json.hpp>
#include <set>
#include <stdexcept>

#include "Pictures.h"

using Json = nlohmann::ordered_json;

namespace {

constexpr const char* kFolderOnServer = "BundlesWithLabels";
constexpr unsigned kWholeHash = 32;
constexpr size_t kHashInName = 12;

// Sorted, as a directory is read in no certain order and the list of bundles would change with it.
// A missing folder counts as empty.
std::vector<fs::path> FoldersOf(const fs::path& folder) {
    std::vector<fs::path> folders;
    if (!fs::exists(folder)) return folders;
    for (const fs::directory_entry& entry : fs::directory_iterator(folder))
        if (entry.is_directory()) folders.push_back(entry.path());
    std::sort(folders.begin(), folders.end());
    return folders;
}

// As the game unpacks it.
void Lay(const fs::path& bundle, const fs::path& art, const fs::path& laid, const Cache& cache) {
    Output output(laid);
    MakePictures(bundle / "art", art, output, cache);
    for (const fs::path& file : FilesBelow(bundle / "assets"))
        output.Copy(file, file.lexically_relative(bundle / "assets"));
    // MakeBundles uses the same folder for each bundle, and a run that ended with an error can
    // have left files in it.
    output.RemoveTheRest();
}

// Pictures are named by pictures.json. Other files go by their path without its ending,
// Sounds/Bell.ogg as Sounds/Bell, so two that differ only in the ending get the same name, which
// MakeBundles refuses.
std::vector<std::string> AssetsOf(const fs::path& laid) {
    std::vector<std::string> assets;
    const Json pictures = Json::parse(ReadFile(laid / "pictures.json"));
    for (const auto& [name, picture] : pictures["pictures"].items()) assets.push_back(name);
    for (const fs::path& file : FilesBelow(laid)) {
        const fs::path name = file.lexically_relative(laid);
        if (name != "pictures.json" && *name.begin() != "pages")
            assets.push_back(fs::path(name).replace_extension().generic_string());
    }
    return assets;
}

// The same files make the same archive, whenever and by whomever they were made.
std::string Pack(const fs::path& laid, const Cache& cache) {
    // The recipe holds paths and contents, but not the command below. When that changes, this
    // first line has to change with it, or the cache goes on giving out archives made the old way.
    std::string recipe = "bundle 1\n";
    for (const fs::path& file : FilesBelow(laid))
        recipe += file.lexically_relative(laid).string() + " " + HashOf(ReadFile(file)) + "\n";
    const fs::path made = cache.Get(recipe, [&](const fs::path& folder) {
        // Order, dates, owners and modes are fixed here, and gzip's -n leaves out name and time,
        // since any of them would change the hash of equal content.
        RunCommand("tar -C " + Quoted(laid) +
                   " --format=ustar --sort=name --mtime=@0 --owner=0 --group=0 --numeric-owner --mode=a=rX,u+w -cf - . "
                   "| gzip -9n > " +
                   Quoted(folder / "bundle"));
    });
    return ReadFile(made / "bundle");
}

std::string LowerCase(std::string text) {
    // tolower is undefined for negative values, which a plain char can have.
    for (char& letter : text) letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    return text;
}

}  // namespace

void MakeBundles(const fs::path& repository, Output& output, const fs::path& content, const Cache& cache) {
    Output server(content);
    const fs::path laid = content.string() + ".new";
    // Kept across all types and bundles, as names must differ in the whole game.
    std::set<std::string> taken;
    Json list = Json::array();
    for (const fs::path& type : FoldersOf(repository / "bundles")) {
        for (const fs::path& bundle : FoldersOf(type)) {
            const std::string name = bundle.filename().string();
            Lay(bundle, repository / "art", laid, cache);
            const std::vector<std::string> assets = AssetsOf(laid);
            for (const std::string& asset : assets)
                if (!taken.insert(asset).second || fs::exists(repository / "art" / (asset + ".svg")))
                    throw std::runtime_error(bundle.string() + ": there is another " + asset);
            const std::string packed = Pack(laid, cache);
            fs::remove_all(laid);
            // The list gets all 64 digits and the file name the first 12, so changed content gets
            // a new file name.
            const std::string hash = HashOf(packed, kWholeHash);
            const std::string file = LowerCase(name) + "-" + hash.substr(0, kHashInName) + ".bundle";
            server.Write(fs::path(kFolderOnServer) / type.filename() / file, packed);
            list.push_back(
                {{"name", name}, {"file", file}, {"size", packed.size()}, {"sha256", hash}, {"assets", assets}});
        }
    }
    server.RemoveTheRest();
    output.Write("bundles.json", list.dump());
}
