#pragma once

#include <string>

#include "Files.h"

// Keeps what was slow to make, by a hash of what it was made from, in one folder that all build folders and clones
// share.
class Cache {
public:
    explicit Cache(fs::path folder) : folder_(std::move(folder)) {}

    // The folder with the results of `recipe`, a text that holds all that the results depend on. Only when nobody has
    // made them yet, `make` is called with an empty folder to fill.
    fs::path Get(const std::string& recipe, const std::function<void(const fs::path& folder)>& make) const;

    void ForgetUnused() const;  // what nobody asked for in two months

private:
    fs::path folder_;
};

std::string HashOf(const std::string& text, unsigned bytes = 20);  // so many of its SHA-256
