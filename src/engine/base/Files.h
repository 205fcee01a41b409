#pragma once

#include <optional>
#include <string>
#include <string_view>

// Whole files, and the folders that the game may write to.
class Files {
public:
    // What is wrong is told in `error`, or is logged when the caller has none. Other threads must have one.
    static std::optional<std::string> Read(const std::string& path, std::string* error = nullptr);  // none: no file
    // All or nothing: whatever happens meanwhile, the file holds its old or its new content. Makes missing folders.
    static bool Write(const std::string& path, std::string_view content, std::string* error = nullptr);
    static bool Exists(const std::string& path);
    static bool Delete(const std::string& path);  // true when the file is gone, also when there was none

    // What the player would miss, and what can be fetched again. Both exist when they are asked for.
    static std::string DataFolder();
    static std::string CachesFolder();
    // In place of where the desktop keeps them; the caches go below it. Empty: back to the desktop's.
    static void SetDataFolder(const std::string& folder);
    // Where nothing can be written, the data is a copy from now on, which goes when it is unlocked. Answers that
    // folder; empty: all is well.
    static std::string ReplaceUnwritableData();
    // Two games on the same data would overwrite each other's. False while another process holds the folder; true also
    // where no lock can be made. Ends with the process.
    static bool LockDataFolder();
    static void UnlockDataFolder();
};
