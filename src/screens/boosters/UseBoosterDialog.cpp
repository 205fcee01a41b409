/*
 * Runs the time in which the player picks a target for a booster. Showing tells the controller
 * that use has begun, moves the level's screen and this dialog to low sorting orders, and listens
 * for the booster being used, which closes the dialog. Hiding reports the end of use if the level
 * still waits for it, and the screen gets its old layer and order back only when hiding has ended.
 */
#include "screens/boosters/UseBoosterDialog.h"

#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "foundation/localisation/TextTranslator.h"
#include "rules/boosters/BoostersController.h"
#include "rules/level/Location.h"
#include "screens/level/LocationScreen.h"
#include "screens/level/LocationScreenHost.h"
#include "views/animated/CanvasExtension.h"

COMPONENT(UseBoosterDialog, BaseView)
    .Needs("nameText", &UseBoosterDialog::nameText)
    .Needs("descriptionText", &UseBoosterDialog::descriptionText)
    .Field("bottomSortingOrder", &UseBoosterDialog::bottomSortingOrder);

void UseBoosterDialog::OnShowBegin() {
    BaseDialog::OnShowBegin();
    App::Controllers().boosterController->StartUseBooster();
    LowerLevelScreen();
    CanvasExtension::UpdateOrder(*Canvas(), SortingLayer::Default, bottomSortingOrder);
    boosterUse_ += BoostersController::OnUseBooster.Add(
        this, [this](Point point, BoosterType type) { OnBoosterUsed(point, type); });
}

void UseBoosterDialog::LowerLevelScreen() {
    screen_ = LocationScreenHost::Screen();
    if (!screen_) return;
    ::Canvas& canvas = *screen_->Canvas();
    // Saved before the change below, for OnHideEnd to restore.
    oldLocScreenOrder_ = canvas.Order();
    oldLocScreenLayer_ = canvas.Layer();
    canvas.SetLayer(SortingLayer::Default);
    // One below the dialog: with the default of -9 the level's screen gets -10.
    canvas.SetOrder(bottomSortingOrder - 1);
}

void UseBoosterDialog::Explain(const std::string& name, const std::string& description) const {
    nameText->originText = name;
    descriptionText->originText = description;
    nameText->Translate();
    descriptionText->Translate();
}

void UseBoosterDialog::OnBoosterUsed(Point, BoosterType) { Close(); }

void UseBoosterDialog::Close() {
    RunCloseAction();
    BaseDialog::Close();
}

void UseBoosterDialog::RunCloseAction() {
    // The action is taken out before it runs, so it runs once even though both Close and
    // OnHideBegin call this, and also if the action itself leads back here.
    if (auto action = std::exchange(onCloseAction_, {})) action();
}

// Also when all dialogs are closed by force because the level has ended.
void UseBoosterDialog::OnHideBegin() {
    RunCloseAction();
    BaseDialog::OnHideBegin();
    Location* level = App::Location();
    // The level may be gone or already in another state, and then there is no use to finish.
    if (level && level->State() == LocState::UseBooster) App::Controllers().boosterController->FinishUseBooster();
    boosterUse_.End();
}

void UseBoosterDialog::OnHideEnd() {
    // Without a level screen at showing, nothing was moved and nothing is put back.
    if (screen_) {
        screen_->Canvas()->SetLayer(oldLocScreenLayer_);
        screen_->Canvas()->SetOrder(oldLocScreenOrder_);
    }
    BaseDialog::OnHideEnd();
}
