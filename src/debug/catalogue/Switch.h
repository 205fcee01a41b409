#pragma once

#include <fmt/format.h>

#include <functional>
#include <string>
#include <utility>

#include "debug/DebugTools.h"

// Short forms of what the pages are made of.
namespace Catalogue {

inline const char* TextOf(bool value) { return value ? "True" : "False"; }

// Named "TITLE: True" or "TITLE: False"; each press turns it.
inline void AddToggle(const std::string& title, std::function<void(bool)> action, int tabNum, DebugActionsState page,
                      bool isOnAtFirst = false) {
    DebugTools::AddSwitchAction<bool>([title](bool value) { return title + TextOf(value); }, std::move(action), tabNum,
                                      isOnAtFirst ? 1 : 0, page, {false, true});
}

// Its title tells what holds now; a press does something about it, and asks again.
inline void AddLive(std::function<std::string()> title, std::function<void()> action, int tabNum,
                    DebugActionsState page) {
    DebugTools::AddSwitchAction<bool>([title = std::move(title)](bool) { return title(); },
                                      [action = std::move(action)](bool) {
                                          if (action) action();
                                      },
                                      tabNum, 0, page, {true});
}

}  // namespace Catalogue
