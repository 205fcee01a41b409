#pragma once

#include <atomic>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <map>
#include <mutex>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Folder.h"

// Copies the player's data at each moment at which the disk holds something else: when a file has come into its place,
// and after a commit of the store. So it is found when the game was killed there.
class DiskWatch {
public:
    DiskWatch() { present_ = this; }
    ~DiskWatch() { present_ = nullptr; }

    std::string Data() const { return folder_ / "data"; }
    void Begin() { isOn_ = true; }
    std::vector<std::string> End() {
        isOn_ = false;
        return moments_;
    }
    // Files are written on other threads, too: one after the other here.
    static std::unique_lock<std::mutex> Hold() { return std::unique_lock(mutex_); }
    static void Note() {
        if (!present_ || !present_->isOn_) return;
        present_->Keep();
    }

private:
    using Files = std::map<std::string, std::string>;

    void Keep() {
        Files files = Read();
        if (files == std::exchange(last_, files)) return;
        std::filesystem::path moment = folder_ / std::to_string(moments_.size());
        std::filesystem::create_directory(moment);
        for (const auto& [name, content] : files) std::ofstream(moment / name) << content;
        moments_.push_back(moment);
    }
    // But for those that aren't in their place yet, and for what the store makes anew when it is opened.
    Files Read() const {
        Files files;
        for (const auto& entry : std::filesystem::directory_iterator(Data())) {
            std::string name = entry.path().filename();
            if (!entry.is_regular_file() || name.ends_with(".new") || name.ends_with("-shm")) continue;
            std::ifstream file(entry.path());
            files[name].assign(std::istreambuf_iterator<char>(file), {});
        }
        return files;
    }

    static inline DiskWatch* present_ = nullptr;
    static inline std::mutex mutex_;
    Folder folder_;
    Files last_;
    std::vector<std::string> moments_;
    std::atomic<bool> isOn_ = false;
};
