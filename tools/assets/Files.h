#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <vector>

namespace fs = std::filesystem;

std::string ReadFile(const fs::path& file);
void WriteFile(const fs::path& file, const std::string& text);
// All regular files below a folder with one of these endings (all without any), in a fixed order.
std::vector<fs::path> FilesBelow(const fs::path& folder, const std::vector<std::string>& endings = {});

// Runs a shell command and tells what it printed; throws with that when it fails.
std::string RunCommand(const std::string& command);
std::string Quoted(const fs::path& argument);  // as one word of a shell command

// Calls `work` for 0 to count - 1 on all cores. Goes on after a failure, and then throws one error that tells them all.
void ForEachOnAllCores(size_t count, const std::function<void(size_t)>& work);
