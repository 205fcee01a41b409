#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "debug/console/LogList.h"
#include "engine/input/Input.h"

// The pages of the actions tab. Actions of Default show on all but Main, which leads to the others.
enum class DebugActionsState {
    Main = 0,
    Default = 1,
    Leaderboard = 2,
    Global = 3,
    Level = 4,
    Booster = 5,
    GameEvents = 6,
    DecorEvent = 7,
    Server = 8,
    Stats = 9,
    Other = 10
};

// What stands in a column of the actions tab. By itself it parts others, on every page.
struct DebugToolViewBase {
    explicit DebugToolViewBase(int tab, DebugActionsState page = DebugActionsState::Main)
        : tabNum(tab), debugActionState(page) {}
    virtual ~DebugToolViewBase() = default;

    int tabNum;  // the column; those that there aren't mean the nearest
    DebugActionsState debugActionState;
};

class DebugActionDataBase : public DebugToolViewBase {
public:
    using DebugToolViewBase::DebugToolViewBase;
    virtual std::string Title() = 0;
    virtual void Execute() = 0;
};

// A switch over some values: its title tells the current one, and each press takes the next.
template <class T = void>
class DebugActionData final : public DebugActionDataBase {
public:
    DebugActionData(int tab, DebugActionsState page, std::function<std::string(T)> title,
                    std::function<void(T)> callback, std::vector<T> values, int index)
        : DebugActionDataBase(tab, page),
          titleMethod_(std::move(title)),
          action_(std::move(callback)),
          states_(std::move(values)),
          stateIndx_(static_cast<size_t>(index) % states_.size()) {}

    std::string Title() override { return titleMethod_(states_[stateIndx_]); }
    void Execute() override {
        stateIndx_ = (stateIndx_ + 1) % states_.size();
        if (action_) action_(states_[stateIndx_]);
    }

private:
    std::function<std::string(T)> titleMethod_;
    std::function<void(T)> action_;
    std::vector<T> states_;
    size_t stateIndx_;
};

template <>
class DebugActionData<void> final : public DebugActionDataBase {
public:
    DebugActionData(int tab, DebugActionsState page, std::string title, std::function<void()> callback)
        : DebugActionDataBase(tab, page), dataTitle_(std::move(title)), action_(std::move(callback)) {}

    std::string Title() override { return dataTitle_; }
    void Execute() override {
        if (action_) action_();
    }

private:
    std::string dataTitle_;
    std::function<void()> action_;
};

struct InfoData {
    std::string title;
    std::string info;
};

// What the tools know: everything that was registered, and what was logged.
struct DebugModel {
    struct KeyAction {
        Key key;
        std::function<void()> action;
    };

    void AddLog(std::shared_ptr<LogData> data) {
        if (isActiveLogger) logList.Add(std::move(data));
    }

    bool isActiveLogger = true;
    LogList logList;
    std::vector<std::shared_ptr<DebugToolViewBase>> viewsList;
    std::vector<KeyAction> keyActionsList;
    std::vector<InfoData> infoList;
};
