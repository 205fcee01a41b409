// Samples of the decoration event's dialogs.

#include <memory>
#include <string>

#include "app/App.h"
#include "app/AppControllers.h"
#include "engine/base/Error.h"
#include "events/decoration/dialogs/DecorationEventChestGiftDialog.h"
#include "events/decoration/dialogs/DecorationEventCompleteLevelDialog.h"
#include "events/decoration/dialogs/DecorationEventConfirmDialog.h"
#include "events/decoration/dialogs/DecorationEventFinishDialog.h"
#include "events/decoration/dialogs/DecorationEventMoreEnergyDialog.h"
#include "events/decoration/dialogs/DecorationEventMoreEnergyUnlimitedDialog.h"
#include "events/decoration/dialogs/DecorationEventPreDefeatDialog.h"
#include "events/decoration/dialogs/DecorationEventTipsDialog.h"
#include "events/decoration/dialogs/DecorationEventWelcomeDialog.h"
#include "robot/DialogSamples.h"
#include "screens/tips/TipsConfigLoaderController.h"

namespace {

void ShowWelcome() { UIManager::OpenDialog<DecorationEventWelcomeDialog>()->UpdateTimer(TimeSpan::FromDays(6)); }

// The energy is a template argument and no parameter, because the table of samples takes plain
// functions without parameters. ShowMoreEnergy<0> and ShowMoreEnergy<3> are two such functions.
template <int energy>
void ShowMoreEnergy() {
    auto* dialog = UIManager::OpenDialog<DecorationEventMoreEnergyDialog>();
    dialog->Initialize(energy);
    dialog->UpdateTimer("12:34");
}

void ShowUnlimitedEnergy() {
    UIManager::OpenDialog<DecorationEventMoreEnergyUnlimitedDialog>()->UpdateTimer("1:24:10");
}

void ShowWon() {
    auto* dialog = UIManager::OpenDialog<DecorationEventCompleteLevelDialog>();
    // No data is passed here, so the chest and the numbers of hummers are set by the calls that
    // follow.
    dialog->Initialize(nullptr);
    dialog->ShowChest(1);
    dialog->SetHummersData(26, 12, 40);
}

template <int offer, bool isHard = false>
void ShowPreDefeat() {
    auto* dialog = UIManager::OpenDialog<DecorationEventPreDefeatDialog>();
    // Set before Initialize, so that it is already in place when the dialog is filled.
    dialog->isHardLevel = isHard;
    dialog->Initialize(offer);
    dialog->SetHummersData(17, 9, 40);
}

// The awards are the same for each chest, so the samples for 0 and 4 differ only in the number
// given to SetChest.
template <int chest>
void ShowChestGift() {
    auto* dialog = UIManager::OpenDialog<DecorationEventChestGiftDialog>();
    dialog->SetChest(chest);
    dialog->Initialize(
        {.awards = {{ItemType::HummerBooster, 2}, {ItemType::Diamonds, 200}, {ItemType::EnergyUnlimited, 60}}});
}

// The two numbers make up the type of the tips: <1, 2> gives "DecorationEventTutorial1-2", while
// <2>, whose part is 0, gives "DecorationEventTutorial2" without a dash.
template <int tutorial, int part = 0>
void ShowTips() {
    std::string type = "DecorationEventTutorial" + std::to_string(tutorial) + (part ? "-" + std::to_string(part) : "");
    // Looked up before the dialog is opened, so that missing tips end in an Error and leave no
    // empty dialog behind.
    auto tips = App::Controllers().tips->GetUITipsByType(type);
    if (!tips) throw Error("This one needs tutorials: set AppConfig.TipsEnabled 1 before the game starts.");
    UIManager::OpenDialog<DecorationEventTipsDialog>()->Initialize(tips);
}

// Added while the program's constants are initialized, before any command runs. The key is what
// one types after "dialog"; a part behind a slash names another state of the same dialog. Keys
// must differ, as a map keeps only one opener for each. The lambdas can't capture anything, or
// they would no longer convert to function pointers.
const bool kDecorationDialogs = DialogSamples::Add({
    {"DecorationEventWelcomeDialog", &ShowWelcome},
    {"DecorationEventFinishDialog", &DialogSamples::Open<DecorationEventFinishDialog>},
    {"DecorationEventMoreEnergyDialog", &ShowMoreEnergy<0>},
    {"DecorationEventMoreEnergyDialog/Some", &ShowMoreEnergy<3>},
    {"DecorationEventMoreEnergyFullDialog",
     [] { UIManager::OpenDialog<DecorationEventMoreEnergyFullDialog>()->Initialize(5); }},
    {"DecorationEventMoreEnergyUnlimitedDialog", &ShowUnlimitedEnergy},
    {"DecorationEventConfirmDialog",
     [] { UIManager::OpenDialog<DecorationEventConfirmDialog>()->Initialize("CP_decor_event_warning"); }},
    {"DecorationEventCompleteLevelDialog", &ShowWon},
    {"DecorationEventPreDefeatDialog", &ShowPreDefeat<1>},
    {"DecorationEventPreDefeatDialog/Later", &ShowPreDefeat<3, true>},
    {"DecorationEventTipsDialog", &ShowTips<1, 1>},
    {"DecorationEventTipsDialog/Play", &ShowTips<1, 2>},
    {"DecorationEventTipsDialog/Repair", &ShowTips<2>},
    {"DecorationEventTipsDialog/Choose", &ShowTips<3>},
    {"DecorationEventChestGiftDialog", &ShowChestGift<0>},
    {"DecorationEventChestGiftDialog/Last", &ShowChestGift<4>},
});

}  // namespace
