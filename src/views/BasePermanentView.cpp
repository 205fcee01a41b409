/*
 * Clears destroyOnHide_ on creation, so that HideEnd leaves the object for later shows.
 */
#include "views/BasePermanentView.h"

#include "engine/scene/ComponentType.h"

void BasePermanentView::ViewCreated() {
    destroyOnHide_ = false;
    OnViewCreated();
}

COMPONENT(BasePermanentView, BaseView);
