#pragma once

#include "views/BaseDialog.h"

// Lets the designer wait while a request runs; only who opened it closes it. A quick reply comes before it is seen.
class LoadingRedactorDialog : public BaseDialog {
public:
    Ref<SceneObject> panel;

    void Close() override;

protected:
    void OnStart() override { Start(ShowLater()); }

private:
    Routine ShowLater();
};
