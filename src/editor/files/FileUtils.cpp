/*
 * Wraps the standard file system calls for listing, reading, writing, copying and moving.
 */
#include "editor/files/FileUtils.h"

#include <algorithm>
#include <filesystem>

#include "engine/base/Error.h"
#include "engine/base/Files.h"

namespace fs = std::filesystem;

namespace {

// Copying a file onto itself is an error for copy_file, and a missing source is one for both
// callers. The paths are compared as text, so two spellings of one place count as different.
bool IsToMove(const std::string& from, const std::string& to) { return from != to && fs::exists(from); }

}  // namespace

std::vector<std::string> FileUtils::GetFiles(const std::string& path, const std::string& extension) {
    std::vector<std::string> names;
    for (const auto& entry : fs::directory_iterator(path)) {
        std::string name = entry.path().filename();
        if (!entry.is_regular_file() || !name.ends_with(extension)) continue;
        // The ending was checked above, so the name is at least as long and the subtraction can't
        // wrap: "12.json" with ".json" gives "12".
        name.resize(name.size() - extension.size());
        names.push_back(name);
    }
    // A directory iterator promises no order. This one is by characters, so "10" comes before "2".
    std::ranges::sort(names);
    return names;
}

void FileUtils::SaveInfo(const std::string& path, const std::string& text) {
    std::string error;
    if (!Files::Write(path, text, &error)) throw Error(error);
}

std::string FileUtils::LoadInfo(const std::string& path) { return Files::Read(path).value_or(""); }

void FileUtils::Delete(const std::string& path) { fs::remove(path); }

void FileUtils::Copy(const std::string& from, const std::string& to) {
    if (IsToMove(from, to)) fs::copy_file(from, to, fs::copy_options::overwrite_existing);
}

void FileUtils::Move(const std::string& from, const std::string& to) {
    if (IsToMove(from, to)) fs::rename(from, to);
}

std::vector<std::string> DirectoryUtils::GetDirectories(const std::string& path) {
    std::vector<std::string> names;
    for (const auto& entry : fs::directory_iterator(path))
        if (entry.is_directory()) names.push_back(entry.path().filename());
    std::ranges::sort(names);
    return names;
}

void DirectoryUtils::Create(const std::string& path) { fs::create_directories(path); }

void DirectoryUtils::Delete(const std::string& path) { fs::remove_all(path); }

// A rename works for folders as well as for files, so the same guard and call serve here.
void DirectoryUtils::Move(const std::string& from, const std::string& to) { FileUtils::Move(from, to); }
