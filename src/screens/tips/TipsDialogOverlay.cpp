/*
 * Passes a click on the overlay to the TipsDialog beside it, if any.
 */
#include "screens/tips/TipsDialogOverlay.h"

#include "engine/scene/ComponentType.h"
#include "screens/tips/TipsDialog.h"

COMPONENT(TipsDialogOverlay, DialogOverlay);

void TipsDialogOverlay::OnPointerClick(const PointerEvent&) {
    if (auto* dialog = Get<TipsDialog>()) dialog->CloseByTap();
}
