#pragma once

#include <string>

#include "screens/prelevel/SerializedEventObject.h"
#include "views/BaseDialog.h"

class CrossPromoButtonDialog;
class ToggleButton;

// The level stands still until the player goes on, or leaves it.
class PauseDialog : public BaseDialog {
public:
    Ref<Button> btnClose;
    Ref<Button> btnExit;
    Ref<ToggleButton> toggleHint;
    SerializedEventObject eventObjects;

    void SetDecoration(const std::string& name) const { ShowDecoration(eventObjects, name); }

protected:
    void OnWake() override;
    void OnShowBegin() override;
    void OnHideBegin() override;
    void OnBackButton() override { Close(); }

private:
    static void OnExit();
    void OnHint() const;

    Ref<CrossPromoButtonDialog> crossPromoButtonDialog_;  // one of our other games, beside this
};
