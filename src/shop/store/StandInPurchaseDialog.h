#pragma once

#include <functional>
#include <string>

#include "views/BaseDialog.h"

class Label;

struct StandInPurchase {
    std::string what;
    std::string price;
    bool isLeft = false;  // by itself, as a player does who changes his mind
    std::function<void(bool isBought)> closed;
};

// The desktop's own purchase screen. It tells what would be paid, and that nothing is.
class StandInPurchaseDialog : public DataContextDialog<StandInPurchase> {
public:
    Ref<Label> whatText;
    Ref<Label> priceText;
    Ref<Button> buyButton;
    Ref<Button> cancelButton;

    void Close() override;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnShowEnd() override;
    void OnHideEnd() override;
    void OnBackButton() override { Close(); }

private:
    void Buy();
    Routine LeaveSoon();

    bool isBought_ = false;
};
