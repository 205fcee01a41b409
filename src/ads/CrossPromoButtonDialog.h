#pragma once

#include "views/BaseDialog.h"

// Another of our games beside an open dialog, which closes it when it closes itself.
class CrossPromoButtonDialog : public DataContextDialog<Ref<BaseDialog>> {
public:
    CrossPromoButtonDialog() { deactivateBottomViews = false; }

    void Close() override;
};
