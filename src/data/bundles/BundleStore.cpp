/*
 * Brings bundles from the server or the game's own files into folders that Resources searches.
 * Open reads the list, mounts what is already unpacked and deletes the rest. Download queues an
 * answer at its bundle, and the first in the queue starts Fetch; the archive then goes through
 * UnpackLater, which checks and unpacks it in the background, to Finish, which mounts the folder
 * and gives out the answers. Callbacks that come later carry the bundle's name and look it up
 * again, because Open may replace the list, and with it every pointer, in the meantime.
 */
#include "data/bundles/BundleStore.h"

#include <algorithm>
#include <filesystem>
#include <set>
#include <utility>
#include <vector>

#include "data/bundles/BundlesDataScriptableObject.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/draw/Picture.h"
#include "engine/net/Http.h"
#include "engine/scene/Background.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Resources.h"
#include "foundation/utils/Archive.h"

namespace fs = std::filesystem;

namespace {

struct Bundle {
    std::string name;
    std::string file;  // on the server; its name changes with what it holds
    int64_t size = 0;
    std::string sha256;
    std::vector<std::string> assets;

    // True while the folder is a root of Resources. Only Mount and Unmount change it, so the two
    // can't drift apart.
    bool isThere = false;
    int request = 0;
    bool isFetched = false;  // what is left is to unpack it
    // Not empty while a fetch is under way: the first entry starts it, later ones share its
    // result.
    std::vector<BundleStore::Answer> waiting;

    // Drops the last extension: a file "ep1_ab.zip" gives the folder "ep1_ab". Changed content has
    // another file name and so another folder, and the old one is no longer listed.
    std::string Folder() const { return FolderOfAll() + fs::path(file).stem().string(); }
    static std::string FolderOfAll() { return Files::CachesFolder() + "/bundles/"; }

    // Just these come from bundles.json; the other members are the state of this run.
    static void Fields(auto& field, auto& bundle) {
        field("name", bundle.name);
        field("file", bundle.file);
        field("size", bundle.size);
        field("sha256", bundle.sha256);
        field("assets", bundle.assets);
    }
};
std::vector<Bundle> allBundles;

void Mount(Bundle& bundle) {
    // The exchange lets Mount be called twice without adding the root twice.
    if (!std::exchange(bundle.isThere, true)) Resources::AddRoot(bundle.Folder());
}

void Unmount(Bundle& bundle) {
    if (std::exchange(bundle.isThere, false)) Resources::RemoveRoot(bundle.Folder());
}

// The roots must go before the list is cleared, as Unmount gets the folder from the bundle.
const bool kBundlesReset = FrameLoop::OnReset([] {
    std::ranges::for_each(allBundles, &Unmount);
    allBundles.clear();
});

// The first bundle that has the address wins. The pointer leads into allBundles and holds only
// until the list is read anew.
Bundle* FindBundle(const std::string& address) {
    auto found = std::ranges::find_if(allBundles, [&](const Bundle& bundle) {
        return bundle.name == address || std::ranges::find(bundle.assets, address) != bundle.assets.end();
    });
    return found == allBundles.end() ? nullptr : &*found;
}

// None once the list was read anew without it.
Bundle* BundleNamed(const std::string& name) {
    auto found = std::ranges::find(allBundles, name, &Bundle::name);
    return found == allBundles.end() ? nullptr : &*found;
}

// Tries the address as a picture and as a text file; what loads as neither counts as missing.
bool IsBuiltIn(const std::string& address) {
    return Resources::TryLoad<Picture>(address) || Resources::TryLoad<TextFile>(address);
}

// Their names are free at once.
void Delete(std::vector<std::string> paths) {
    std::error_code ignored;
    for (std::string& path : paths) {
        // A rename is quick however much the folder holds, while removing it takes time and is
        // left to the background. If the game ends before that, the ".old" folder isn't listed,
        // and the next Open deletes it.
        fs::rename(path, path + ".old", ignored);
        path += ".old";
    }
    Background::Run([paths = std::move(paths)] {
        std::error_code fault;
        for (const std::string& path : paths) fs::remove_all(path, fault);
    });
}

// Takes whatever in the folder isn't a listed bundle's own folder, so archives left by a broken
// download go too. The paths are gathered first, because renaming entries would disturb the
// running iteration.
void DeleteUnlisted() {
    std::set<std::string> listed;
    for (const Bundle& bundle : allBundles) listed.insert(bundle.Folder());
    std::vector<std::string> unlisted;
    std::error_code ignored;
    for (const auto& entry : fs::directory_iterator(Bundle::FolderOfAll(), ignored))
        if (!listed.contains(entry.path())) unlisted.push_back(entry.path());
    if (!unlisted.empty()) Delete(std::move(unlisted));
}

// Answers what went wrong.
std::string CheckAndUnpack(const std::string& archive, const std::string& sha256, const std::string& folder) {
    // Stays empty on success. The hash is taken of the whole archive before any of it is unpacked.
    std::string error;
    std::optional<std::string> content = Files::Read(archive, &error);
    if (content && Sha256(*content) != sha256)
        error = "it isn't what the game expects";
    else if (content)
        Unpack(*content, folder, error);
    return error;
}

void Finish(const std::string& name, const std::string& error) {
    Bundle* bundle = BundleNamed(name);
    if (!bundle) return;
    bundle->isFetched = false;
    if (error.empty())
        Mount(*bundle);
    else
        Log::Error("The bundle {} isn't there: {}", name, error);
    // The queue is emptied before the answers run, so one that calls Download again after a
    // failure starts a new fetch and doesn't change the list being walked.
    for (const BundleStore::Answer& answer : std::exchange(bundle->waiting, {})) answer(error.empty());
}

// Beside the game.
void UnpackLater(const Bundle& bundle, const std::string& archive, bool isTemporary) {
    // Works on copies, since the bundle itself may be gone before the background gets to it.
    auto unpack = [archive, isTemporary, sha256 = bundle.sha256, folder = bundle.Folder()] {
        std::string fault = CheckAndUnpack(archive, sha256, folder);
        std::error_code ignored;
        // A downloaded archive goes whether or not it could be unpacked; one delivered with the
        // game stays.
        if (isTemporary) fs::remove(archive, ignored);
        return fault;
    };
    Background::Run(unpack, [name = bundle.name](const std::string& fault) { Finish(name, fault); });
}

void Fetch(Bundle& bundle) {
    std::error_code ignored;
    fs::create_directories(Bundle::FolderOfAll(), ignored);
    if (auto own = Resources::FilePath("Bundles/" + bundle.file)) return UnpackLater(bundle, *own, false);
    const std::string archive = bundle.Folder() + ".bundle";
    HttpRequest request{.url = BundlesDataScriptableObject::Instance().UrlOf(bundle.file),
                        .timeout = 0,
                        .file = archive,
                        .mostBytes = bundle.size};
    bundle.request = Http::Send(request, [archive, name = bundle.name](const HttpResponse& response) {
        if (!response.IsOk())
            return Finish(name, response.error.empty() ? "status " + std::to_string(response.status) : response.error);
        Bundle* fetched = BundleNamed(name);
        if (!fetched) return;
        // From here Progress gives 1, though the bundle is mounted only in Finish.
        fetched->isFetched = true;
        UnpackLater(*fetched, archive, true);
    });
}

}  // namespace

void BundleStore::Open() {
    std::ranges::for_each(allBundles, &Unmount);
    allBundles.clear();
    std::string error;
    // Without the file the list is empty, and DeleteUnlisted below then removes all unpacked
    // bundles.
    if (!ReadJson(Resources::ReadFile("bundles.json").value_or("[]"), allBundles, &error))
        Log::Error("bundles.json: {}", error);
    for (Bundle& bundle : allBundles)
        if (Files::Exists(bundle.Folder())) Mount(bundle);
    DeleteUnlisted();
}

std::optional<int64_t> BundleStore::DownloadSize(const std::string& address) {
    // For an asset this is the size of its whole bundle, since that is what gets downloaded.
    if (const Bundle* bundle = FindBundle(address)) return bundle->isThere ? 0 : bundle->size;
    if (IsBuiltIn(address)) return 0;
    return {};
}

void BundleStore::Download(const std::string& address, Answer answer) {
    Bundle* bundle = FindBundle(address);
    // A bundle found here is a mounted one, so the pointer alone means yes, and IsBuiltIn is asked
    // only about addresses without a bundle. The answer is known already but still posted, so that
    // callers can rely on its coming later.
    if (!bundle || bundle->isThere)
        return Answers::Post([answer = std::move(answer), isThere = bundle || IsBuiltIn(address)] { answer(isThere); });
    bundle->waiting.push_back(std::move(answer));
    if (bundle->waiting.size() == 1) Fetch(*bundle);
}

float BundleStore::Progress(const std::string& address) {
    const Bundle* bundle = FindBundle(address);
    if (!bundle || bundle->isThere || bundle->isFetched) return 1;
    return Http::Progress(bundle->request);
}

void BundleStore::Clear() {
    std::vector<std::string> folders;
    for (Bundle& bundle : allBundles) {
        if (bundle.isThere) folders.push_back(bundle.Folder());
        // The root is removed before Delete renames the folder. The bundle stays in the list, so
        // it can be downloaded again.
        Unmount(bundle);
    }
    Delete(std::move(folders));
}
