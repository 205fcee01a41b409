#pragma once

#include <memory>

#include "views/BaseView.h"
#include "views/DialogSounds.h"

class TransitionBase;

// Lies over the screen and other dialogs until it is closed, which happens once.
class BaseDialog : public BaseView {
public:
    bool deactivateBottomViews = true;  // while it is open, neither the dialog below nor the screen is active
    DialogSounds soundsType = DialogSounds::Standard;

    bool IsClosing() const { return isClosing_; }  // it was asked to close

    virtual void Close();
    template <class T>
    void Close() {
        CloseBy(std::make_shared<T>());
    }
    void ForceClose();  // without a transition

protected:
    void OnShowBegin() override { PlayInSound(soundsType); }
    void OnHideBegin() override { PlayOutSound(soundsType); }
    void CloseWith(Event<>& answer);  // raises it as the dialog begins to close, of several answers only the first
    virtual void CloseBy(std::shared_ptr<TransitionBase> transition);

private:
    bool isClosing_ = false;
};

template <class T>
class DataContextDialog : public DataContextView<T, BaseDialog> {};
