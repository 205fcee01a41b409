/*
 * Keeps the one shared state of the debug tools and gives access to it. Current creates that state
 * on first use if cheats are enabled, and the other functions do nothing when it returns null.
 * Registered views and keys go into the model, the panel is driven through the UI, and ChangeState
 * decides which actions Shows lets through. End throws everything away on a reset.
 */
#include "debug/DebugTools.h"

#include <algorithm>

#include "data/AppConfig.h"
#include "debug/DebugUI.h"
#include "engine/scene/FrameLoop.h"

struct DebugTools::State {
    DebugModel model;
    DebugUI ui;
    std::vector<DebugActionsState> debugActionsStates{DebugActionsState::Main};
    Key hotKey = Key::None;
};

DebugTools::State* DebugTools::state_ = nullptr;
const bool DebugTools::kEnds = FrameLoop::OnReset(&DebugTools::End);

DebugTools::State* DebugTools::Current() {
    // Because any call can create the state, actions may be registered before Initialize.
    if (!state_ && AppConfig::CHEATS_ENABLED) state_ = new State;
    return state_;
}

// Pointers obtained from Model or UI are invalid after this. The next call to Current starts with
// an empty model, so views and keys must be registered again.
void DebugTools::End() {
    delete state_;
    state_ = nullptr;
}

DebugModel* DebugTools::Model() { return Current() ? &Current()->model : nullptr; }
DebugUI* DebugTools::UI() { return Current() ? &Current()->ui : nullptr; }
Key DebugTools::HotKey() { return Current() ? Current()->hotKey : Key::None; }

void DebugTools::Initialize(bool autoShow, Key hotKey) {
    if (!Current()) return;
    Current()->hotKey = hotKey;
    Current()->ui.Initialize();
    if (autoShow) Current()->ui.Show();
}

void DebugTools::AddView(std::shared_ptr<DebugToolViewBase> view) {
    if (Current()) Current()->model.viewsList.push_back(std::move(view));
}

void DebugTools::AddAction(std::string title, std::function<void()> action, int tabNum, DebugActionsState page) {
    AddView(std::make_shared<DebugActionData<>>(tabNum, page, std::move(title), std::move(action)));
}

void DebugTools::AddSeparator(int tabNum) { AddView(std::make_shared<DebugToolViewBase>(tabNum)); }

void DebugTools::AddKeyAction(Key key, std::function<void()> action) {
    if (Current()) Current()->model.keyActionsList.push_back({key, std::move(action)});
}

void DebugTools::ChangeState(DebugActionsState page) {
    if (!Current()) return;
    // Leaderboard gives {Leaderboard, Default}, while Main stands alone as {Main}. The redraw
    // comes last so that it sees the new list.
    Current()->debugActionsStates = {page};
    if (page != DebugActionsState::Main) Current()->debugActionsStates.push_back(DebugActionsState::Default);
    Current()->ui.ReDraw();
}

// Views that aren't actions, such as separators, pass without a look at the page.
bool DebugTools::Shows(const DebugToolViewBase& view) {
    return !dynamic_cast<const DebugActionDataBase*>(&view) ||
           (Current() && std::ranges::find(Current()->debugActionsStates, view.debugActionState) !=
                             Current()->debugActionsStates.end());
}
