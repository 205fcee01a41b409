/*
 * Compares two texts run by run, a run being digits alone or anything but digits. Two digit runs
 * are compared by value, other pairs by CompareWords, and the first difference decides: in "a2"
 * and "a10" the words tie, then 2 comes before 10.
 */
#include "foundation/utils/AlphanumericComparer.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "foundation/utils/LetterCase.h"

namespace {

constexpr std::string_view kRunDigits = "0123456789";

bool IsDigitRun(std::string_view run) { return kRunDigits.find(run[0]) != std::string_view::npos; }

// Needs a text that isn't empty, and takes at least one character from it, so the loop in Compare
// ends.
std::string_view TakeRun(std::string_view& text) {
    size_t end = IsDigitRun(text) ? text.find_first_not_of(kRunDigits) : text.find_first_of(kRunDigits);
    std::string_view run = text.substr(0, end);
    text.remove_prefix(run.size());
    return run;
}

int CompareDigitRuns(std::string_view a, std::string_view b) {
    // A run of zeros alone becomes empty, the lowest value. Without leading zeros the longer run
    // is the greater number, so no run is too long to compare.
    a.remove_prefix(std::min(a.find_first_not_of('0'), a.size()));
    b.remove_prefix(std::min(b.find_first_not_of('0'), b.size()));
    if (a.size() != b.size()) return a.size() < b.size() ? -1 : 1;
    return a.compare(b);
}

}  // namespace

int AlphanumericComparer::Compare(std::optional<std::string_view> s1, std::optional<std::string_view> s2) {
    if (!s1 || !s2) return 0;
    std::string_view rest1 = *s1;
    std::string_view rest2 = *s2;
    while (!rest1.empty() && !rest2.empty()) {
        std::string_view run1 = TakeRun(rest1);
        std::string_view run2 = TakeRun(rest2);
        int order = IsDigitRun(run1) && IsDigitRun(run2) ? CompareDigitRuns(run1, run2) : CompareWords(run1, run2);
        if (order != 0) return order;
    }
    // Reached when a text runs out with no difference found: "a1" comes before "a01".
    return static_cast<int>(ToUtf16(*s1).size()) - static_cast<int>(ToUtf16(*s2).size());
}
