/*
 * Reads, writes and lists files, runs shell commands and spreads work over threads for the asset
 * tools. Failures are thrown as exceptions whose text names the file or command, so callers
 * needn't check results.
 */
#include "Files.h"

#include <algorithm>
#include <array>
#include <atomic>
#include <cstdio>
#include <fstream>
#include <iterator>
#include <mutex>
#include <stdexcept>
#include <thread>

std::string ReadFile(const fs::path& file) {
    std::ifstream in(file, std::ios::binary);
    if (!in) throw std::runtime_error("can't read " + file.string());
    return {std::istreambuf_iterator<char>(in), {}};
}

void WriteFile(const fs::path& file, const std::string& text) {
    fs::create_directories(file.parent_path());
    std::ofstream out(file, std::ios::binary);
    out << text;
    // Closed before the check, since the last buffered bytes are written only now and a full disk
    // may show up here first.
    out.close();
    if (!out) throw std::runtime_error("can't write " + file.string());
}

// Endings are compared with their dot, as in ".png", and no endings at all means every file. The
// result is sorted because callers build hashes and lists from it, and a missing folder gives an
// empty one.
std::vector<fs::path> FilesBelow(const fs::path& folder, const std::vector<std::string>& endings) {
    std::vector<fs::path> files;
    if (!fs::exists(folder)) return files;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder)) {
        const std::string ending = entry.path().extension().string();
        const bool wanted = endings.empty() || std::find(endings.begin(), endings.end(), ending) != endings.end();
        if (entry.is_regular_file() && wanted) files.push_back(entry.path());
    }
    std::sort(files.begin(), files.end());
    return files;
}

std::string RunCommand(const std::string& command) {
    FILE* pipe = popen((command + " 2>&1").c_str(), "r");
    if (!pipe) throw std::runtime_error("can't run " + command);
    std::string printed;
    std::array<char, 4096> part;
    while (size_t count = fread(part.data(), 1, part.size(), pipe)) printed.append(part.data(), count);
    // The output has been read to its end by now; a command with a full pipe would otherwise wait
    // for ever.
    if (pclose(pipe) != 0) throw std::runtime_error("failed: " + command + "\n" + printed);
    return printed;
}

// Within single quotes the shell takes all literally but the quote itself, so that one closes the
// word, adds an escaped quote and opens it again: it's becomes 'it'\''s'.
std::string Quoted(const fs::path& argument) {
    std::string word = "'";
    for (char letter : argument.string()) word += letter == '\'' ? std::string("'\\''") : std::string(1, letter);
    return word + "'";
}

// Threads draw the next index from a shared counter, so slow items don't hold up the rest and each
// index is worked on once. An exception doesn't stop the others; the texts are collected and
// thrown together at the end. `work` runs on several threads at once and has to allow for it.
void ForEachOnAllCores(size_t count, const std::function<void(size_t)>& work) {
    std::atomic<size_t> next = 0;
    std::mutex errorsMutex;
    std::string errors;
    auto run = [&] {
        for (size_t i = next++; i < count; i = next++) {
            try {
                work(i);
            } catch (const std::exception& error) {
                std::lock_guard lock(errorsMutex);
                errors += (errors.empty() ? "" : "\n") + std::string(error.what());
            }
        }
    };
    {
        // These join when the block ends, so `errors` is read below without the lock.
        std::vector<std::jthread> threads;
        // hardware_concurrency may return 0 when it can't tell. No more threads start than there
        // are items: 3 items on 8 cores take 3.
        const size_t cores = std::max(1u, std::thread::hardware_concurrency());
        for (size_t i = 0; i < std::min(count, cores); i++) threads.emplace_back(run);
    }
    if (!errors.empty()) throw std::runtime_error(errors);
}
