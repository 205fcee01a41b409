#pragma once

#include <string>

// What the diamonds wallet tells when its balance has changed.
struct UpdateDiamondsData {
    int value = 0;        // as it is shown now
    std::string forWhat;  // the reason
};
