#include "screens/map/DialogRelay.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "screens/map/MainMenuScreen.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"

void DialogRelay::Hold() { UIManager::DialogManager().additionalDialogShown = true; }

void DialogRelay::Pass(const std::function<void()>& open) {
    if (open) open();
    UIManager::DialogManager().additionalDialogShown = false;
    auto* map = dynamic_cast<MainMenuScreen*>(UIManager::ScreenManager().CurrentScreen());
    auto& queue = *App::Controllers().mainMenuDialogsQueue;
    if (!map || !queue.IsRunning() || UIManager::DialogManager().DialogsShown()) return;
    queue.BreakQueue();
    map->ShowQueuedDialog();
}
