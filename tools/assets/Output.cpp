#include "Output.h"

#include <stdexcept>

fs::path Output::Add(const fs::path& name) {
    std::lock_guard lock(mutex_);
    const fs::path file = folder_ / name;
    if (!files_.insert(file).second) throw std::runtime_error("two sources make " + name.string());
    return file;
}

void Output::Copy(const fs::path& from, const fs::path& name) {
    const fs::path to = Add(name);
    if (fs::exists(to) && fs::file_size(to) == fs::file_size(from) &&
        fs::last_write_time(to) == fs::last_write_time(from)) {
        return;
    }
    fs::create_directories(to.parent_path());
    fs::copy_file(from, to, fs::copy_options::overwrite_existing);
    fs::last_write_time(to, fs::last_write_time(from));
}

void Output::Write(const fs::path& name, const std::string& text) { WriteFile(Add(name), text); }

void Output::RemoveTheRest() const {
    for (const fs::path& file : FilesBelow(folder_)) {
        if (!files_.contains(file)) fs::remove(file);
    }
}
