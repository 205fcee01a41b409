// Tests run in the build folder, from wherever they are started, and name their data from there. So no path of one
// clone stands in what is compiled, and the compiler cache serves them all.

#include <unistd.h>

#include <cstdio>
#include <cstdlib>

namespace {

[[gnu::constructor(101)]] void EnterBuildFolder() {  // before any file-level variable asks for data
    if (chdir(BUILD_FOLDER) == 0) return;
    std::perror(BUILD_FOLDER);
    std::_Exit(1);
}

}  // namespace
