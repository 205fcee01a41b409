#pragma once

#include "views/BaseDialog.h"
#include "views/UIManager.h"

// Tells the player something and closes itself after a moment. It waits while the game stands still.
template <class T>
class BaseAnnounceDialog : public DataContextDialog<T> {
public:
    virtual float ShowTime() const { return 1; }  // seconds

    void Close() override { UIManager::CloseDialog(this); }

protected:
    void OnShowEnd() override {
        DataContextDialog<T>::OnShowEnd();
        this->Start(CloseLater());
    }
    void OnHideBegin() override { this->StopRoutines(); }

private:
    Routine CloseLater() {
        co_yield Seconds{ShowTime()};
        Close();
    }
};
