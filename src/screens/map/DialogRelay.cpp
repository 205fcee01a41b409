/*
 * Bridges the gap between two dialogs with the flag additionalDialogShown, which is set before the
 * first one is gone and cleared once `open` has run. If no dialog is up by then and the map's
 * queue was running, the queue is broken off and started again through the map.
 */
#include "screens/map/DialogRelay.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "foundation/pools/DelayedCalls.h"
#include "screens/map/MainMenuScreen.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"

void DialogRelay::Lead(BaseDialog& from, std::function<void()> open, float delay) {
    UIManager::DialogManager().additionalDialogShown = true;
    from.OnHideEndEvent.Add(nullptr, [open = std::move(open), delay](BaseView&) {
        if (delay > 0)
            DelayedCalls::AddDelayedAction(nullptr, [open] { Pass(open); }, delay);
        else
            Pass(open);
    });
}

void DialogRelay::Pass(const std::function<void()>& open) {
    open();
    UIManager::DialogManager().additionalDialogShown = false;
    auto* map = UIManager::CurrentScreen<MainMenuScreen>();
    auto& queue = *App::Controllers().mainMenuDialogsQueue;
    if (!map || !queue.IsRunning() || UIManager::DialogManager().DialogsShown()) return;
    queue.BreakQueue();
    map->ShowQueuedDialog();
}
