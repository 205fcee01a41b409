#pragma once

#include <cstdint>
#include <string>
#include <vector>

// Where the program stands. Taking one is cheap; the names are looked up only for its text.
class CallStack {
public:
    static CallStack Here(int skip = 0);  // without the innermost `skip` callers

    std::string Text() const;  // a line for each call: "Board::Swap (src/board/Board.cpp:112)"

private:
    std::vector<uintptr_t> calls_;
};
