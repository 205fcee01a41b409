/*
 * Closes the nearest dialog among its parents on a click, unless SetActive has switched that off.
 */
#include "views/DialogOverlay.h"

#include "engine/scene/ComponentType.h"
#include "views/BaseDialog.h"

void DialogOverlay::OnWake() { dialog_ = Object().GetInParents<BaseDialog>(Search::All); }

void DialogOverlay::OnPointerClick(const PointerEvent&) {
    if (dialog_ && active_) dialog_->Close();
}

COMPONENT(DialogOverlay, Component);
