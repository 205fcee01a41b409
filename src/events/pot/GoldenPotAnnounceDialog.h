#pragma once

#include "rules/end/PotChange.h"
#include "views/BaseDialog.h"

class CanvasGroup;
class GoldenPotDialogAnimations;
class Image;
class Label;

// After a won level its diamonds fly into the golden pot.
class GoldenPotAnnounceDialog : public DataContextDialog<PotChange> {
public:
    Ref<Image> diamondImage;
    Ref<CanvasGroup> fromCanvasGroup;  // of the added amount
    Ref<SceneObject> reserve;          // the pot with all that belongs to it
    Ref<SceneObject> toRect;           // the pot
    Ref<Label> textNewDiamonds;
    Ref<Label> textReserveDiamonds;
    Ref<GoldenPotDialogAnimations> animations;
    float showDelay = 1;  // seconds for which the result stands

protected:
    void OnInitialize() override;
    void OnShowBegin() override;
    void OnShowEnd() override;

private:
    void ShowAdded(int amount) const;
    void ShowReserve(int amount) const;
    void SendDiamonds();
    void Count();
};
