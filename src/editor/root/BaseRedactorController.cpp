/*
 * Asks App::Redactor() anew on each call, so no pointer to the editor is kept here.
 */
#include "editor/root/BaseRedactorController.h"

#include "app/App.h"
#include "editor/root/LevelRedactor.h"

RedactorModels& BaseRedactorController::Models() { return App::Redactor()->models; }
RedactorControllers& BaseRedactorController::Controllers() { return App::Redactor()->controllers; }
