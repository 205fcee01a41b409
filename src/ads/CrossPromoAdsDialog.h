#pragma once

#include <string>

#include "views/BaseDialog.h"

class PromoImageShower;

// Another of our games, by its name, fills the screen. For a moment it can neither be closed nor tapped, so that nobody
// does it by mistake.
class CrossPromoAdsDialog : public DataContextDialog<std::string> {
public:
    static constexpr float BUTTONS_ACTIVATE_DELAY = 1.5f;

    Ref<Button> closePromoButton;
    Ref<PromoImageShower> promoShower;

    void Close() override;

protected:
    void OnInitialize() override;
    void OnHideBegin() override;
    void OnBackButton() override { Close(); }

private:
    Routine AllowToClose();
    void SetCloseAvailable(bool available);

    bool closeAvailable_ = false;
};
