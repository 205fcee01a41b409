// The decoration event's dialogs and the way to its location, without the event.

#include <gtest/gtest.h>

#include "app/AppView.h"
#include "data/BoughtMinutes.h"
#include "engine/ui/Slider.h"
#include "events/decoration/dialogs/DecorationEventCompleteLevelDialog.h"
#include "events/decoration/dialogs/DecorationEventMoreEnergyDialog.h"
#include "events/decoration/dialogs/DecorationEventPreDefeatDialog.h"
#include "events/decoration/dialogs/HummersLoseProgressAnimation.h"
#include "events/decoration/loaders/DecorationEventScreenLoader.h"
#include "play/GamePlayer.h"
#include "play/MapPlayer.h"
#include "rules/level/Location.h"
#include "views/UIManager.h"

namespace {

// Opens the event's dialogs directly, over the map or a level, and checks what a tap on them
// brings about. EnergyBuyer keeps the energy dialog open with a chosen number of diamonds and
// counts the refills through the dialog's action, so that payment and effect can be compared. The
// loader's test changes the screen instead and follows it back to the map.
struct EnergyBuyer : MapPlayer {
    explicit EnergyBuyer(int diamonds) : MapPlayer(30) {
        SetDiamonds(diamonds);
        dialog = UIManager::OpenDialog<DecorationEventMoreEnergyDialog>();
        // The action holds this, so a buyer must stay where it was made.
        dialog->BuyEnergyAction = [this] { ++refills; };
        dialog->Initialize(0);
        Do("wait 1");
    }

    // Turns false when the dialog is gone, which the test of the pack checks.
    Ref<DecorationEventMoreEnergyDialog> dialog;
    int refills = 0;
};

// Serves as a mark for the loader's test: the picture changes while the station's own are in use
// and must be the old one again on the map.
PicturePtr Acorn() { return App::View().GetElementSprite(ElementType::Simple, 7); }

}  // namespace

TEST(StationEnergy, ARefillIsPaidOnce) {
    EnergyBuyer player(2000);
    player.Do("click Refill/Button");
    // Goes to the robot directly because this second tap may or may not find the button; its
    // answer is not checked. What counts is one refill and one payment, 2000 - 900 = 1100.
    player.robot.Do("click Refill/Button");
    player.Do("wait 2");
    EXPECT_EQ(player.Diamonds(), 1100);
    EXPECT_EQ(player.refills, 1);
    EXPECT_EQ(player.Dialog(), "");
}

TEST(StationEnergy, WhoCantPayIsLedToTheShop) {
    // One diamond less than the 900 that a refill costs.
    EnergyBuyer player(899);
    player.Do("click Refill/Button");
    player.Do("wait 1");
    EXPECT_EQ(player.Dialog(), "StoreDialog");
    EXPECT_EQ(player.Diamonds(), 899);
    EXPECT_EQ(player.refills, 0);
}

TEST(StationEnergy, ABoughtTimeWithoutLimitWaitsForTheEvent) {
    EnergyBuyer player(500);
    player.Do("click Pack/Button");
    player.Do("wait 1");
    player.Do("click Buy");
    player.Do("wait 1");
    EXPECT_FALSE(player.dialog);
    player.Do("quit");
    player.Do("wait 1");
    // Read after quit, so the minutes must outlive the dialog and the game that sold them. Taking
    // them empties the store, so the second call gives 0.
    EXPECT_EQ(BoughtMinutes::Take(ItemType::EnergyUnlimited), 120);
    EXPECT_EQ(BoughtMinutes::Take(ItemType::EnergyUnlimited), 0);
}

TEST(StationEnergy, NobodyIsSoldWhatHasComeWithTime) {
    EnergyBuyer player(2000);
    player.dialog->UpdateEnergy(1);
    player.Do("wait 0.1");
    EXPECT_FALSE(player.IsSeen("Refill"));
    EXPECT_TRUE(player.IsSeen("Panel/Ok"));
}

TEST(StationLevels, WhoGivesUpHasSeenWhichHammersAreLost) {
    GamePlayer player;
    player.Do("set Data.MaxDoneLevel 30");
    player.Do("level 20");
    App::Location()->Pause();
    auto* dialog = UIManager::OpenDialog<DecorationEventPreDefeatDialog>();
    dialog->Initialize(1);
    dialog->SetHummersData(10, 2, 50);
    player.Do("wait 0.5");
    // A tap this early must not close the dialog; the same tap does so two seconds later.
    player.Do("click Panel/GiveUp");
    player.Do("wait 2");
    ASSERT_EQ(player.Dialog(), "DecorationEventPreDefeatDialog") << "the tap came too early";
    // The plain sum of 10 and 2 would be 12, but the slider has to stand at 15.
    EXPECT_EQ(dialog->hummersLoseProgressAnimation->loseProgress->Value(), 15) << "two of 50 would hardly be seen";
    player.Do("click Panel/GiveUp");
    player.Do("wait 1");
    EXPECT_EQ(player.Dialog(), "PreLevelDialog") << "which offers to try again";
}

TEST(StationLevels, AWonOneIsLeftOnce) {
    GamePlayer player;
    player.Do("wait 1");
    auto* dialog = UIManager::OpenDialog<DecorationEventCompleteLevelDialog>();
    int left = 0;
    dialog->CloseAction = [&left] { ++left; };
    dialog->SetHummersData(30, 12, 40);
    player.Do("wait 0.5");
    EXPECT_FALSE(player.IsSeen("Panel/Next"));
    player.Do("wait 3");
    // 30 and 12 are added up and not cut at the goal of 40.
    EXPECT_EQ(player.Text("Bar/Text"), "42/40");
    player.Do("click Panel/Next");
    // Escape follows the click at once, and both could close the dialog; the action may run for
    // one of them only.
    player.Do("key Escape");
    EXPECT_EQ(left, 1);
}

TEST(StationLoader, LeadsBackToTheMapWhenTheStationCantBeHad) {
    MapPlayer player(30);
    PicturePtr acorn = Acorn();
    Ref loader = UIManager::ChangeScreen<DecorationEventScreenLoader>();
    loader->SetLabel("NoEvent");
    // The change has to be seen first. Otherwise the last check, that the old picture is back,
    // would also pass if nothing had ever been loaded.
    player.robot.Until([&] { return Acorn() != acorn; }, 3, "the hammers");
    player.Do("wait 3");
    EXPECT_FALSE(loader);
    EXPECT_EQ(player.Screen(), "MainMenuScreen");
    EXPECT_EQ(Acorn(), acorn);
}
