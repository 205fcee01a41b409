#pragma once

#include <stdlib.h>

#include <filesystem>
#include <string>

// A fresh folder for one test, gone with it.
class Folder {
public:
    Folder() {
        char name[] = "/tmp/larkhaven-test-XXXXXX";
        path_ = mkdtemp(name);
    }
    ~Folder() { std::filesystem::remove_all(path_); }
    Folder(const Folder&) = delete;

    std::string operator/(const std::string& name) const { return path_ + "/" + name; }

private:
    std::string path_;
};
