/*
 * Reads and writes whole files through system calls and works out where the game's data and caches
 * lie. The data folder is the one that was set or else the desktop's, decided anew at each call,
 * so a change holds from the next call on. ReplaceUnwritableData belongs before LockDataFolder,
 * since the lock lies in the folder that is valid at that time. UnlockDataFolder comes last, as it
 * may remove the copy.
 */
#include "engine/base/Files.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <system_error>
#include <utility>

#include "engine/base/Log.h"

namespace {

constexpr const char* kGameFolder = "larkhaven";
constexpr const char* kCaches = "caches";
constexpr const char* kUnread = " can't be read: ";
constexpr const char* kUnwritten = " can't be written: ";

// The open file that holds the lock; -1 for none, since 0 is a valid descriptor.
int dataFolderLock = -1;

// Only a folder made by ReplaceUnwritableData is noted here, which keeps UnlockDataFolder from
// removing one that was chosen.
std::string passingDataFolder;  // none while the data is kept

void ReleaseLock() {
    // Cleared along with the closing: a second call must not close another file that got the same
    // number since.
    if (dataFolderLock >= 0) close(std::exchange(dataFolderLock, -1));
}

std::string& ChosenDataFolder() {
    static std::string folder;
    return folder;
}

// The desktop's folder for this kind of data; a relative path in the variable counts as none.
std::filesystem::path DesktopFolder(const char* variable, const char* belowHome) {
    // With HOME as /home/me and no variable set, the data goes to /home/me/.local/share/larkhaven;
    // without a usable HOME, below /tmp.
    const char* folder = std::getenv(variable);
    if (folder && folder[0] == '/') return folder;
    const char* home = std::getenv("HOME");
    return std::filesystem::path(home && home[0] == '/' ? home : "/tmp") / belowHome;
}

std::filesystem::path DataPlace() {
    if (!ChosenDataFolder().empty()) return ChosenDataFolder();
    return DesktopFolder("XDG_DATA_HOME", ".local/share") / kGameFolder;
}

std::string MakeFolder(const std::filesystem::path& folder) {
    std::error_code fault;
    std::filesystem::create_directories(folder, fault);
    if (fault) Log::Error("The folder {} can't be made: {}", folder.string(), fault.message());
    return folder.string();
}

bool Fail(const std::string& path, const char* fault, const char* why, std::string* error) {
    std::string text = path + fault + why;
    if (error)
        *error = std::move(text);
    else
        Log::Error("{}", text);
    return false;
}

bool WriteAll(int file, std::string_view content) {
    while (!content.empty()) {
        // write may take only a part: when it takes 60,000 of 100,000 bytes, the loop goes on with
        // the other 40,000. An interruption by a signal is no fault.
        ssize_t written = write(file, content.data(), content.size());
        if (written < 0 && errno == EINTR) continue;
        if (written <= 0) return false;
        content.remove_prefix(static_cast<size_t>(written));
    }
    // Write renames only after this: the content has to be on the disk before the name leads to
    // it, or a power cut could leave a broken file.
    return fsync(file) == 0;
}

bool ReadAll(int file, std::string& content) {
    char block[65536];
    for (;;) {
        ssize_t count = read(file, block, sizeof block);
        if (count < 0 && errno == EINTR) continue;
        if (count <= 0) return count == 0;
        content.append(block, static_cast<size_t>(count));
    }
}

// The copies can be written, which the files themselves may not.
void CopyData(const std::filesystem::path& from, const std::filesystem::path& to) {
    constexpr auto kReadable = std::filesystem::directory_options::skip_permission_denied;
    std::error_code fault;
    std::filesystem::recursive_directory_iterator entry(from, kReadable, fault);
    for (; entry != std::filesystem::recursive_directory_iterator(); entry.increment(fault)) {
        // Caches can be fetched again, so the walk doesn't enter them. Other folders come into
        // being when Write needs them for a file; empty ones are left out.
        if (entry->path().filename() == kCaches) entry.disable_recursion_pending();
        if (!entry->is_regular_file(fault)) continue;
        if (auto content = Files::Read(entry->path()))
            Files::Write(to / entry->path().lexically_relative(from), *content);
    }
}

}  // namespace

std::optional<std::string> Files::Read(const std::string& path, std::string* error) {
    int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    std::string content;
    bool read = file >= 0 && ReadAll(file, content);
    // Comes before close, which may change errno. A missing file is told only to callers with an
    // error text; for the others it is a plain none, without a line in the log.
    if (!read && (errno != ENOENT || error)) Fail(path, kUnread, std::strerror(errno), error);
    if (file >= 0) close(file);
    if (!read) return {};
    return content;
}

bool Files::Write(const std::string& path, std::string_view content, std::string* error) {
    std::error_code ignored;
    if (std::filesystem::exists(path, ignored) && !std::filesystem::is_regular_file(path, ignored))
        return Fail(path, kUnwritten, "it isn't a file", error);  // a device would be replaced
    std::filesystem::path folder = std::filesystem::path(path).parent_path();
    if (!folder.empty()) std::filesystem::create_directories(folder, ignored);
    // Beside the file itself, since rename replaces in one step only within one file system.
    std::string fresh = path + ".new";
    int file = open(fresh.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0666);
    bool written = file >= 0 && WriteAll(file, content);
    // Kept here because close and unlink may change errno.
    int fault = errno;
    if (file >= 0) close(file);
    if (written && rename(fresh.c_str(), path.c_str()) == 0) return true;
    if (written) fault = errno;
    if (file >= 0) unlink(fresh.c_str());
    return Fail(path, kUnwritten, std::strerror(fault), error);
}

bool Files::Exists(const std::string& path) {
    std::error_code fault;
    return std::filesystem::exists(path, fault);
}

bool Files::Delete(const std::string& path) {
    if (unlink(path.c_str()) == 0 || errno == ENOENT) return true;
    Log::Error("{} can't be deleted: {}", path, std::strerror(errno));
    return false;
}

std::string Files::DataFolder() { return MakeFolder(DataPlace()); }

std::string Files::CachesFolder() {
    if (!ChosenDataFolder().empty()) return MakeFolder(std::filesystem::path(ChosenDataFolder()) / kCaches);
    return MakeFolder(DesktopFolder("XDG_CACHE_HOME", ".cache") / kGameFolder);
}

void Files::SetDataFolder(const std::string& folder) { ChosenDataFolder() = folder; }

std::string Files::ReplaceUnwritableData() {
    std::filesystem::path folder = DataPlace();
    std::error_code fault;
    std::filesystem::create_directories(folder, fault);
    if (!fault && access(folder.c_str(), W_OK | X_OK) == 0) return "";
    Log::Error("Nothing is kept: {}{}{}", folder.string(), kUnwritten, fault ? fault.message() : std::strerror(errno));
    std::string name = std::filesystem::temp_directory_path(fault) / "larkhaven-XXXXXX";
    // Without a passing folder the old place stays in use, and the answer still tells that it
    // can't be written.
    if (!mkdtemp(name.data())) return folder;
    CopyData(folder, name);
    SetDataFolder(passingDataFolder = name);
    return folder;
}

bool Files::LockDataFolder() {
    // The game's own older lock goes first: flock keeps two openings of a file apart even within
    // one process.
    ReleaseLock();
    // O_CLOEXEC keeps the lock from programs that the game starts, which could otherwise hold it
    // beyond the game's end.
    int file = open((DataFolder() + "/lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
    if (file < 0) return true;
    // Only a lock held elsewhere turns the game away; any other failure, as on a file system
    // without locks, doesn't.
    if (flock(file, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
        close(file);
        return false;
    }
    dataFolderLock = file;
    return true;
}

void Files::UnlockDataFolder() {
    ReleaseLock();
    if (passingDataFolder.empty()) return;
    std::error_code ignored;
    std::filesystem::remove_all(std::exchange(passingDataFolder, ""), ignored);
    SetDataFolder("");
}
