/*
 * Opens the editor's dialogs on a stage of their own, drives them through their fields, buttons
 * and pushed keys, and counts the events they raise. A test opens the dialog, subscribes, waits
 * for it to settle, acts, and then looks at the result. What a click confirms is checked at once,
 * while the dialogs that appear or go are checked after another wait. Settings, input and the
 * dialog manager are shared by the whole program, so each scenario builds a fresh stage.
 */
#include <gtest/gtest.h>

#include "data/AppSettings.h"
#include "editor/dialogs/ConfirmRedactorPasswordDialog.h"
#include "editor/dialogs/InfoRedactorDialog.h"
#include "editor/dialogs/InputRedactorDialog.h"
#include "editor/dialogs/RandomRedactorDialog.h"
#include "engine/base/Store.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Stage.h"
#include "views/UIManager.h"

namespace {

struct DialogStage : Stage {
    // The store opens once the Stage base exists and closes before that base is destroyed. The
    // frame loop is reset first, while the store is still open.
    DialogStage() { Store::Open(""); }
    ~DialogStage() {
        FrameLoop::ResetAll();
        Store::Close();
    }
    // Long enough for a dialog to finish opening or closing; the last test here sees no CloseEvent
    // before this wait and one after it.
    static void Wait() { Frames(40); }
};

TEST(AccessCode, LetsNothingThroughButTheRightOne) {
    struct Case {
        std::string code;
        std::string typed;
        bool isRight;
    };
    // The match is exact: one trailing space makes "1224 " wrong. An empty code is no open door
    // either, as an empty input doesn't confirm it.
    for (const Case& one :
         {Case{"1224", "1224", true}, Case{"1224", "1224 ", false}, Case{"1224", "", false}, Case{"", "", false}}) {
        DialogStage stage;
        AppSettings::Instance().productionAccessPassword = one.code;
        auto* dialog = UIManager::OpenDialog<ConfirmRedactorPasswordDialog>();
        int confirmed = 0;
        dialog->ConfirmEvent.Add(nullptr, [&] { ++confirmed; });
        DialogStage::Wait();
        dialog->inputField->SetText(one.typed);
        dialog->okButton->Click();
        EXPECT_EQ(confirmed, one.isRight ? 1 : 0) << one.code << " / " << one.typed;
        DialogStage::Wait();
        // A wrong code brings up the info dialog on top. After the right one no such dialog may be
        // there.
        EXPECT_EQ(dynamic_cast<InfoRedactorDialog*>(UIManager::DialogManager().TopDialog()) != nullptr, !one.isRight);
    }
}

TEST(AccessCode, CancelConfirmsNothing) {
    DialogStage stage;
    auto* dialog = UIManager::OpenDialog<ConfirmRedactorDialog>();
    int confirmed = 0;
    dialog->ConfirmEvent.Add(nullptr, [&] { ++confirmed; });
    DialogStage::Wait();
    dialog->cancelButton->Click();
    DialogStage::Wait();
    EXPECT_EQ(confirmed, 0);
    EXPECT_FALSE(UIManager::DialogManager().DialogsShown());
}

TEST(AccessCode, EscapeTakesBackTheTypingFirst) {
    DialogStage stage;
    auto* dialog = UIManager::OpenDialog<ConfirmRedactorPasswordDialog>();
    DialogStage::Wait();
    Input::PushText("12");
    DialogStage::Frames();
    EXPECT_EQ(dialog->inputField->Text(), "12") << "it waits for the code";
    // Press and release get a frame each, so the second call counts as a new press and not as a
    // key still held. The first press empties the field, the second closes the dialog.
    auto press = [] {
        Input::PushKey(Key::Escape, true);
        DialogStage::Frames();
        Input::PushKey(Key::Escape, false);
        DialogStage::Frames();
    };
    press();
    EXPECT_EQ(dialog->inputField->Text(), "");
    EXPECT_FALSE(dialog->IsClosing());
    press();
    EXPECT_TRUE(dialog->IsClosing());
}

TEST(InputOfTheEditor, SaysNothingOfAnEmptyText) {
    // The text given to Initialize is what the OK button hands on when nothing more is typed. The
    // dialog closes for the empty text as well as for "Pond".
    for (std::string typed : {"", "Pond"}) {
        DialogStage stage;
        auto* dialog = UIManager::OpenDialog<InputRedactorDialog>();
        dialog->Initialize("Title", "Information", typed);
        std::string heard;
        dialog->InputEvent.Add(nullptr, [&](const std::string& text) { heard = text; });
        DialogStage::Wait();
        dialog->okButton->Click();
        EXPECT_EQ(heard, typed);
        EXPECT_TRUE(dialog->IsClosing());
    }
}

TEST(CountsOfPieces, AreOfferedForBombsAndWhatIsThere) {
    DialogStage stage;
    auto* dialog = UIManager::OpenDialog<RandomRedactorDialog>();
    dialog->Initialize({{ElementType::RowBomb, 2}, {ElementType::Simple, 7}});
    OrderedMap<ElementType, int> chosen;
    dialog->OnSelectEvent.Add(nullptr, [&](const auto& counts) { chosen = counts; });
    DialogStage::Wait();
    // FlyBomb has an item although Initialize didn't name it. RowBomb starts at 2 and gets a text
    // that is no number.
    for (auto* item : dialog->Object().GetAllInChildren<RandomRedactorItem>()) {
        if (item->Type() == ElementType::RowBomb) item->odds->SetText("none");
        if (item->Type() == ElementType::FlyBomb) item->odds->SetText("1500");
    }
    dialog->okButton->Click();
    // RowBomb drops out instead of keeping its 2, 1500 is cut to 1000, and the untouched 7 of
    // Simple passes through.
    EXPECT_EQ(chosen, (OrderedMap<ElementType, int>{{ElementType::FlyBomb, 1000}, {ElementType::Simple, 7}}));
}

TEST(InfoOfTheEditor, TellsOnceThatItHasGone) {
    DialogStage stage;
    auto* dialog = UIManager::OpenDialog<InfoRedactorDialog>();
    int closed = 0;
    dialog->CloseEvent.Add(nullptr, [&] { ++closed; });
    DialogStage::Wait();
    Input::PushKey(Key::Escape, true);
    DialogStage::Frames();
    // Escape has already begun the closing, so this second request must not lead to a second
    // event. CloseEvent comes when the closing is over, not when it is asked for.
    dialog->Close();
    EXPECT_EQ(closed, 0);
    DialogStage::Wait();
    EXPECT_EQ(closed, 1);
}

}  // namespace
