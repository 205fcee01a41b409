/*
 * Connects the buttons of the three rating dialogs. The question hands its taps to the callbacks
 * in its data, which close it and open what follows, while the other two close themselves.
 */
#include "views/dialogs/RateUsDialogs.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"

COMPONENT(RateUsDialog, BaseDialog)
    .Needs("buttonClose", &RateUsDialog::buttonClose)
    .Needs("buttonsRate", &RateUsDialog::buttonsRate);
COMPONENT(RateUsSorryDialog, BaseDialog)
    .Needs("buttonClose", &RateUsSorryDialog::buttonClose)
    .Needs("buttonSupport", &RateUsSorryDialog::buttonSupport);
COMPONENT(RateUsThanksDialog, BaseDialog).Needs("buttonOk", &RateUsThanksDialog::buttonOk);

void RateUsDialog::OnInitialize() {
    AddController(*buttonClose, contextData.close);
    int number = 0;
    for (const auto& button : buttonsRate) {
        // The number is captured by value, so each button keeps its own: 0, 1, 2 in the order of
        // buttonsRate, which must therefore run from worst to best.
        AddController(*button, [this, number] { contextData.rate(number); });
        ++number;
    }
}

void RateUsSorryDialog::OnInitialize() {
    AddController(*buttonClose, [this] { Close(); });
    AddController(*buttonSupport, contextData);
}

void RateUsThanksDialog::OnWake() {
    AddController(*buttonOk, [this] { Close(); });
}
