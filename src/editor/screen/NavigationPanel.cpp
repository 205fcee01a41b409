/*
 * Runs the buttons around the open level: moving to others, playing, saving, copying, and testing
 * colours. Actions are bound once and use whatever level SetLevel gave last, so it must be called
 * before a click. Two routines run beside them, the colour test and the short notice after saving,
 * and each is kept so that it can be stopped.
 */
#include "editor/screen/NavigationPanel.h"

#include <utility>

#include "app/App.h"
#include "board/config/DBLevelData.h"
#include "board/config/IHubData.h"
#include "editor/browser/MainRedactorScreen.h"
#include "editor/colours/TestColorRandomCommand.h"
#include "editor/dialogs/InfoRedactorDialog.h"
#include "editor/field/FieldPanel.h"
#include "editor/goals/GoalsRedactorDialog.h"
#include "editor/goals/ScoreRedactorDialog.h"
#include "editor/root/DBLevelsController.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "rules/level/Location.h"
#include "views/UIManager.h"

COMPONENT(NavigationPanel, Component)
    .Needs("homeButton", &NavigationPanel::homeButton)
    .Needs("playButton", &NavigationPanel::playButton)
    .Needs("previousButton", &NavigationPanel::previousButton)
    .Needs("nextButton", &NavigationPanel::nextButton)
    .Needs("saveButton", &NavigationPanel::saveButton)
    .Needs("duplicateButton", &NavigationPanel::duplicateButton)
    .Needs("tasksButton", &NavigationPanel::tasksButton)
    .Needs("testColorsButton", &NavigationPanel::testColorsButton)
    .Needs("scoreButton", &NavigationPanel::scoreButton)
    .Needs("fieldPanel", &NavigationPanel::fieldPanel)
    .Needs("saveText", &NavigationPanel::saveText);

namespace {

constexpr int kTestedBoards = 50;
constexpr int kTestedColors = 4;
constexpr float kSavedSeconds = 2;

// A hub may have no level to give in that direction; then the screen stays.
void Edit(const IHubData::Level& level) {
    if (level) DBLevelsController::Edit(level);
}

}  // namespace

void NavigationPanel::OnWake() {
    auto bind = [this](const Ref<Button>& button, std::function<void()> action) {
        button->OnClick.Add(this, std::move(action));
    };
    bind(homeButton, [] { UIManager::ChangeScreen<MainRedactorScreen>(); });
    // The hub is used without a check here and for the next level, which relies on SetLevel
    // disabling both buttons when there is none.
    bind(previousButton, [this] { Edit(level_->Hub()->GetPreviosLevel(*level_)); });
    bind(nextButton, [this] { Edit(level_->Hub()->GetNextLevel(*level_)); });
    bind(playButton, [this] {
        // Marks the faults on the board first, so they can be seen there when Play refuses to
        // start.
        fieldPanel->ShowFaults();
        DBLevelsController::Play(level_);
    });
    bind(saveButton, [this] { Save(); });
    bind(duplicateButton, [this] { level_->Duplicate(level_->ConfigData()); });
    bind(tasksButton,
         [this] { UIManager::OpenDialog<GoalsRedactorDialog>()->Initialize("Tasks", level_->ConfigData()); });
    bind(scoreButton, [] { UIManager::OpenDialog<ScoreRedactorDialog>(); });
    bind(testColorsButton, [this] {
        // Keeping the routine lets OnFrame disable the button while it runs, and StopColorTest end
        // it.
        colorTest_ = Start(std::make_shared<TestColorRandomCommand>(level_, kTestedBoards, kTestedColors)->Execute());
    });
}

void NavigationPanel::SetLevel(std::shared_ptr<ILevelData> level) {
    level_ = std::move(level);
    // The test was started for the old size, so it doesn't go on after a change.
    level_->ConfigData()->SizeChangeEvent.Add(this, [this] { StopColorTest(); });
    const IHubData* hub = level_->Hub();
    previousButton->interactable = hub && !hub->IsFirst(*level_);
    nextButton->interactable = hub && !hub->IsLast(*level_);
    // The notice hangs on the level's event and not on the button, so it also appears for saves
    // that start elsewhere.
    if (auto* stored = dynamic_cast<DBLevelData*>(level_.get()))
        stored->SaveEvent.Add(this, [this](DBLevelData& saved) {
            // Otherwise the earlier notice would reset the text too soon: after saves at 0 and 1.5
            // seconds it would do so at 2 and not at 3.5.
            saved_.Stop();
            saved_ = Start(ShowSaved(DBLevelsController::SavedText(saved)));
        });
}

void NavigationPanel::Save() {
    auto* stored = dynamic_cast<DBLevelData*>(level_.get());
    // The flag is only touched for an unreadable level. The first try finds false, sets it and
    // warns; the second finds true and goes on to save.
    if (stored && stored->IsUnreadable() && !std::exchange(wasWarned_, true))
        return UIManager::OpenDialog<InfoRedactorDialog>()->Initialize(
            stored->Name() + " is there, but can't be read. Save again to replace it by what you see here.");
    level_->Save(level_->ConfigData(), true);
}

// Takes the text by value, since a routine can outlive the caller's string.
Routine NavigationPanel::ShowSaved(std::string text) {
    saveText->text = std::move(text);
    co_yield RealSeconds{kSavedSeconds};
    saveText->text = "Save";
}

// Asked on each frame, because the test can also end by itself.
void NavigationPanel::OnFrame() { testColorsButton->interactable = !colorTest_.Running(); }

// Its level goes with it.
void NavigationPanel::StopColorTest() {
    // Leaving the screen calls this even without a test. A location that exists then isn't the
    // test's, and must stay.
    if (!colorTest_.Running()) return;
    colorTest_.Stop();
    // The test may be stopped while there is no location yet.
    if (App::Location()) App::Location()->Destroy();
}
