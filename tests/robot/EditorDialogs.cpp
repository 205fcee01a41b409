// Samples of the level editor's dialogs.

#include "board/config/DBLevelData.h"
#include "editor/dialogs/CloneRedactorDialog.h"
#include "editor/dialogs/ConfirmRedactorPasswordDialog.h"
#include "editor/dialogs/InfoRedactorDialog.h"
#include "editor/dialogs/InputRedactorDialog.h"
#include "editor/dialogs/LoadingRedactorDialog.h"
#include "editor/dialogs/RandomRedactorDialog.h"
#include "editor/dialogs/RestrictionsRedactorDialog.h"
#include "editor/store/DBStorageData.h"
#include "robot/DialogSamples.h"

namespace {

// Registers samples of the editor's dialogs under their names, each with a function that opens the
// dialog and fills it with fixed content. A name with a slash shows the same dialog in another
// state. Dialogs that need no content go straight to DialogSamples::Open.
constexpr const char* kQuestion = "Delete level num:\"105\" from user \"production\"?";

// For the dialogs whose Initialize takes nothing but a text.
template <class Dialog>
void Show(const std::string& text) {
    UIManager::OpenDialog<Dialog>()->Initialize(text);
}

// The level exists only for this call and belongs to no hub; its number is the one in the question
// above.
void AskWhereToClone() {
    DBLevelData level(nullptr);
    level.SetLevelNum(105);
    UIManager::OpenDialog<CloneRedactorDialog>()->Initialize(level, DBStorageData::Users());
}

// Filled while the program loads, so nothing may be opened here: the entries are functions, called
// when a sample is wanted.
const bool kEditorDialogs = DialogSamples::Add({
    {"CloneRedactorDialog", &AskWhereToClone},
    {"ConfirmRedactorDialog", [] { Show<ConfirmRedactorDialog>(kQuestion); }},
    {"ConfirmRedactorPasswordDialog", &DialogSamples::Open<ConfirmRedactorPasswordDialog>},
    {"ConfirmRedactorPasswordDialog/Delete", [] { Show<ConfirmRedactorPasswordDialog>(kQuestion); }},
    {"InfoRedactorDialog", [] { Show<InfoRedactorDialog>("Incorrect password!"); }},
    {"InputRedactorDialog",
     [] {
         UIManager::OpenDialog<InputRedactorDialog>()->Initialize("New level", "What is it called?", "The frozen pond");
     }},
    {"LoadingRedactorDialog", &DialogSamples::Open<LoadingRedactorDialog>},
    {"RandomRedactorDialog",
     [] {
         // Three kinds of piece with different numbers, 40, 25 and 10, so that the rows can be
         // told apart.
         UIManager::OpenDialog<RandomRedactorDialog>()->Initialize(
             {{ElementType::RowBomb, 40}, {ElementType::AreaBomb, 25}, {ElementType::Simple, 10}});
     }},
    {"RestrictionsRedactorDialog",
     [] {
         // Four faults, one on each line; the sample after it passes an empty text for a level
         // without faults.
         Show<RestrictionsRedactorDialog>(
             "- More then one cells pointing gravity to: Point(3, 2, Match)\n- Move count can't be 0\n"
             "- Goals list is empty\n- Basket exits but there is no DropDownElements");
     }},
    {"RestrictionsRedactorDialog/Good", [] { Show<RestrictionsRedactorDialog>(""); }},
});

}  // namespace
