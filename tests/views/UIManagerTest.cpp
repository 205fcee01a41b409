/*
 * Drives screens, dialogs and permanent views through UIManager and checks the order of their
 * steps, their place above one another and the input that reaches them. A test sets up a
 * ViewStage, whose diary gathers what views and managers report, and lets time go by with Pass and
 * Frames. TakeDiary also empties the diary, so it is called without a check wherever earlier steps
 * would get into the next list. Views that may be destroyed while the test still asks for them are
 * held in a Ref, which turns false then.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "data/AppConfig.h"
#include "engine/input/Input.h"
#include "engine/scene/Clock.h"
#include "engine/scene/Template.h"
#include "engine/ui/Image.h"
#include "views/CoveredDialog.h"
#include "views/DialogBackgroundTransparency.h"
#include "views/ScreenUpdateManager.h"
#include "views/Views.h"
#include "views/animated/CanvasExtension.h"
#include "views/transitions/AlphaTransition.h"

using testing::ElementsAre;

TEST(Screens, TheOldOneLivesUntilTheNextHasBegunToShow) {
    ViewStage stage;
    auto* town = UIManager::ChangeScreen<TownScreen>();
    EXPECT_THAT(stage.TakeDiary(), ElementsAre("TownScreen current", "TownScreen show"));
    EXPECT_FALSE(stage.screens.TransitionActive());
    EXPECT_EQ(town->Canvas()->Layer(), SortingLayer::UI);
    EXPECT_EQ(town->Canvas()->Order(), 7) << "of its template";
    // Lets the first screen finish coming and drops its "shown", so that the next list begins with
    // the change itself.
    ViewStage::Pass(0.1);
    stage.TakeDiary();

    Ref<HarborScreen> harbor = UIManager::ChangeScreen<HarborScreen>();
    EXPECT_FALSE(harbor->Object().Active());
    EXPECT_EQ(UIManager::ChangeScreen<TownScreen>(), nullptr) << "one change at a time";
    EXPECT_TRUE(stage.screens.IsCurrentScreen<TownScreen>());
    ViewStage::Pass(0.2);
    // ElementsAre wants exactly this order. The old screen is reported hidden only after the next
    // one's show, so there is no moment with neither of them.
    EXPECT_THAT(stage.TakeDiary(), ElementsAre("TownScreen hide", "HarborScreen current", "HarborScreen show",
                                               "TownScreen hidden", "HarborScreen shown"));
    EXPECT_TRUE(harbor->Active());
    EXPECT_TRUE(ScreenUpdateManager::IsCurrentScreen("HarborScreen"));
}

TEST(Screens, AChangeClosesDialogsEvenWhenItIsRefused) {
    ViewStage stage;
    UIManager::OpenDialog<NoteDialog>();
    // The refusal comes back as null, but the open dialog is closed all the same, and no
    // transition is left running.
    EXPECT_EQ(UIManager::ChangeScreen<LevelRedactorScreen>(), nullptr) << "players don't get the editor";
    EXPECT_FALSE(stage.dialogs.DialogsShown());
    EXPECT_FALSE(stage.screens.TransitionActive());
    // This is a global setting, so the test puts it back itself. The check in between is an
    // EXPECT, which goes on after a failure and so still reaches the reset.
    AppConfig::DEV_BUILD = true;
    EXPECT_NE(UIManager::ChangeScreen<LevelRedactorScreen>(), nullptr);
    AppConfig::DEV_BUILD = false;
}

TEST(Screens, ADialogThatAChangeClosesLeadsNowhereElse) {
    ViewStage stage;
    // The change below closes this dialog, and its event then asks for another change in the
    // middle of the first. The inner request has to get null, and the outer one still has to
    // succeed.
    UIManager::OpenDialog<NoteDialog>()->OnHideBeginEvent.Add(
        nullptr, [](BaseView&) { EXPECT_EQ(UIManager::ChangeScreen<CoveringScreen>(), nullptr); });
    EXPECT_NE(UIManager::ChangeScreen<HarborScreen>(), nullptr);
    EXPECT_FALSE(UIManager::LoadingScreen());
}

TEST(Screens, ALoaderCoversTheCurrentOneAndBringsUpTheNext) {
    ViewStage stage;
    Ref<TownScreen> town = UIManager::ChangeScreen<TownScreen>();
    ViewStage::Pass(0.1);
    stage.TakeDiary();
    UIManager::ChangeScreen<CoveringScreen>();
    // A loader shows without becoming the current screen, so there is no "CoveringScreen current"
    // here and the town is still the current one below.
    EXPECT_THAT(stage.TakeDiary(), ElementsAre("CoveringScreen show"));
    EXPECT_TRUE(UIManager::IsLoadingScreen());
    EXPECT_TRUE(stage.screens.TransitionActive());
    EXPECT_EQ(stage.screens.CurrentScreen(), town.Get());

    // Goes through while the loader's transition is active, a state in which ChangeScreen would
    // return null.
    UIManager::ForceChangeToScreen<HarborScreen>();
    EXPECT_FALSE(stage.screens.TransitionActive());
    EXPECT_EQ(stage.screens.CurrentScreenName(), "HarborScreen");
    EXPECT_TRUE(town) << "the loader has to end it";

    // The loader from the change above hasn't been ended, so for a moment there could be two;
    // after a frame just the new one may be left.
    UIManager::ChangeScreen<CoveringScreen>();
    ViewStage::Frames();
    EXPECT_EQ(Scene::FindAll<CoveringScreen>().size(), 1u) << "a new loader replaces the one before";
}

TEST(Screens, AMissingOrWrongTemplateChangesNothing) {
    // A local type that no COMPONENT line registers, so it can't be made from a template.
    struct LostScreen : BaseScreen {};
    ViewStage stage;
    UIManager::ChangeScreen<TownScreen>();
    EXPECT_EQ(UIManager::ChangeScreen<LostScreen>(), nullptr);
    // The first template lacks the screen component and the second lacks the canvas; a screen
    // needs both.
    for (const char* xml : {"<Object><Canvas/></Object>", "<Object><HarborScreen/></Object>"})
        EXPECT_EQ(UIManager::ChangeScreen<HarborScreen>(Template::Parse("Wrong", xml)), nullptr) << xml;
    EXPECT_FALSE(stage.screens.TransitionActive());
    EXPECT_TRUE(stage.screens.CurrentScreen()->Active());
}

TEST(Dialogs, GoThroughTheirLife) {
    ViewStage stage;
    UIManager::ChangeScreen<TownScreen>();
    ViewStage::Pass(0.1);
    Clock::SetScale(0);  // a level stands still while a dialog is open
    ViewStage::Frames();
    stage.TakeDiary();
    // With the clock's scale at 0, the dialog still has to come, take clicks and leave.
    Ref<NoteDialog> note = UIManager::OpenDialog<NoteDialog>();
    EXPECT_THAT(stage.TakeDiary(), ElementsAre("NoteDialog show", "NoteDialog open"));
    EXPECT_FALSE(stage.screens.CurrentScreen()->Active());
    ViewStage::Tap({0, 0});
    EXPECT_EQ(note->clicks, 0) << "it is still coming";
    ViewStage::Pass(0.5);
    ViewStage::Tap({0, 0});
    EXPECT_EQ(note->clicks, 1);

    // The second call must add nothing: the list below has a single "hide" and a single "closed".
    note->Close();
    note->Close();
    // Calls the handler directly, past the search for what lies under a finger, so the dialog
    // itself has to ignore clicks once it is closing.
    note->button->OnClick();
    EXPECT_EQ(note->clicks, 1);
    EXPECT_TRUE(stage.dialogs.DialogsShown());
    ViewStage::Pass(0.1);
    // "shown" belongs to the half second before the tap, as the diary wasn't taken since. With a
    // usual close, "closed" comes before "hidden"; with ForceClose it is the other way round.
    EXPECT_THAT(stage.TakeDiary(),
                ElementsAre("NoteDialog shown", "NoteDialog hide", "NoteDialog closed", "NoteDialog hidden"));
    EXPECT_FALSE(note);
    EXPECT_EQ(stage.dialogs.TopDialog(), nullptr);
    EXPECT_TRUE(stage.screens.CurrentScreen()->Active());
}

TEST(Dialogs, TheBackKeyReachesTheTopOne) {
    ViewStage stage;
    auto* below = UIManager::OpenDialog<NoteDialog>();
    auto* top = UIManager::OpenDialog<NoteDialog>();
    auto press = [] {
        Input::PushKey(Key::Escape, true);
        Input::PushKey(Key::Escape, false);
        ViewStage::Frames(2);
    };
    press();
    EXPECT_EQ(top->backs, 0) << "it is still coming";
    ViewStage::Pass(0.1);
    press();
    EXPECT_EQ(top->backs, 1);
    top->Close();
    ViewStage::Pass(0.1);
    press();
    // Exactly one shows that the earlier presses didn't fall through to this dialog: neither the
    // one made while the top was still coming nor the one that the top took.
    EXPECT_EQ(below->backs, 1);
}

// Who taps a button three times quickly shouldn't meet one of the dialog that it opens.
TEST(Dialogs, TakeNoTapThatWasMeantForWhatTheyCover) {
    // The second round is the control, without a finger that goes down early. The fade takes 0.3
    // s. In the first round the finger goes down at 0.25, while the dialog is coming, and up at
    // 0.35, when it has come. The taps after pauses of 0.1 and 0.2 s still belong to that row and
    // don't count; the one after 0.4 s does. So the rounds end with 1 and 3 clicks.
    for (bool tapsOn : {true, false}) {
        ViewStage stage;
        auto* dialog = UIManager::OpenDialog<NoteDialog, AlphaTransition>(0.3f);
        ViewStage::Pass(0.25);
        if (tapsOn) Stage::Finger({}, true);
        ViewStage::Pass(0.1);
        Stage::Finger({}, false);
        ViewStage::Pass(0.1);
        Stage::Tap({});
        ViewStage::Pass(0.2);
        Stage::Tap({});
        EXPECT_EQ(dialog->clicks, tapsOn ? 0 : 2);
        ViewStage::Pass(0.4);
        Stage::Tap({});
        EXPECT_EQ(dialog->clicks, tapsOn ? 1 : 3);
    }
}

TEST(Dialogs, HearThePlayerWhoNeverStopsTapping) {
    ViewStage stage;
    auto* dialog = UIManager::OpenDialog<NoteDialog, AlphaTransition>(0.3f);
    // The pauses of 0.15 s are shorter than the ones that kept a row of taps going above. The row
    // may not shut the player out for ever, so at least one of ten taps has to count; which one is
    // left open.
    for (int i = 0; i < 10; ++i) {
        ViewStage::Pass(0.15);
        Stage::Tap({});
    }
    EXPECT_GE(dialog->clicks, 1);
}

TEST(Dialogs, LaterOnesOfABandLieHigher) {
    ViewStage stage;
    // Opens a dialog at a level and gives back the order of its canvas.
    auto order = [](DialogOrderLevel level) { return UIManager::OpenDialog<NoteDialog>(level)->Canvas()->Order(); };
    EXPECT_EQ(order(DialogOrderLevel::Average), 51);
    EXPECT_EQ(order(DialogOrderLevel::Average), 52);
    stage.dialogs.CloseAll();
    // Goes on with 53 and doesn't start again at 51, although all dialogs have been told to close.
    EXPECT_EQ(order(DialogOrderLevel::Average), 53);
    // This level doesn't count up: both dialogs get 29, which keeps them below the ones of
    // Average.
    EXPECT_EQ(order(DialogOrderLevel::Low), 29);
    EXPECT_EQ(order(DialogOrderLevel::Low), 29);
    EXPECT_EQ(order(DialogOrderLevel::High), 10001);
    EXPECT_EQ(order(DialogOrderLevel::OverAll), 13001);
}

TEST(Dialogs, ClosingByTypeTakesTheLastOne) {
    ViewStage stage;
    auto* first = UIManager::OpenDialog<NoteDialog>();
    Ref<NoteDialog> second = UIManager::OpenDialog<NoteDialog>();
    UIManager::OpenDialog<MovingDialog>();
    // Takes the later of the two notes, although a dialog of another type lies on top of it.
    UIManager::CloseDialog<NoteDialog>();
    ViewStage::Pass(0.1);
    EXPECT_FALSE(second);
    EXPECT_THAT(stage.dialogs.Dialogs(), ElementsAre(first, testing::_));
    UIManager::CloseDialog<MovingDialog>();
    // The one dialog of this type is already closing, and a further call must do no harm.
    UIManager::CloseDialog<MovingDialog>();
}

TEST(Dialogs, OneClosedByForceIsGoneAtOnceAndLeavesTheOthersAlone) {
    ViewStage stage;
    auto* below = UIManager::OpenDialog<NoteDialog>();
    Ref<MovingDialog> top = UIManager::OpenDialog<MovingDialog>();
    stage.TakeDiary();
    // The dialog hasn't finished coming, so the force runs through all that is left of its life,
    // "shown" included. The second call adds no step.
    top->ForceClose();
    top->ForceClose();
    EXPECT_THAT(stage.TakeDiary(),
                ElementsAre("MovingDialog shown", "MovingDialog hide", "MovingDialog hidden", "MovingDialog closed"));
    // The steps are over, but the object stays until the next frame, so the pointer can still be
    // used here.
    EXPECT_EQ(stage.dialogs.TopDialog(), top.Get());
    ViewStage::Frames();
    EXPECT_FALSE(top);
    // Null is expected although the dialog below is still open and active.
    EXPECT_EQ(stage.dialogs.TopDialog(), nullptr);
    EXPECT_TRUE(below->Active()) << "as after any other close";
}

TEST(Dialogs, ATapBesideThemClosesThem) {
    ViewStage stage;
    Ref<NoteDialog> note = UIManager::OpenDialog<NoteDialog>();
    ViewStage::Pass(0.1);
    ViewStage::Tap({800, 400});
    ViewStage::Pass(0.1);
    EXPECT_FALSE(note);
}

TEST(Dialogs, TwoBackgroundsAreDarkTogether) {
    // Each pair has the alpha of the top background and the one expected below it. Layers of 0.5
    // and 0.3 let 0.5 * 0.7 = 0.35 through, which makes a darkness of 0.65. A top one of 0.8 or 1
    // is darker than that by itself, so the lower one goes to 0.
    for (auto [upper, lower] : {std::pair{0.5f, 0.3f}, {0.8f, 0.f}, {1.f, 0.f}}) {
        ViewStage stage;
        BaseManager::UiTransform().Add<DialogBackgroundTransparency>();
        auto* below = UIManager::OpenDialog<NoteDialog>();
        UIManager::OpenDialog<MovingDialog>();
        ViewStage::Frames();
        EXPECT_NEAR(below->imageBackground->color.a, 0.5f, 0.01f) << "the top one has none";
        auto* top = UIManager::OpenDialog<NoteDialog>();
        top->imageBackground->color.a = upper;
        top->Get<CoveredDialog>()->covers = false;
        ViewStage::Frames();
        EXPECT_NEAR(below->imageBackground->color.a, lower, 1e-4f);
    }
}

TEST(Dialogs, FadeWhileAnotherStandsOnThem) {
    ViewStage stage;
    // Both checks want the exact end of a fade, 1 or 0, so a tint that is still on its way fails
    // either of them.
    auto isSeen = [](const NoteDialog& note) { return OuterStyles().Tint(note.button->Object()).a == 1; };
    auto isHidden = [](const NoteDialog& note) { return OuterStyles().Tint(note.button->Object()).a == 0; };
    auto* first = UIManager::OpenDialog<NoteDialog>();
    auto* waits = UIManager::OpenDialog<MovingDialog>();
    ViewStage::Pass(0.3);
    EXPECT_TRUE(isSeen(*first)) << "below one that only waits";
    waits->Close();
    auto* second = UIManager::OpenDialog<NoteDialog>();
    // Gives the button a canvas of its own with the second dialog's order. It then stays visible
    // while the background of its own dialog fades out.
    Canvas& raised = first->button->Object().Add<Canvas>();
    CanvasExtension::UpdateOrder(raised, SortingLayer::UI, second->Canvas()->Order());
    ViewStage::Pass(0.3);
    EXPECT_TRUE(isSeen(*first)) << "raised above the second";
    EXPECT_EQ(OuterStyles().Tint(first->imageBackground->Object()).a, 0);
    auto* third = UIManager::OpenDialog<NoteDialog>();
    ViewStage::Pass(0.3);
    // The raised button has no more than the second dialog's order, so the third one hides it,
    // too.
    EXPECT_TRUE(isHidden(*first) && isHidden(*second) && isSeen(*third));
    third->Close();
    ViewStage::Pass(0.3);
    EXPECT_TRUE(isSeen(*first) && isSeen(*second));
    second->Close();
    first->Close();
    ViewStage::Frames();
    // With the second one closing, the first would be uncovered and fade in again; as it is
    // leaving itself, its background has to stay at 0.
    EXPECT_EQ(OuterStyles().Tint(first->imageBackground->Object()).a, 0) << "doesn't come back to leave";
}

TEST(PermanentViews, AreShownAndHiddenAnyNumberOfTimes) {
    ViewStage stage;
    // Hiding a view that was never created gives null.
    EXPECT_EQ((UIManager::HidePermanentView<CounterPanel, InstantTransition>()), nullptr);
    auto* panel = UIManager::CreatePermanentView<CounterPanel>();
    EXPECT_FALSE(panel->Object().Active());
    // 12000 lies between the dialogs of High, from 10001, and those of OverAll, from 13001.
    EXPECT_EQ(panel->Canvas()->Order(), 12000);
    UIManager::HidePermanentView<CounterPanel, InstantTransition>();
    ViewStage::Frames();
    EXPECT_FALSE(panel->Object().Active()) << "it is hidden from the start";
    // The panel is used further on, so a permanent view has to outlive a cleared scene.
    Scene::Clear();
    // The second round starts from a panel that has been shown and hidden before, not from a new
    // one.
    for (int i = 0; i < 2; ++i) {
        stage.TakeDiary();
        UIManager::ShowPermanentView<CounterPanel, AlphaTransition>(0.2f);
        // Asking again while it is coming must not start it over: the list below has one "show".
        UIManager::ShowPermanentView<CounterPanel, AlphaTransition>(0.2f);
        ViewStage::Pass(0.3);
        EXPECT_TRUE(panel->Object().Active());
        UIManager::HidePermanentView<CounterPanel, AlphaTransition>(0.2f);
        // Half of the fade of 0.2 s, and the panel has to stay active until its end.
        ViewStage::Pass(0.1);
        EXPECT_TRUE(panel->Object().Active());
        ViewStage::Pass(0.2);
        EXPECT_FALSE(panel->Object().Active());
        EXPECT_THAT(stage.TakeDiary(),
                    ElementsAre("CounterPanel show", "CounterPanel shown", "CounterPanel hide", "CounterPanel hidden"));
    }
    UIManager::ShowPermanentView<CounterPanel, AlphaTransition>(0.2f);
    UIManager::HidePermanentView<CounterPanel, AlphaTransition>(0.2f);
    // Cancelling in the middle of a show followed by a hide must leave no transition behind, and
    // the panel hidden.
    for (const auto& transition : UIManager::PermanentViewManager().ActiveTransition()) transition->Cancel();
    EXPECT_TRUE(UIManager::PermanentViewManager().ActiveTransition().empty());
    EXPECT_FALSE(panel->Object().Active());
    UIManager::PermanentViewManager().DestroyPermanentView(*panel);
    EXPECT_EQ(UIManager::GetPermanentView<CounterPanel>(), nullptr);
}
