#include "play/DiskWatch.h"

#include <dlfcn.h>
#include <sqlite3.h>
#include <sys/syscall.h>
#include <unistd.h>

#include <cstring>

// What the store and Files write with.
extern "C" int rename(const char* from, const char* to) noexcept {
    auto held = DiskWatch::Hold();
    auto result = static_cast<int>(syscall(SYS_rename, from, to));
    DiskWatch::Note();
    return result;
}
extern "C" int fdatasync(int file) {
    auto held = DiskWatch::Hold();
    auto result = static_cast<int>(syscall(SYS_fdatasync, file));
    DiskWatch::Note();
    return result;
}
// Most commits leave it to the system when the disk gets them. A killed game has them all the same.
extern "C" int sqlite3_step(sqlite3_stmt* statement) {
    static const auto step = reinterpret_cast<decltype(&sqlite3_step)>(dlsym(RTLD_NEXT, "sqlite3_step"));
    int result = step(statement);
    const char* text = sqlite3_sql(statement);
    if (!text || std::strcmp(text, "COMMIT") != 0) return result;
    auto held = DiskWatch::Hold();
    DiskWatch::Note();
    return result;
}
