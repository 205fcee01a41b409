/*
 * Registers the dialog with the behaviour of ConfirmDialog and adds nothing.
 */
#include "events/decoration/dialogs/DecorationEventConfirmDialog.h"

#include "engine/scene/ComponentType.h"

COMPONENT(DecorationEventConfirmDialog, ConfirmDialog);
