#pragma once

#include <array>
#include <memory>
#include <string>
#include <vector>

#include "views/BaseDialog.h"
#include "views/BaseManager.h"

// Which dialogs lie over which. Inside a band, the later one is above.
enum class DialogOrderLevel { Low = 0, Average = 1, High = 2, VeryHigh = 3, AdsLevel = 4, OverAll = 5 };

// The open dialogs. One counts as open until its hide has ended.
class DialogManager : public BaseManager {
public:
    Event<std::string> DialogChanged;  // one was opened; with its type name, as below
    Event<std::string> DialogClosed;

    std::vector<BaseDialog*> Dialogs() const;  // oldest first
    bool DialogsShown() const { return !Dialogs().empty(); }
    // Stays when the top one is closed by force, until that is destroyed.
    BaseDialog* TopDialog() const { return topDialog_.Get(); }

    bool updateGameDialogAlreadyShown = false;  // the player was told of a newer game
    bool additionalDialogShown = false;         // an event shows dialogs of its own, and queues wait for that

    template <std::derived_from<BaseDialog> D, std::derived_from<TransitionBase> T>
    D* OpenDialog(float showDuration, DialogOrderLevel order = DialogOrderLevel::Average,
                  const TemplatePtr& from = nullptr) {
        D* dialog = CreateView<D>(from);
        if (dialog) Open(*dialog, NameOf<D>(), std::make_shared<T>(), showDuration, order);
        return dialog;
    }
    // Nothing for none, and for one that was asked to close before.
    template <std::derived_from<TransitionBase> T>
    void CloseDialog(BaseDialog* dialog, float hideDuration) {
        CloseDialog(dialog, std::make_shared<T>(), hideDuration);
    }
    void CloseDialog(BaseDialog* dialog, const std::shared_ptr<TransitionBase>& transition, float hideDuration);
    void ForceClose(BaseDialog* dialog);
    void CloseAll();  // by force, and without a sound

protected:
    std::string GetViewFolderPath() const override { return "Prefabs/UI/Dialogs/"; }

private:
    void Open(BaseDialog& dialog, const std::string& name, const std::shared_ptr<TransitionBase>& transition,
              float duration, DialogOrderLevel order);
    void OnHidden(BaseDialog& dialog);
    void ActivateTop() const;
    void Drop(BaseDialog& dialog);

    std::vector<Ref<BaseDialog>> dialogs_;
    Ref<BaseDialog> topDialog_;
    std::array<int, 6> dialogOrders_{29, 50, 10000, 11000, 12200, 13000};  // the last used of each band
};
