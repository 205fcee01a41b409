#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "foundation/types/BaseController.h"
#include "views/UIManager.h"

// Dialogs that a screen wants to show wait here and open one at a time, the most important first, whenever no other is
// open. What opens one is a factory; it may find that there is nothing to show, and answers none. On the map two are
// enough for a visit: then only what the player is owed still comes, such as a gift.
class DialogsQueueBaseController : public BaseController {
public:
    DialogsQueueBaseController();

    // In place of an earlier one for the same dialog. Whoever can't name the dialog adds a BaseDialog. A PreLevelDialog
    // is what the player has asked for: no limit holds it back.
    template <std::derived_from<BaseDialog> D>
    void Add(std::function<D*()> factory) {
        Remove<D>();
        Add({BaseManager::NameOf<D>(), [factory = std::move(factory)]() -> BaseDialog* { return factory(); }});
    }
    template <std::derived_from<BaseDialog> D>
    void Remove() {
        Remove(BaseManager::NameOf<D>());
    }

    // At every start of the queue, when what may be due is added, in place of what an earlier start has left. It has no
    // name and comes last, see GetPriority.
    Event<> OnStart;
    void AddDue(std::function<BaseDialog*()> factory);

    void ShowDialogs();  // the screen is ready
    void BreakQueue();   // what waits stays
    bool IsRunning() const { return isRunning_; }
    void CountAnew() { openedDialogsOnScreen_ = 0; }   // as if the player had just come to this screen
    void CountAnother() { ++openedDialogsOnScreen_; }  // that hasn't waited here: fewer follow
    bool isHeldBack = false;                           // its screen is busy: what is added waits for ShowDialogs

    static int GetPriority(std::string_view dialog);  // the lowest number opens first
    static int GetDialogGroupPriority(std::string_view dialog);

protected:
    struct Entry {
        std::string dialog;
        std::function<BaseDialog*()> open;
        bool isDue = false;
    };

    virtual bool IsOnItsScreen() const = 0;
    virtual void OnDialogOpened(const BaseDialog& /*dialog*/) {}

    std::vector<Entry> queue_;

private:
    void Add(Entry entry);
    void Remove(const std::string& dialog);
    std::vector<Entry>::iterator FindNext();
    void ShowNextDialog();
    void OnDialogClosed();
    bool MaxDialogsOnScreenShown() const;

    bool isRunning_ = false;
    int openedDialogsOnScreen_ = 0;
    Subscriptions closed_;
};

// Of the level map.
class MainMenuDialogsQueue : public DialogsQueueBaseController {
protected:
    bool IsOnItsScreen() const override;
    void OnDialogOpened(const BaseDialog& dialog) override;
};

class HomeScreenDialogsQueue : public DialogsQueueBaseController {
protected:
    bool IsOnItsScreen() const override;
};
