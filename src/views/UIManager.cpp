/*
 * Holds the three managers and the reference to the loader screen in one block, which is made at
 * first use and deleted when the frame loop resets. A call after that makes a new block.
 */
#include "views/UIManager.h"

#include "engine/scene/FrameLoop.h"

struct UIManager::Managers {
    ::ScreenManager screens;
    ::DialogManager dialogs;
    ::PermanentViewManager permanentViews;
    Ref<BaseScreen> loadingScreen;
    bool isClosingDialogs = false;  // for a change of screens
};

UIManager::Managers* UIManager::managers_ = nullptr;
// Nothing needs the value: initialising it is what registers End.
const bool UIManager::kEnds = FrameLoop::OnReset(&UIManager::End);

// They end with the run of the application.
UIManager::Managers& UIManager::All() {
    if (!managers_) managers_ = new Managers;
    return *managers_;
}

void UIManager::End() {
    delete managers_;
    managers_ = nullptr;
}

ScreenManager& UIManager::ScreenManager() { return All().screens; }
DialogManager& UIManager::DialogManager() { return All().dialogs; }
PermanentViewManager& UIManager::PermanentViewManager() { return All().permanentViews; }
BaseScreen* UIManager::LoadingScreen() { return All().loadingScreen.Get(); }

bool UIManager::PrepareChange() {
    if (IsChangingScreen()) return false;
    // A dialog closed inside CloseAll can raise DialogClosed, and its listeners must find a change
    // under way by then: the dialogs queue breaks off instead of opening its next dialog.
    All().isClosingDialogs = true;
    DialogManager().CloseAll();
    All().isClosingDialogs = false;
    return true;
}

bool UIManager::IsChangingScreen() { return All().isClosingDialogs || ScreenManager().TransitionActive(); }

void UIManager::DropLoadingScreen() {
    if (BaseScreen* screen = LoadingScreen()) screen->Object().Destroy();
}

void UIManager::ShowLoadingScreen(BaseScreen& screen) {
    // Noted before ShowBegin, so that LoadingScreen already answers it there.
    All().loadingScreen = screen;
    screen.ShowBegin();
}
