#include "play/DiskWatch.h"

#include <sys/syscall.h>
#include <unistd.h>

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
