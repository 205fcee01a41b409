/*
 * Brings one level onto the screen: it mends the grid, makes the configuration the active one, and
 * hands it to the panels, which all work on the same object. While the screen is in use the editor
 * points to it; hiding it ends that and stops a running colour test.
 */
#include "editor/screen/LevelRedactorScreen.h"

#include "app/App.h"
#include "board/config/DBLevelData.h"
#include "editor/browser/MainRedactorScreen.h"
#include "editor/dialogs/InfoRedactorDialog.h"
#include "editor/field/FieldPanel.h"
#include "editor/root/LevelRedactor.h"
#include "editor/screen/ColorsPanel.h"
#include "editor/screen/LevelConfigPanel.h"
#include "editor/screen/NavigationPanel.h"
#include "engine/scene/ComponentType.h"
#include "views/UIManager.h"

COMPONENT(LevelRedactorScreen, BaseView)
    .Needs("levelConfigPanel", &LevelRedactorScreen::levelConfigPanel)
    .Needs("navigationPanel", &LevelRedactorScreen::navigationPanel)
    .Needs("fieldPanel", &LevelRedactorScreen::fieldPanel)
    .Needs("colorsPanel", &LevelRedactorScreen::colorsPanel);

void LevelRedactorScreen::OnInitialize() {
    contextData->DeleteEvent.Add(this, [] { UIManager::ChangeScreen<MainRedactorScreen>(); });
    const ILevelData::Config level = contextData->ConfigData();
    // Comes before the panels, so that they never build on a grid that is too small.
    RepairSize(level->grid);
    // Controllers such as the one behind the colour toggles write to the active level, so it must
    // be this one before the panels can be used.
    ActiveLevelController::SetActiveLevel(level);
    levelConfigPanel->SetLevel(contextData);
    navigationPanel->SetLevel(contextData);
    fieldPanel->Initialize(level);
    colorsPanel->Initialize(level);
    App::Redactor()->screen = this;
}

void LevelRedactorScreen::OnShowEnd() {
    DataContextScreen::OnShowEnd();
    // Gives null for a level of another kind, which then has no fault to report.
    auto* stored = dynamic_cast<DBLevelData*>(contextData.get());
    // Waits until the screen is shown, because a change of screen closes the dialogs.
    if (stored && stored->IsUnreadable())
        UIManager::OpenDialog<InfoRedactorDialog>()->Initialize(
            stored->Name() + " can't be read. This is a new one in its place.\n\n" + stored->Fault());
}

void LevelRedactorScreen::OnHideBegin() {
    DataContextScreen::OnHideBegin();
    navigationPanel->StopColorTest();
    App::Redactor()->screen = nullptr;
}

void LevelRedactorScreen::RepairSize(GridConfigData& grid) {
    // Each side is judged alone: if only the width is too small, the height stays. The second
    // check passes on the width as the first one left it.
    if (grid.sizeX < GridConfigData::kMinSize) grid.SetSize(GridConfigData::kDefaultSize, grid.sizeY);
    if (grid.sizeY < GridConfigData::kMinSize) grid.SetSize(grid.sizeX, GridConfigData::kDefaultSize);
}
