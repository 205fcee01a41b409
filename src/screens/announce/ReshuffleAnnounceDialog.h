#pragma once

#include "screens/announce/BaseAnnounceDialog.h"

// No match can be made: the pieces change places.
class ReshuffleAnnounceDialog : public BaseAnnounceDialog<int> {
protected:
    void OnShowEnd() override;
};
