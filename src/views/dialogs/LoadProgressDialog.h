#pragma once

#include <functional>

#include "backend/parse/PlayerData.h"
#include "engine/draw/Picture.h"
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

    // Set by who opens the dialog, before Initialize.
    std::function<PicturePtr(int doneLevels)> placeOf;
    std::function<void(bool isLocal)> apply;  // what the player has chosen

protected:
    void OnWake() override;
    void OnInitialize() override;

private:
    void Show(ProgressView& game, int doneLevels, int diamonds, bool isFurther) const;
    void Choose(bool local);
    void Confirm();

    bool isLocalSelected_ = false;
};
