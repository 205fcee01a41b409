#pragma once

#include <atomic>
#include <filesystem>
#include <mutex>
#include <string>
#include <vector>

#include "engine/base/Folder.h"

// Copies the player's data at each moment at which the disk holds something else: before and after a file comes into
// its place, and after a commit of the store. So it is found when the game was killed there.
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
        std::string moment = present_->folder_ / std::to_string(present_->moments_.size());
        std::filesystem::copy(present_->Data(), moment, std::filesystem::copy_options::recursive);
        present_->moments_.push_back(moment);
    }

private:
    static inline DiskWatch* present_ = nullptr;
    static inline std::mutex mutex_;
    Folder folder_;
    std::vector<std::string> moments_;
    std::atomic<bool> isOn_ = false;
};
