#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "debug/DebugTools.h"

namespace Catalogue {

// A column of one page, and what can stand in it.
class Column {
public:
    Column(DebugActionsState page, int tabNum) : page_(page), tabNum_(tabNum) {}

    void Add(std::string title, std::function<void()> action) const {
        DebugTools::AddAction(std::move(title), std::move(action), tabNum_, page_);
    }
    void AddSeparator() const { DebugTools::AddSeparator(tabNum_); }  // on every page

    // Its title tells the value that holds, and each press takes the next one.
    template <class T>
    std::shared_ptr<DebugActionData<T>> AddSwitch(std::function<std::string(T)> title, std::function<void(T)> action,
                                                  std::vector<T> values, int first = 0) const {
        return DebugTools::AddSwitchAction<T>(std::move(title), std::move(action), tabNum_, first, page_,
                                              std::move(values));
    }
    // "TITLE: True" or "TITLE: False".
    void AddToggle(const std::string& title, std::function<void(bool)> action, bool isOnAtFirst = false) const;
    // Its title tells what holds now; a press does something about it, and asks again.
    void AddLive(std::function<std::string()> title, std::function<void()> action) const;

private:
    DebugActionsState page_;
    int tabNum_;
};

const char* TextOf(bool value);  // as the panel tells it

}  // namespace Catalogue
