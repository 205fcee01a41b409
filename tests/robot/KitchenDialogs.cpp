// Samples of the kitchen's dialogs.

#include "events/kitchen/KitchenDialogs.h"
#include "app/App.h"
#include "board/config/LocationData.h"
#include "data/AppData.h"
#include "data/MapData.h"
#include "events/kitchen/KitchenLifeDialogs.h"
#include "events/kitchen/KitchenPreDefeatDialog.h"
#include "events/kitchen/KitchenPreLevelDialog.h"
#include "foundation/types/WorldType.h"
#include "robot/DialogSamples.h"
#include "views/UIManager.h"

namespace {

// Registers samples of the kitchen's dialogs, with fixed levels, prizes and times. The dialog
// before a level is given a real one from the cookie world's map; the others need only a number, a
// list of awards or a text for the timer.
void OfferLevel(bool isFail) {
    auto level = App::Models().map->GetLocationByNum(WorldType::cookie, 2);
    // Set for both samples, so that neither depends on what the flag was before.
    level->isFail = isFail;
    UIManager::OpenDialog<KitchenPreLevelDialog>()->Initialize(level);
}

void SellHats() {
    auto* dialog = UIManager::OpenDialog<KitchenLifeBuyDialog>();
    // Initialize comes first, then the time left, which the dialog takes as a finished text and
    // doesn't count down from here.
    dialog->Initialize(3);
    dialog->UpdateTimer("42:10");
}

// The dialog for a completed level is shown twice: level 2 has others after it, while 5 is the
// kitchen's last.
const bool kKitchenDialogs = DialogSamples::Add({
    {"KitchenWelcomeDialog", &DialogSamples::Open<KitchenWelcomeDialog>},
    {"KitchenEndDialog", [] { UIManager::OpenDialog<KitchenEndDialog>()->Initialize(2); }},
    {"KitchenPreLevelDialog", [] { OfferLevel(false); }},
    {"KitchenPreLevelDialog/Lost", [] { OfferLevel(true); }},
    {"KitchenCompleteLevelDialog", [] { UIManager::OpenDialog<KitchenCompleteLevelDialog>()->Initialize(2); }},
    {"KitchenCompleteLevelDialog/Last", [] { UIManager::OpenDialog<KitchenCompleteLevelDialog>()->Initialize(5); }},
    {"KitchenRewardDialog",
     [] {
         // Three awards of different kinds: an amount of diamonds, a count of boosters and
         // unlimited lives.
         UIManager::OpenDialog<KitchenRewardDialog>()->Initialize(
             {.awards = {{ItemType::Diamonds, 300}, {ItemType::HummerBooster, 2}, {ItemType::LivesUnlimited, 60}}});
     }},
    {"KitchenLifeBuyDialog", &SellHats},
    {"KitchenLifeInfoDialog", [] { UIManager::OpenDialog<KitchenLifeInfoDialog>()->Initialize(2); }},
    {"KitchenUnlimitedLifeDialog", [] { UIManager::OpenDialog<KitchenUnlimitedLifeDialog>()->UpdateTimer("1:42:05"); }},
});

}  // namespace
