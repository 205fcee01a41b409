/*
 * Gives the inherited Close a fixed transition, so that callers needn't name one.
 */
#include "ads/CrossPromoButtonDialog.h"

#include "engine/scene/ComponentType.h"
#include "views/transitions/AlphaTransition.h"

COMPONENT(CrossPromoButtonDialog, BaseDialog);

void CrossPromoButtonDialog::Close() { DataContextDialog::Close<AlphaTransition>(); }
