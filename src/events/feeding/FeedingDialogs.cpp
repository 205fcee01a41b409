/*
 * Shows the lark's meal: it waits, eats when the feed button is tapped, and leaves when the close
 * button is. The routines Eat and Leave take their waits from the lengths of the animations, so a
 * changed animation needs no change here.
 */
#include "events/feeding/FeedingDialogs.h"

#include "engine/base/Log.h"
#include "engine/scene/ComponentType.h"
#include "engine/skeleton/Armature.h"
#include "engine/ui/Button.h"

COMPONENT(FeedingDialog, BaseDialog)
    .Needs("feedButton", &FeedingDialog::feedButton)
    .Needs("bird", &FeedingDialog::bird)
    .Needs("tapToContinue", &FeedingDialog::tapToContinue)
    .Needs("closeButton", &FeedingDialog::closeButton);

COMPONENT(FeedingGiftDialog, LevelUpGiftDialog);

namespace {

constexpr const char* kWaits = "Feeding_start_Idle";
constexpr const char* kEats = "Feeding_Out";
constexpr const char* kIsFull = "Feeding_Out_idle";
constexpr const char* kLeaves = "Feeding_Out_Screen";

}  // namespace

void FeedingDialog::OnWake() {
    AddController(*feedButton, [this] { TapToFeed(); });
    AddController(*closeButton, [this] { Start(Leave()); });
    tapToContinue->SetActive(false);
}

void FeedingDialog::OnShowBegin() {
    BaseDialog::OnShowBegin();
    bird->Play(kWaits, 0);
}

void FeedingDialog::TapToFeed() {
    Log::Info("[FeedingDialog] Start feeding");
    // Hidden at once, so that a second tap can't start a second meal.
    feedButton->Object().SetActive(false);
    Start(Eat());
}

Routine FeedingDialog::Eat() {
    bird->Play(kEats, 1);
    bird->Queue(kIsFull, 0);
    // Waits for the eating alone; the queued idle goes on behind the hint.
    co_yield RealSeconds{bird->Duration(kEats)};
    tapToContinue->SetActive(true);
    Log::Info("[FeedingDialog] End feeding");
}

Routine FeedingDialog::Leave() {
    Log::Info("[FeedingDialog] Close feeding");
    tapToContinue->SetActive(false);
    bird->Play(kLeaves, 1);
    co_yield RealSeconds{bird->Duration(kLeaves)};
    // FeedingState goes on when the dialog is gone, so it waits for the lark's exit too.
    Close();
}
