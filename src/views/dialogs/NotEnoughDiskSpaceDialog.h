#pragma once

#include "views/BaseDialog.h"

// The device is nearly full. Stays until there is room again; the backend hears of the shortage and of its end.
class NotEnoughDiskSpaceDialog : public BaseDialog {
public:
    static constexpr int MIN_NEED_SPACE = 100;  // megabytes

    static NotEnoughDiskSpaceDialog* CheckSpace();  // none while there is enough
    static void ReleaseGame();                      // the recorded shortage is over

    void Close() override;

protected:
    void OnShowEnd() override;

private:
    Routine WaitForSpace();
};
