/*
 * Builds the special kinds of column entries, toggles and live titles, on top of AddSwitch.
 */
#include "debug/catalogue/Column.h"

const char* Catalogue::TextOf(bool value) { return value ? "True" : "False"; }

void Catalogue::Column::AddToggle(const std::string& title, std::function<void(bool)> action, bool isOnAtFirst) const {
    // Index 0 is false and 1 is true, so the first press of a toggle that begins off calls the
    // action with true.
    AddSwitch<bool>([title](bool value) { return title + ": " + TextOf(value); }, std::move(action), {false, true},
                    isOnAtFirst ? 1 : 0);
}

void Catalogue::Column::AddLive(std::function<std::string()> title, std::function<void()> action) const {
    // With one value the index stays at (0 + 1) % 1 = 0; the switch only serves to have the title
    // computed on each request.
    AddSwitch<bool>([title = std::move(title)](bool) { return title(); },
                    [action = std::move(action)](bool) {
                        if (action) action();
                    },
                    {true});
}
