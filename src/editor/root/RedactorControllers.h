/*
 * Gathers one instance of each controller, which code reaches through App::Redactor() or
 * BaseRedactorController::Controllers().
 */
#pragma once

#include "editor/checks/RestrictionsController.h"
#include "editor/painting/ToolsController.h"
#include "editor/root/ActiveLevelController.h"
#include "editor/root/ColorController.h"
#include "editor/root/DBStorageController.h"
#include "editor/root/GoalsController.h"
#include "editor/root/LayersController.h"
#include "editor/root/SpritesController.h"

// What the editor's views can do.
class RedactorControllers {
public:
    ActiveLevelController activeLevel;
    ToolsController tools;
    LayersController layers;
    ColorController colors;
    SpritesController sprites;
    GoalsController goals;
    // DBLevelsController::Play asks this one for faults before it starts a level.
    editor::RestrictionsController restrictions;
    DBStorageController dbStorage;
};
