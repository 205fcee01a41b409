/*
 * Holds what the lives dialogs share, two buttons that both close, and the two dialogs with
 * nothing to sell. One shows a count set once; the other counts down and, when time is up, gives
 * way to the dialog for the new state.
 */
#include "screens/lives/MoreLivesBaseDialog.h"

#include "data/LivesData.h"
#include "engine/base/Date.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/utils/TextUtils.h"
#include "screens/lives/LivesController.h"
#include "views/text/TimeLeftText.h"

COMPONENT(MoreLivesBaseDialog, BaseDialog)
    .Needs("btnOk", &MoreLivesBaseDialog::btnOk)
    .Needs("btnClose", &MoreLivesBaseDialog::btnClose);
COMPONENT(MoreLivesFullDialog, MoreLivesBaseDialog).Needs("textCount", &MoreLivesFullDialog::textCount);
COMPONENT(MoreLivesUnlimitedDialog, MoreLivesBaseDialog).Needs("textTimer", &MoreLivesUnlimitedDialog::textTimer);

void MoreLivesBaseDialog::OnWake() {
    for (const auto& button : {btnOk, btnClose}) AddController(*button, [this] { Close(); });
}

void MoreLivesFullDialog::OnInitialize() { textCount->text = TextUtils::Format(contextData->Lives()); }

void MoreLivesUnlimitedDialog::OnInitialize() { Start(CountDown()); }

// The time left is read again at each turn, not counted here. At 0 the loop ends, at once if it
// was 0 on opening.
Routine MoreLivesUnlimitedDialog::CountDown() {
    while (uint32_t seconds = contextData->UnlimitedTime()) {
        textTimer->text = TimeLeftText(TimeSpan::FromSeconds(seconds));
        co_yield RealSeconds{1};
    }
    // Set before closing, because OnHideEnd reads it. If the player closes the dialog earlier, it
    // stays false and nothing follows.
    showFullDialogOnClose_ = true;
    Close();
}

void MoreLivesUnlimitedDialog::OnHideEnd() {
    MoreLivesBaseDialog::OnHideEnd();
    if (showFullDialogOnClose_) LivesController::OpenLivesDialog();
}
