#pragma once

#include <functional>

#include "views/BaseDialog.h"

struct StandInLogin {
    bool isLeft = false;  // by itself, as a player does who changes his mind
    std::function<void(bool isAllowed)> closed;
};

// The login card of the desktop's own social network.
class StandInLoginDialog : public DataContextDialog<StandInLogin> {
public:
    Ref<Button> allowButton;
    Ref<Button> cancelButton;

    void Close() override { Answer(false); }

protected:
    void OnWake() override;
    void OnShowEnd() override;
    void OnHideEnd() override;
    void OnBackButton() override { Close(); }

private:
    void Answer(bool isAllowed);
    Routine LeaveSoon();
};
