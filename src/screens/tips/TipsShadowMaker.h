#pragma once

#include "screens/tips/ShadowCreatorBase.h"

class DialogOverlay;
class OutsideShadow;
struct OneElementalTip;

// Darkens the screen but for what a tutorial's step shows. The dark parts catch touches. It never takes its pieces
// away: they go with the dialog, or whoever builds another shadow clears the container before.
class TipsShadowMaker : public ShadowCreatorBase {
public:
    void InitShadowMaker(SceneObject& container, Vec3 newParentScale) override;
    void CreateShadow(const OneElementalTip& step);

private:
    void CreateTapArea();
    void CreateInner(const OneElementalTip& step);

    Ref<DialogOverlay> dialogClouser_;
    Ref<OutsideShadow> outsideShadow_;
};
