/*
 * Checks in which order the main menu queue opens its dialogs, how many fit into one visit and
 * what waits for the next. The tests add openers to the queue; each notes its name in asked when
 * the queue calls it, then opens a dialog or returns null. Closing the open dialog and letting
 * time pass brings the queue to its next opener. The lists in asked therefore show the queue's
 * choices, including openers that had nothing to show.
 */
#include "views/DialogsQueue.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "views/Views.h"
#include "views/dialogs/UpdateGameDialog.h"

using testing::ElementsAre;
using testing::IsEmpty;

// Known by their names.
class MainMenuScreen : public BaseScreen {};
class AwesomeDealDialog : public BaseDialog {};

COMPONENT(MainMenuScreen, BaseScreen);
COMPONENT(AwesomeDealDialog, BaseDialog);

namespace {

// These types add nothing to BaseDialog, so differences in order and in limits come from the type
// that an opener is added with.
class LevelUpGameEventDialog : public BaseDialog {};
class StarterPackDialog : public BaseDialog {};
class MoreLivesDialog : public BaseDialog {};
class AllLevelsDoneDialog : public BaseDialog {};
class IceSculptureGiftDialog : public BaseDialog {};
class DecorationEventWelcomeDialog : public BaseDialog {};
class KitchenWelcomeDialog : public BaseDialog {};
class XmasLightsEventDialog : public BaseDialog {};
class PreLevelDialog : public BaseDialog {};

COMPONENT(LevelUpGameEventDialog, BaseDialog);
COMPONENT(StarterPackDialog, BaseDialog);
COMPONENT(MoreLivesDialog, BaseDialog);
COMPONENT(AllLevelsDoneDialog, BaseDialog);
COMPONENT(IceSculptureGiftDialog, BaseDialog);
COMPONENT(DecorationEventWelcomeDialog, BaseDialog);
COMPONENT(KitchenWelcomeDialog, BaseDialog);
COMPONENT(XmasLightsEventDialog, BaseDialog);
COMPONENT(PreLevelDialog, BaseDialog);

// Takes every screen but HarborScreen as its own, so the queue works on TownScreen as well as on
// MainMenuScreen.
struct TownQueue : MainMenuDialogsQueue {
    bool IsOnItsScreen() const override { return UIManager::ScreenManager().CurrentScreenName() != "HarborScreen"; }
};

struct QueueStage : ViewStage {
    QueueStage() {
        UIManager::ForceChangeToScreen<TownScreen>();
        Pass(0.1);
    }
    template <class D>
    void Add(const std::string& name, bool hasSomething = true) {
        // The opener runs later, when the queue gets to it, so name and hasSomething are captured
        // by value. It also keeps this, so the stage must stay where it is for as long as the
        // queue holds openers.
        queue.Add<D>([this, name, hasSomething]() -> D* {
            asked.push_back(name);
            // Null means there is nothing to show, and the queue goes on to the next opener
            // without waiting for a close.
            if (!hasSomething) return nullptr;
            std::string type = BaseManager::NameOf<D>();
            D* dialog = UIManager::OpenDialog<D>(
                Template::Parse(type, "<Object name=\"" + type + "\"><Canvas/><" + type + "/></Object>"));
            // Keeps the dialog opened last, which is the one that Close will act on.
            open = dialog;
            return dialog;
        });
    }
    void AddDue(const std::string& name) {
        queue.AddDue([this, name]() -> BaseDialog* {
            asked.push_back(name);
            return nullptr;
        });
    }
    void Close() {
        // Within this time the queue can open its next dialog, which then replaces open, so
        // repeated calls work through the queue.
        open->Close();
        Pass(0.3);
    }
    // Answers what was asked until all were closed.
    std::vector<std::string> ComeToMap() {
        UIManager::ForceChangeToScreen<MainMenuScreen>(
            Template::Parse("MainMenuScreen", "<Object name='MainMenuScreen'><Canvas/><MainMenuScreen/></Object>"));
        queue.ShowDialogs();
        while (dialogs.DialogsShown()) Close();
        // The loop ends once no dialog is shown; by then the queue must have finished too, not
        // just paused.
        EXPECT_FALSE(queue.IsRunning());
        // Hands out the names and leaves asked empty, so the next visit is checked on its own.
        return std::exchange(asked, {});
    }

    TownQueue queue;
    Ref<BaseDialog> open;
    std::vector<std::string> asked;
};

}  // namespace

TEST(DialogsQueue, OpensTheMostImportantOneAfterTheOther) {
    QueueStage stage;
    auto* busy = UIManager::OpenDialog<MovingDialog>();
    stage.Add<MoreLivesDialog>("lives");
    stage.Add<MovingDialog>("unknown");
    stage.Add<StarterPackDialog>("second offer");
    stage.Add<LevelUpGameEventDialog>("no event", false);
    stage.Add<AwesomeDealDialog>("old deal");
    stage.Add<AwesomeDealDialog>("deal");
    EXPECT_THAT(stage.asked, IsEmpty()) << "something else is open";
    busy->Close();
    stage.Pass(0.3);
    // The event has nothing to show, so the deal follows at once. "old deal" is not asked, because
    // a later opener for the same dialog type takes its place.
    EXPECT_THAT(stage.asked, ElementsAre("no event", "deal"));
    stage.Close();
    EXPECT_THAT(stage.asked, ElementsAre("no event", "deal", "lives")) << "one offer is enough";
    stage.Close();
    stage.Close();
    EXPECT_THAT(stage.asked, ElementsAre("no event", "deal", "lives", "unknown"));
    EXPECT_FALSE(stage.queue.IsRunning());
}

TEST(DialogsQueue, NobodyMeetsMoreThanTwoOnTheMapBeforeTheLevelThatThePlayerHasAskedFor) {
    QueueStage stage;
    // Keeps the queue still while it is filled. Otherwise the first Add would open its dialog at
    // once, as nothing else is open.
    stage.queue.isHeldBack = true;
    stage.Add<PreLevelDialog>("level");
    stage.Add<MovingDialog>("unknown");
    stage.Add<AllLevelsDoneDialog>("last");
    stage.Add<MoreLivesDialog>("lives");
    stage.Add<LevelUpGameEventDialog>("event");
    stage.Add<StarterPackDialog>("pack");
    // Event and pack fill the visit, and the level still follows as the third. The rest is kept
    // for the next visit rather than dropped.
    EXPECT_THAT(stage.ComeToMap(), ElementsAre("event", "pack", "level"));
    EXPECT_THAT(stage.ComeToMap(), ElementsAre("lives", "last", "unknown")) << "small ones count less";
}

TEST(DialogsQueue, WhatThePlayerIsOwedComesAlsoToAFullVisit) {
    QueueStage stage;
    stage.queue.isHeldBack = true;
    stage.Add<PreLevelDialog>("level");
    stage.Add<StarterPackDialog>("pack");
    stage.Add<LevelUpGameEventDialog>("event");
    stage.Add<IceSculptureGiftDialog>("gift");
    stage.Add<UpdateGameDialog>("news", false);
    // Uses up the visit's limit as it starts. The gift and the level come all the same, while the
    // pack and the event are left out.
    stage.queue.OnStart.Add(nullptr, [&stage] {
        for (int dialog = 0; dialog < 3; ++dialog) stage.queue.CountAnother();
    });
    EXPECT_THAT(stage.ComeToMap(), ElementsAre("news", "gift", "level")) << "the others come after it";
}

TEST(DialogsQueue, AnEventInWhichLevelsCountBeginsBeforeWhatCanWait) {
    QueueStage stage;
    stage.queue.isHeldBack = true;
    stage.Add<DecorationEventWelcomeDialog>("station");
    stage.Add<KitchenWelcomeDialog>("kitchen");
    stage.Add<LevelUpGameEventDialog>("event");
    stage.Add<XmasLightsEventDialog>("lights");
    // The station and the kitchen were added first but have to wait: the event and the lights take
    // both places of this visit.
    EXPECT_THAT(stage.ComeToMap(), ElementsAre("event", "lights"));
    EXPECT_THAT(stage.ComeToMap(), ElementsAre("station", "kitchen"));
}

TEST(DialogsQueue, AStartLeavesWhatOthersHaveAdded) {
    QueueStage stage;
    auto* busy = UIManager::OpenDialog<MovingDialog>();
    stage.queue.OnStart.Add(nullptr, [&] { stage.AddDue("news"); });
    stage.Add<MoreLivesDialog>("lives");
    // Breaking the queue stops it but keeps its entries, so "lives" is still asked after the new
    // start.
    stage.queue.BreakQueue();
    stage.queue.ShowDialogs();
    busy->Close();
    stage.Pass(0.3);
    stage.Close();
    EXPECT_THAT(stage.asked, ElementsAre("lives", "news")) << "which is due once";
}

TEST(DialogsQueue, NothingLandsOnTheNextScreen) {
    QueueStage stage;
    stage.Add<MoreLivesDialog>("lives");
    stage.Add<MovingDialog>("note");
    // "lives" is open by now and "note" waits. The change of screen takes the open dialog away,
    // and TownQueue does not accept HarborScreen, so "note" must not be asked there.
    UIManager::ChangeScreen<HarborScreen>();
    stage.Pass(0.5);
    EXPECT_THAT(stage.asked, ElementsAre("lives"));
    EXPECT_FALSE(stage.dialogs.DialogsShown());
    UIManager::ChangeScreen<TownScreen>();
    stage.Pass(0.5);
    stage.queue.ShowDialogs();
    EXPECT_THAT(stage.asked, ElementsAre("lives", "note")) << "it has waited";
}
