/*
 * Connects the pause menu's buttons for going on, leaving and switching hints, and opens a promo
 * dialog along with itself. That one is kept from OnShowBegin to OnHideBegin, so both come and go
 * together.
 */
#include "screens/pause/PauseDialog.h"

#include "ads/CrossPromoButtonDialog.h"
#include "app/App.h"
#include "app/widgets/ToggleButton.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "rules/level/HintController.h"
#include "rules/level/Location.h"
#include "views/UIManager.h"

COMPONENT(PauseDialog, BaseDialog)
    .Needs("btnClose", &PauseDialog::btnClose)
    .Needs("btnExit", &PauseDialog::btnExit)
    .Needs("toggleHint", &PauseDialog::toggleHint)
    .Field("eventObjects", &PauseDialog::eventObjects);

namespace {

constexpr float kPromoSeconds = 0.5f;

}  // namespace

void PauseDialog::OnWake() {
    AddController(*btnClose, [this] { Close(); });
    AddController(*btnExit, [] { OnExit(); });
    AddController(*toggleHint->Button(), [this] { OnHint(); });
    toggleHint->SetState(HintController::GetHintEnabled());
    SetDecoration("Default");
}

void PauseDialog::OnShowBegin() {
    BaseDialog::OnShowBegin();
    crossPromoButtonDialog_ = UIManager::OpenDialog<CrossPromoButtonDialog>(kPromoSeconds);
    // The opening may yield no dialog, so it is checked here and again at the hiding.
    if (crossPromoButtonDialog_) crossPromoButtonDialog_->Initialize(Ref<BaseDialog>(this));
}

void PauseDialog::OnHideBegin() {
    BaseDialog::OnHideBegin();
    if (crossPromoButtonDialog_) crossPromoButtonDialog_->Close();
}

// Leaving is handed to the level, and this dialog isn't closed here.
void PauseDialog::OnExit() {
    if (Location* level = App::Location()) level->ShowQuit();
}

// The setting is read afresh and turned over, and the button then shows the value just written.
void PauseDialog::OnHint() const {
    bool enabled = !HintController::GetHintEnabled();
    HintController::SetHintEnabled(enabled);
    toggleHint->SetState(enabled);
}
