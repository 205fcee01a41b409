#pragma once

#include "editor/root/RedactorControllers.h"
#include "editor/root/RedactorModels.h"

class LevelRedactorScreen;

// The level editor, which only developers can open: App::Redactor.
class LevelRedactor {
public:
    RedactorModels models;
    RedactorControllers controllers;
    Ref<LevelRedactorScreen> screen;  // while a level is being edited

    LevelRedactor();
};
