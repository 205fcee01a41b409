#include "views/dialogs/LoadProgressDialog.h"

#include "app/widgets/ProgressView.h"
#include "backend/VellCloudMain.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "views/UIManager.h"
#include "views/dialogs/ConfirmDialog.h"

COMPONENT(LoadProgressDialog, BaseDialog)
    .Needs("currentProgress", &LoadProgressDialog::currentProgress)
    .Needs("loadedProgress", &LoadProgressDialog::loadedProgress)
    .Needs("btnOkInactive", &LoadProgressDialog::btnOkInactive)
    .Needs("btnOkActive", &LoadProgressDialog::btnOkActive);

void LoadProgressDialog::OnWake() {
    AddController(*btnOkActive, [this] { Confirm(); });
    currentProgress->OnChoice.Add(this, [this] { Choose(true); });
    loadedProgress->OnChoice.Add(this, [this] { Choose(false); });
}

void LoadProgressDialog::OnInitialize() {
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    currentProgress->Init(cloud.MaxDoneLevel(), cloud.DiamondCount());
    loadedProgress->Init(contextData.maxDoneLevel, contextData.TotalDiamondCount());
    btnOkInactive->SetActive(true);
    btnOkActive->Object().SetActive(false);
}

void LoadProgressDialog::Choose(bool local) {
    isLocalSelected_ = local;
    btnOkInactive->SetActive(false);
    btnOkActive->Object().SetActive(true);
    currentProgress->SetTick(local);
    loadedProgress->SetTick(!local);
}

void LoadProgressDialog::Confirm() {
    auto* question = UIManager::OpenDialog<ConfirmDialog>();
    question->isPositive = true;
    question->DisableAllIcons();  // nothing here is sad
    question->confirmAction = [self = Ref(this)] {
        if (!self) return;
        if (self->apply) self->apply(self->isLocalSelected_);
        self->Close();
    };
    question->Initialize("confirm_restore");
}
