#pragma once

#include <string>

#include "debug/console/LogData.h"

// Which messages the console shows.
struct ConstraintData {
    bool logActive = true;
    bool warningActive = true;
    bool errorActive = true;
    bool collapseActive = false;
    bool filterActive = false;
    bool caseSensitive = false;
    std::string filter;
};

class ConstraintsFilter {
public:
    ConstraintData constraint;

    // Of a message that has just come: equal ones make one row.
    bool NeedAdd(const LogData& data) const { return !constraint.collapseActive || data.Count() > 0; }
    bool IsVisible(const LogData& data) const;

private:
    bool HasSearched(const std::string& message) const;
};
