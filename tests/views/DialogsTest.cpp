/*
 * Checks the common dialogs from opening to the actions that follow their closing. Tests open a
 * dialog through UIManager or a controller, let time pass until it is ready, then answer it by
 * button, Back key or force. What happened is gathered in local strings, lists or counters, which
 * also reveal actions that run twice. Settings of Device are shared by the whole program, so tests
 * that change them put them back at the end.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/App.h"
#include "app/AppControllers.h"
#include "data/LocalSaveData.h"
#include "engine/base/Device.h"
#include "engine/scene/Clock.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "foundation/localisation/TextTranslator.h"
#include "views/DialogsQueue.h"
#include "views/Views.h"
#include "views/dialogs/ConfirmDialogController.h"
#include "views/dialogs/DownloadDialogs.h"
#include "views/dialogs/GameBlockerDialog.h"
#include "views/dialogs/NativeInfoDialog.h"
#include "views/dialogs/OkDialog.h"
#include "views/dialogs/RateUsController.h"
#include "views/dialogs/SupportMail.h"

using Icon = ConfirmDialog::IconType;
using testing::ElementsAre;

namespace {

// Presses and releases the Back key with frames in between, so that both states are seen by the
// views.
void PressBack() {
    Input::PushKey(Key::Escape, true);
    ViewStage::Frames(2);
    Input::PushKey(Key::Escape, false);
    ViewStage::Frames(2);
}

// Shows what waits for how the dialog ends, while the game stands still.
std::vector<std::string> Blocked(double seconds, const std::function<void(GameBlockerDialog&)>& prepare) {
    ViewStage stage;
    std::vector<std::string> heard;
    // The game clock stands still, so any timeout that is heard must be counted in real time.
    Clock::SetScale(0);
    auto* dialog = UIManager::OpenDialog<GameBlockerDialog>();
    dialog->OnAutoClose.Add(nullptr, [&] { heard.push_back("late"); });
    dialog->OnCloseConditionSuccess.Add(nullptr, [&] { heard.push_back("done"); });
    // Runs after the dialog is opened but before the first frame, so a condition set here holds
    // from the first check on.
    prepare(*dialog);
    ViewStage::Pass(seconds);
    heard.push_back(stage.dialogs.DialogsShown() ? "open" : "closed");
    return heard;
}

}  // namespace

// Nothing happens at 9.9 s, while 11 s cover the ten seconds and the closing itself. Without auto
// close even 30 s change nothing, and a condition that holds ends the wait without "late" being
// heard.
TEST(GameBlocker, WaitsForItsConditionOrForTenSeconds) {
    EXPECT_THAT(Blocked(9.9, [](auto&) {}), ElementsAre("open"));
    EXPECT_THAT(Blocked(11, [](auto&) {}), ElementsAre("late", "closed"));
    EXPECT_THAT(Blocked(30, [](auto& dialog) { dialog.SetAutoClose(false); }), ElementsAre("open"));
    EXPECT_THAT(Blocked(1, [](auto& dialog) { dialog.closeCondition = [] { return true; }; }),
                ElementsAre("done", "closed"));
}

TEST(OkDialog, RunsItsActionOnce) {
    ViewStage stage;
    int closed = 0;
    auto* dialog = UIManager::OpenDialog<NoInternetDialog>();
    dialog->SetOnCloseAction([&] { ++closed; });
    // Back is pressed while the dialog is still opening and must be ignored: it neither closes the
    // dialog nor uses up the action.
    PressBack();
    EXPECT_EQ(closed, 0) << "it is still coming";
    ViewStage::Pass(0.5);
    // Two clicks and a Back press all ask for the same close, and the action may run for just one
    // of them.
    dialog->okButton->Click();
    dialog->okButton->Click();
    PressBack();
    EXPECT_EQ(closed, 1);
}

TEST(ConfirmDialog, ActsOnTheAnswerWhenItIsGone) {
    struct Case {
        bool isPositive;
        std::function<void(ConfirmDialog&)> answer;
        std::string acts;
    };
    // isPositive decides which button confirms: No when it is false, Yes when it is true. The
    // cancel button and Back both run the cancel action, while a forced close runs neither.
    const Case kCases[] = {
        {false, [](ConfirmDialog& dialog) { dialog.Object().Find("Panel/Buttons/No")->Get<Button>()->Click(); }, "yes"},
        {true, [](ConfirmDialog& dialog) { dialog.Object().Find("Panel/Buttons/Yes")->Get<Button>()->Click(); }, "yes"},
        {false, [](ConfirmDialog& dialog) { dialog.cancelButton->Click(); }, "no"},
        {false, [](ConfirmDialog&) { PressBack(); }, "no"},
        {false, [](ConfirmDialog& dialog) { dialog.ForceClose(); }, ""},
    };
    for (const Case& one : kCases) {
        ViewStage stage;
        // Answers are appended, so an action that ran twice would show up as "yesyes".
        std::string acted;
        auto* dialog = UIManager::OpenDialog<ConfirmDialog>();
        dialog->isPositive = one.isPositive;
        dialog->confirmAction = [&] { acted += "yes"; };
        dialog->cancelAction = [&] { acted += "no"; };
        dialog->Initialize("exit_game");
        ViewStage::Pass(0.5);
        one.answer(*dialog);
        // Right after the answer nothing has run yet; the action waits until the dialog has
        // closed.
        EXPECT_EQ(acted, "");
        ViewStage::Pass(0.5);
        EXPECT_EQ(acted, one.acts);
    }
}

TEST(ConfirmDialog, ShowsWhatLiveEventsWouldLose) {
    ViewStage stage;
    ConfirmDialogController controller;
    // Opens a new dialog on each call and lists its visible icons in the order of dialog->icons,
    // not in the order in which events were added. So WinStreak stands before Competition below,
    // although it was added later.
    auto icons = [&] {
        auto* dialog = controller.OpenConfirmDialog(Icon::Lives, "exit_game", "BTN_Yes", "BTN_No", {});
        std::vector<Icon> shown;
        for (const auto& [type, icon] : dialog->icons)
            if (icon->Active()) shown.push_back(type);
        return std::pair(dialog, shown);
    };
    EXPECT_THAT(icons().second, ElementsAre(Icon::Lives));

    controller.AddCompetition({}, "exit_lvl_dial_main");
    controller.AddWinStreak({ElementType::RowBomb, ElementType::AreaBomb}, "exit_lvl_dial_event");
    auto [dialog, shown] = icons();
    EXPECT_THAT(shown, ElementsAre(Icon::Lives, Icon::WinStreak, Icon::Competition));
    EXPECT_EQ(dialog->infoText->originText, "exit_lvl_dial_event") << "the last one holds";
    std::vector<bool> boosters;
    // The parent of each image is what gets switched on or off. Two boosters were given for four
    // places, so the last two are hidden.
    for (const auto& image : dialog->boosterImages) boosters.push_back(image->Object().Parent()->Active());
    EXPECT_THAT(boosters, ElementsAre(true, true, false, false));

    controller.AddKitchen("exit_lvl_dial_event");
    // The kitchen icon replaces all others, even Lives and the two events added before.
    EXPECT_THAT(icons().second, ElementsAre(Icon::Kitchen));
    controller.ClearData();
    // The controller keeps its events from one dialog to the next until ClearData; after that only
    // the icon passed in by the caller is left.
    EXPECT_THAT(icons().second, ElementsAre(Icon::Lives));
}

TEST(NativeInfoDialog, IsLeftOnlyByWhatItsDataSays) {
    ViewStage stage;
    int pressed = 0;
    NativeInfoDialogData data{.title = "A title", .description = "As it stands"};
    // The last argument tells whether the button closes the dialog: Stay just runs its action,
    // Close has no action and only closes.
    data.AddButton("Stay", [&] { ++pressed; }, false);
    data.AddButton("Close", {}, true);
    auto* dialog = UIManager::OpenDialog<NativeInfoDialog>();
    dialog->Initialize(data);
    // Even a dialog opened later and at the OverAll level must stay beneath this one.
    auto* other = UIManager::OpenDialog<NoInternetDialog>(DialogOrderLevel::OverAll);
    EXPECT_LT(other->Canvas()->Order(), dialog->Canvas()->Order());
    other->ForceClose();
    ViewStage::Pass(0.5);
    EXPECT_EQ(dialog->description->Get<Label>()->text, "As it stands");
    std::vector<Button*> buttons;
    for (SceneObject* button : dialog->buttonsContainer->Children()) buttons.push_back(button->Get<Button>());
    // Back has no effect here, and Stay can be pressed again and again, so two clicks count 2 and
    // the dialog remains open.
    PressBack();
    buttons[0]->Click();
    buttons[0]->Click();
    EXPECT_EQ(pressed, 2);
    EXPECT_FALSE(dialog->IsClosing());
    buttons[1]->Click();
    EXPECT_TRUE(dialog->IsClosing());
}

namespace {

// Reports a download whose state the test sets by hand. The dialog shares the object, so a change
// to current shows up in it while it is open.
struct Download : BundleDownloads {
    std::optional<BundleDownload> current = BundleDownload{0.125f, "1 / 8 MB"};
    std::optional<BundleDownload> Current() const override { return current; }
    int CountOfDownloadingBundles() const override { return 2; }
    void StartDownloadingAllBundles() override {}
    void OnBundleLoaded() override {}
    void AllBundlesLoadingCompleted() override {}
};

}  // namespace

TEST(InfoOfDownloading, TellsAPlayerWhoStaysOffline) {
    ViewStage stage;
    auto download = std::make_shared<Download>();
    Device::SetNetwork(NetworkReach::None);
    auto* dialog = UIManager::OpenDialog<InfoOfDownloadingDialog>();
    dialog->Initialize(download);
    // At 4.9 s offline the dialog is still alone; by 5.4 s the notice about the missing connection
    // lies on top of it.
    ViewStage::Pass(4.9);
    EXPECT_EQ(stage.dialogs.Dialogs().size(), 1u);
    // 0.125 is 12.5 percent, which becomes 12 and not 13.
    EXPECT_EQ(dialog->currentProgressAsPercentageText->text, "12%") << "halves go to the even number";
    ViewStage::Pass(0.5);
    EXPECT_TRUE(dynamic_cast<NoInternetDialog*>(stage.dialogs.TopDialog()));
    Device::SetNetwork(NetworkReach::Local);
    // With the network back, the notice goes away without being answered and the download dialog
    // remains.
    ViewStage::Pass(0.5);
    EXPECT_EQ(stage.dialogs.Dialogs().size(), 1u);
    download->current->isLoaded = true;
    ViewStage::Pass(0.5);
    EXPECT_FALSE(stage.dialogs.DialogsShown());
    Device::SetNetwork({});
}

TEST(RateUs, AsksAtTheStartLevelAndThenAtEachDistance) {
    struct Case {
        int level, repeat;
        bool asks;
    };
    // With a distance of 20 the question comes at 25 and at 25 + 20 = 45, but not at 24 or 44. A
    // distance of 0 means no repeats, so 45 stays silent.
    for (auto [level, repeat, asks] :
         {Case{24, 20, false}, Case{25, 20, true}, Case{44, 20, false}, Case{45, 20, true}, Case{45, 0, false}}) {
        ViewStage stage;
        RateUsController& controller = *App::Controllers().rateUsController;
        auto isAsked = [] {
            App::Controllers().mainMenuDialogsQueue->ShowDialogs();
            return dynamic_cast<RateUsDialog*>(UIManager::DialogManager().TopDialog()) != nullptr;
        };
        controller.Initialize({.enabled = true, .repeatLevel = repeat});
        App::SaveData().maxDoneLevel.SetValue(level);
        EXPECT_EQ(isAsked(), asks) << level << " " << repeat;
        // The screen must be empty before the second check, or the first question would be found
        // again.
        UIManager::DialogManager().CloseAll();
        ViewStage::Pass(0.1);
        controller.CheckRateUs();
        EXPECT_FALSE(isAsked()) << "once for a level";
    }
}

TEST(RateUs, NeverAsksAgainWhoHasGoneToTheStore) {
    ViewStage stage;
    std::vector<std::string> opened;
    // Notes the address instead of opening it, and returns true as if that had worked.
    Device::SetOpener([&](const std::string& address) {
        opened.push_back(address);
        return true;
    });
    RateUsController& controller = *App::Controllers().rateUsController;
    // Start and distance of 1 would make every level ask, so silence at level 2 can only come from
    // the earlier visit to the store.
    controller.Initialize({.enabled = true, .startLevel = 1, .repeatLevel = 1});
    auto* question = controller.ShowRateUsDialog();
    ViewStage::Pass(0.5);
    question->buttonsRate.back()->Click();
    ViewStage::Pass(0.5);
    EXPECT_TRUE(dynamic_cast<RateUsThanksDialog*>(stage.dialogs.TopDialog()));
    EXPECT_EQ(opened.size(), 1u);
    UIManager::DialogManager().CloseAll();
    ViewStage::Pass(0.1);
    controller.Initialize({.enabled = true, .startLevel = 1, .repeatLevel = 1});
    App::SaveData().maxDoneLevel.SetValue(2);
    App::Controllers().mainMenuDialogsQueue->ShowDialogs();
    EXPECT_FALSE(stage.dialogs.DialogsShown());
    // The opener refers to the local list opened, so it must be removed before the test returns.
    Device::SetOpener({});
}

TEST(SupportMail, KeepsEverySymbolOfItsTexts) {
    ViewStage stage;
    std::string body = SupportMail::GetMailBody({{"Level", "7"}}, "");
    // Six line breaks leave the player room to write above the ruled line, and each pair of
    // details follows below it as " Level : 7".
    EXPECT_EQ(body.substr(0, 6), "\n\n\n\n\n\n");
    EXPECT_THAT(body, testing::EndsWith("______________________________\n\n Level : 7"));
}
