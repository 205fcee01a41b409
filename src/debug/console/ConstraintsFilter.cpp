/*
 * Lets a message through if the switch for its kind is on and the search, when active, finds its
 * text in the message; the stack isn't searched.
 */
#include "debug/console/ConstraintsFilter.h"

#include "foundation/utils/LetterCase.h"

bool ConstraintsFilter::IsVisible(const LogData& data) const {
    // Asserts and exceptions are errors too and go by errorActive.
    bool isWanted = data.IsError()                    ? constraint.errorActive
                    : data.Type() == LogKind::Warning ? constraint.warningActive
                                                      : constraint.logActive;
    return isWanted && HasSearched(data.Message());
}

bool ConstraintsFilter::HasSearched(const std::string& message) const {
    if (!constraint.filterActive) return true;
    size_t found = constraint.caseSensitive ? message.find(constraint.filter)
                                            : ToLowerCase(message).find(ToLowerCase(constraint.filter));
    return found != std::string::npos;
}
