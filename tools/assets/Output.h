#pragma once

#include <mutex>
#include <set>
#include <string>

#include "Files.h"

// The folder that the game loads. Remembers what was put into it, so that the rest can go.
class Output {
public:
    explicit Output(fs::path folder) : folder_(std::move(folder)) {}

    // Leaves a file alone that is there already with the same size and date.
    void Copy(const fs::path& from, const fs::path& name);
    void Write(const fs::path& name, const std::string& text);
    void RemoveTheRest() const;

private:
    fs::path Add(const fs::path& name);  // two sources for one file are an error

    fs::path folder_;
    std::mutex mutex_;
    std::set<fs::path> files_;
};
