#pragma once

#include <functional>

#include "backend/parse/PlayerData.h"
#include "views/BaseDialog.h"

class ProgressView;

// The player has gone on with another game elsewhere, and chooses between that and this device's. The other one is
// lost, so this is asked twice.
class LoadProgressDialog : public DataContextDialog<PlayerData> {
public:
    Ref<ProgressView> currentProgress;
    Ref<ProgressView> loadedProgress;
    Ref<SceneObject> btnOkInactive;
    Ref<Button> btnOkActive;

    std::function<void(bool isLocal)> apply;  // what the player has chosen; set by who opens the dialog

protected:
    void OnWake() override;
    void OnInitialize() override;

private:
    void Choose(bool local);
    void Confirm();

    bool isLocalSelected_ = false;
};
