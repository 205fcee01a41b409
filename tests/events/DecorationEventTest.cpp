/*
 * Checks the decoration event: its model of energy, hammers, chests and restored objects, then the
 * settings that decide whether it is open, and last the picture of an object being restored. Time
 * is whatever a test sets on ServerTime, and progress is saved, so building a second model or
 * settings object stands for a restart. Tests of one model run their cases in order, each going on
 * from the state the last one left.
 */
#include <gtest/gtest.h>

#include "app/App.h"
#include "backend/ServerTime.h"
#include "data/LocalSaveData.h"
#include "engine/scene/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Stage.h"
#include "events/decoration/DecorationEventModel.h"
#include "events/decoration/DecorationEventSettings.h"
#include "events/decoration/location/ObjectToUpdate.h"
#include "events/decoration/location/UpdateButton.h"
#include "shop/store/ShopGame.h"

namespace {

constexpr int kHalfHour = 30;  // that one energy takes

// Sets the clock before reading the model, so that what the model remembers of time starts at
// minute 0, noon of the second of March. Read can be called again to see what was saved.
struct DecorationGame : ShopGame {
    DecorationGame() {
        GoTo(0);
        model = Read();
    }

    static std::shared_ptr<DecorationEventModel> Read() {
        auto model = DecorationEventModel::Read(R"({"chests": [
            {"hummersCount": 10, "chestRewards": [{"Type": "Diamonds", "Count": 5}]}, {"hummersCount": 20}],
            "objectsSettings": [{"objectName": "Clock", "updates": [{"minimumLevel": 2, "cost": 4}, {"cost": 8}]}]})");
        // The highest energy, with which a new game also starts.
        model->RefreshModel(5);
        return model;
    }
    static void GoTo(double minutes) {
        ServerTime::SetNow(Date(2026, 3, 2, 12, 0, 0, 0, DateKind::Utc) + TimeSpan::FromMinutes(minutes));
    }

    std::shared_ptr<DecorationEventModel> model;
};

Json Entry(const char* changes = "{}") {
    Json entry = *ParseJson(R"({"enabled": true, "id": 7, "levelBegin": 25, "minDuration": 72, "attemptsRestore": 0.5,
        "eventName": "DecorationEvent", "startDate": "2026-03-01T00:00:00", "endDate": "2026-03-21T00:00:00"})");
    // Keys in changes replace those above; the others stay.
    entry.update(*ParseJson(changes));
    return entry;
}

void GoToDay(int day, int hour = 0) { ServerTime::SetNow(Date(2026, 3, day, hour, 0, 0, 0, DateKind::Utc)); }

}  // namespace

TEST(DecorationEvent, EnergyComesBackOneByOne) {
    DecorationGame game;
    game.model->TakeEnergy();
    game.model->TakeEnergy();
    struct {
        double minute;
        int energy;
    } cases[] = {{29, 3}, {59, 4}, {61, 5}, {500, 5}};
    for (auto [minute, energy] : cases) {
        DecorationGame::GoTo(minute);
        game.model->RecalculateEnergy(kHalfHour);
        EXPECT_EQ(game.model->EnergyCounter(), energy) << "after " << minute << " minutes";
    }
    for (int ahead : {10, 1000}) {  // minutes, by which the clock was wrong when it was taken
        // Energy taken at a time still to come would return only at minute 40 or 1030. Set back to
        // 0, the model has to count from there and be full at 30.
        DecorationGame::GoTo(ahead);
        game.model->TakeEnergy();
        DecorationGame::GoTo(0);
        game.model->RecalculateEnergy(kHalfHour);
        EXPECT_EQ(game.model->EnergyCounter(), 4);
        DecorationGame::GoTo(kHalfHour);
        game.model->RecalculateEnergy(kHalfHour);
        EXPECT_EQ(game.model->EnergyCounter(), 5);
    }
}

TEST(DecorationEvent, UnlimitedEnergyAddsUpAndCostsNothing) {
    DecorationGame game;
    game.model->AddUnlimitedEnergy(10);
    game.model->AddUnlimitedEnergy(30);
    // The spans add up to 10 + 30 = 40 minutes, so 39 is inside and 41 outside.
    DecorationGame::GoTo(39);
    game.model->TakeEnergy();
    EXPECT_EQ(game.model->EnergyCounter(), 5);
    DecorationGame::GoTo(41);
    EXPECT_FALSE(game.model->UnlimitedEnergy().Runs());
}

TEST(DecorationEvent, HammersFillTheChestsInTurn) {
    DecorationGame game;
    struct {
        int hammers;
        int current, needed, chest;
        const char* progress;
    } cases[] = {{4, 4, 10, 0, "0/2"}, {6, 0, 20, 1, "1/2"}, {15, 15, 20, 1, "1/2"}, {5, 0, 10, -1, "2/2"}};
    for (auto [hammers, current, needed, chest, progress] : cases) {
        // Hammers are first put aside and then moved to the bank by AddHummers.
        game.model->AddTempHummers(hammers);
        game.model->AddHummers();
        auto count = game.model->GetCurrentHummersCount();
        EXPECT_EQ(std::pair(count.current, count.needed), std::pair(current, needed));
        EXPECT_EQ(game.model->GetCurrentChestIndex(), chest);
        EXPECT_EQ(game.model->GetRewardsProgress(), progress);
    }
    // Filling chests doesn't spend hammers: 4 + 6 + 15 + 5 are all still there.
    EXPECT_EQ(game.model->HummersBank(), 30);
    EXPECT_TRUE(game.model->GetCurrentChestRewards().empty());
}

TEST(DecorationEvent, ObjectsAreRestoredForHammersAndStaySo) {
    DecorationGame game;
    game.model->AddTempHummers(11);
    game.model->AddHummers();
    // An object that isn't in the configuration can't be restored and costs nothing.
    EXPECT_FALSE(game.model->UpdateObject("Tower"));
    // Takes 4 of the 11 hammers. The next stage costs 8, more than the 7 left, so that call
    // changes nothing.
    EXPECT_TRUE(game.model->UpdateObject("Clock"));
    EXPECT_FALSE(game.model->UpdateObject("Clock")) << "7 hammers are left of 8";
    // A second model reads the same saved progress, which clearing then removes for the next one
    // too.
    auto later = DecorationGame::Read();
    EXPECT_EQ(later->GetObjectsData().at(0).currentStage, 1);
    EXPECT_EQ(later->HummersBank(), 7);
    later->ClearProgress();
    EXPECT_EQ(DecorationGame::Read()->GetCountOfUpdatedObjects(), 0);
}

TEST(DecorationEvent, WhoJoinsLateHasTimeToo) {
    DecorationGame game;
    // Just the level the entry asks for.
    App::SaveData().maxDoneLevel.SetValue(25);
    DecorationEventSettings settings("DecorationEventConfig");
    ASSERT_TRUE(settings.SetConfigValues(Entry()));
    GoToDay(20);
    EXPECT_TRUE(settings.CanTakePart());
    // A start slightly ahead of the clock still counts.
    settings.SetEventStartedDate(ServerTime::Now() + TimeSpan::FromMilliseconds(300));
    // The event ends on the 21st, but who starts on the 20th has minDuration, 72 hours, up to the
    // 23rd. This is hour 71.
    GoToDay(22, 23);
    EXPECT_TRUE(settings.IsOpen());
    settings.SetFinishEvent();
    DecorationEventSettings later("DecorationEventConfig");
    later.SetConfigValues(Entry());
    EXPECT_FALSE(later.IsOpen()) << "its end has been seen, also after a restart";
}

TEST(DecorationEvent, WhoHasRestoredAllCanPlayTheNextEdition) {
    DecorationGame game;
    DecorationEventSettings settings("DecorationEventConfig");
    settings.SetConfigValues(Entry());
    GoToDay(10);
    settings.BeginProgress();
    // Restoring everything moves the end close: the event is still open at once, but closed two
    // hours later.
    settings.SetEndDateAfterAllUpdates(ServerTime::Now());
    EXPECT_TRUE(settings.IsOpen());
    GoToDay(10, 2);
    EXPECT_FALSE(settings.IsOpen());
    // Another id is another edition: the old progress and the early end no longer apply.
    settings.SetConfigValues(Entry(R"({"id": 8})"));
    EXPECT_FALSE(settings.HasProgress());
    EXPECT_TRUE(settings.IsOpen());
}

TEST(DecorationEvent, AnotherPlayerNeitherFindsItClosedNorIsToldThatItEnds) {
    DecorationGame game;
    DecorationEventSettings settings("DecorationEventConfig");
    settings.SetConfigValues(Entry());
    GoToDay(10);
    settings.SetEventStartedDate(ServerTime::Now());
    settings.SetFinishEvent();
    ASSERT_FALSE(settings.IsOpen());
    // Drops both the start and the seen end, and saves that, so a new settings object finds the
    // event open as well.
    settings.BeginAnew();
    EXPECT_TRUE(settings.IsOpen());
    EXPECT_FALSE(settings.LastEventWasPlayed());
    DecorationEventSettings later("DecorationEventConfig");
    later.SetConfigValues(Entry());
    EXPECT_TRUE(later.IsOpen()) << "also after a restart";
}

TEST(DecorationEvent, AStartByAWrongClockCountsAsNone) {
    DecorationGame game;
    DecorationEventSettings settings("DecorationEventConfig");
    settings.SetConfigValues(Entry());
    GoToDay(20);
    Date late = settings.EndDate();
    settings.SetEventStartedDate(ServerTime::Now());
    // Starting on the 20th moves the end from the 21st to the 23rd.
    EXPECT_GT(settings.EndDate(), late);
    // Seen from the 10th, that start lies ten days ahead, so it is ignored and the end is the
    // entry's own again.
    GoToDay(10);
    EXPECT_FALSE(settings.LastEventWasPlayed());
    EXPECT_EQ(settings.EndDate(), late);
    settings.SetEventStartedDate(ServerTime::Now());
    EXPECT_TRUE(settings.LastEventWasPlayed());
    // The start is now 20 hours ahead, which is still accepted.
    GoToDay(9, 4);  // less than a day may be a journey
    EXPECT_TRUE(settings.LastEventWasPlayed());
}

TEST(DecorationEvent, ItsEntryMayKeepItClosed) {
    DecorationGame game;
    App::SaveData().maxDoneLevel.SetValue(25);
    GoToDay(10);
    for (const char* changes : {R"({"enabled": false})", R"({"endDate": "soon"})", R"({"levelBegin": 26})",
                                R"({"startDate": "2026-03-11T00:00:00"})", R"({"endDate": "2026-03-09T00:00:00"})",
                                R"({"startDate": "", "endDate": ""})"}) {
        DecorationEventSettings settings("DecorationEventConfig");
        // The entry itself can be read each time; it is the values in it that keep the event
        // closed on the 10th at level 25.
        ASSERT_TRUE(settings.SetConfigValues(Entry(changes)));
        EXPECT_FALSE(settings.CanTakePart()) << changes;
        EXPECT_FALSE(settings.LastEventWasPlayed()) << changes << ": nobody says goodbye";
    }
    // An id that is no number makes the entry unreadable.
    EXPECT_FALSE(DecorationEventSettings::CanRead(Entry(R"({"id": "seven"})")));
}

TEST(StationObject, IsNewWhereTheLightHasPassed) {
    Stage stage;
    auto& house =
        *Resources::Load<Template>("Prefabs/UIComponents/Decoration/Object")->Copy(stage.canvas).Get<ObjectToUpdate>();
    DecorationEventModel::ObjectUpdate next{.minimumLevel = 1, .cost = 5};
    house.InitStage({.objectName = house.animationName, .currentStage = 0, .updateData = next}, 1, 9);
    // The second call raises the stage from 0 to 1, and 9 - 5 = 4 goes with the cost. This step up
    // is what starts the crossing from the old picture to the new.
    house.InitStage({.objectName = house.animationName, .currentStage = 1, .updateData = next}, 1, 4);
    const auto& before = *house.updateStages[0]->Get<Image>();
    const auto& after = *house.updateStages[1]->Get<Image>();
    const Transform& sign = house.updateButton->Place();
    int crossing = 0;
    // The limit of 600 frames ends the loop if the old picture never goes away.
    for (; before.Object().Active() && crossing < 600; ++crossing) {
        // The two pictures share the area: what one gains the other loses, so there is neither gap
        // nor overlap.
        EXPECT_NEAR(before.fill + after.fill, 1, 0.001);
        EXPECT_EQ(sign.LocalScale(), Vec3()) << "the next price comes later";
        stage.Frames();
    }
    EXPECT_GT(crossing, 30);
    // Between half a second and two seconds at 60 frames a second.
    EXPECT_LT(crossing, 120);
    EXPECT_EQ(after.fill, 1);
    // The sign with the next price grows only after the crossing, and a second is enough for it.
    stage.Frames(60);
    EXPECT_EQ(sign.LocalScale(), Vec3(1, 1, 1));
}
