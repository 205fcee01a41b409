/*
 * Lets the player choose between the game on this device and a loaded one. A tap on either notes
 * the choice and turns the OK button on; OK opens a ConfirmDialog, and a yes there hands the
 * choice to apply and closes this dialog.
 */
#include "views/dialogs/LoadProgressDialog.h"

#include "app/widgets/ProgressView.h"
#include "backend/VellCloudMain.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "views/UIManager.h"
#include "views/dialogs/ConfirmDialog.h"

COMPONENT(LoadProgressDialog, BaseDialog)
    .Needs("currentProgress", &LoadProgressDialog::currentProgress)
    .Needs("loadedProgress", &LoadProgressDialog::loadedProgress)
    .Needs("btnOkInactive", &LoadProgressDialog::btnOkInactive)
    .Needs("btnOkActive", &LoadProgressDialog::btnOkActive);

namespace {

constexpr float kFurther = 1.06f;
constexpr float kBehind = 0.88f;

}  // namespace

void LoadProgressDialog::OnWake() {
    AddController(*btnOkActive, [this] { Confirm(); });
    currentProgress->OnChoice.Add(this, [this] { Choose(true); });
    loadedProgress->OnChoice.Add(this, [this] { Choose(false); });
}

void LoadProgressDialog::OnInitialize() {
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    int here = cloud.MaxDoneLevel();
    int elsewhere = contextData.maxDoneLevel;
    // The two comparisons can't both hold. With 40 levels here and 25 there, this one is drawn at
    // 1.06 and the other at 0.88; with equal levels both get 0.88.
    Show(*currentProgress, here, cloud.DiamondCount(), here > elsewhere);
    Show(*loadedProgress, elsewhere, contextData.TotalDiamondCount(), elsewhere > here);
    // OK can't be pressed before a game is chosen, so Confirm finds a choice that the player has
    // made.
    btnOkInactive->SetActive(true);
    btnOkActive->Object().SetActive(false);
}

// The one that would be the greater loss is the larger one.
void LoadProgressDialog::Show(ProgressView& game, int doneLevels, int diamonds, bool isFurther) const {
    game.Init(doneLevels, diamonds);
    // The picture is optional: without placeOf the view keeps the one it has.
    if (placeOf) game.place->SetPicture(placeOf(doneLevels));
    game.Place().SetLocalScale(isFurther ? kFurther : kBehind);
}

void LoadProgressDialog::Choose(bool local) {
    isLocalSelected_ = local;
    btnOkInactive->SetActive(false);
    btnOkActive->Object().SetActive(true);
    // The ticks exclude each other, and the player may change the choice until OK.
    currentProgress->SetTick(local);
    loadedProgress->SetTick(!local);
}

void LoadProgressDialog::Confirm() {
    auto* question = UIManager::OpenDialog<ConfirmDialog>();
    // Must be set before Initialize, where the buttons are swapped by it.
    question->isPositive = true;
    question->DisableAllIcons();  // nothing here is sad
    // Runs when the question has hidden. This dialog may be gone by then, so a Ref is kept and
    // tested instead of a bare this. There is no action for a no: this dialog then just stays open
    // with its choice.
    question->confirmAction = [self = Ref(this)] {
        if (!self) return;
        if (self->apply) self->apply(self->isLocalSelected_);
        self->Close();
    };
    question->Initialize("confirm_restore");
}
