#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "debug/DebugModel.h"

class DebugUI;

// A panel for developers and testers inside the game: what was logged, how the machine does, and actions that put the
// player wherever a test begins. Only in a build with cheats; in any other all of this does nothing.
class DebugTools {
public:
    // From then on messages are kept, keys are read, and the indicator stands in its corner.
    static void Initialize(bool autoShow, Key hotKey);

    static void AddAction(std::string title, std::function<void()> action, int tabNum, DebugActionsState page);
    // Whoever holds on to the switch can press it, too.
    template <class T>
    static std::shared_ptr<DebugActionData<T>> AddSwitchAction(std::function<std::string(T)> titleMethod,
                                                               std::function<void(T)> action, int tabNum, int index,
                                                               DebugActionsState page, std::vector<T> states) {
        auto added = std::make_shared<DebugActionData<T>>(tabNum, page, std::move(titleMethod), std::move(action),
                                                          std::move(states), index);
        AddView(added);
        return added;
    }
    static void AddSeparator(int tabNum);
    static void AddKeyAction(Key key, std::function<void()> action);

    static void ChangeState(DebugActionsState page);
    static bool Shows(const DebugToolViewBase& view);  // on the current page

    // None without cheats.
    static DebugModel* Model();
    static DebugUI* UI();
    static Key HotKey();

private:
    struct State;
    static State* Current();
    static void AddView(std::shared_ptr<DebugToolViewBase> view);
    static void End();
    static State* state_;
    static const bool kEnds;
};
