#pragma once

#include "editor/dialogs/InfoRedactorDialog.h"

// What the checks of a level have found.
class RestrictionsRedactorDialog : public InfoRedactorDialog {
public:
    Ref<SceneObject> smile;  // for a level without faults
    Ref<SceneObject> sad;

    void Initialize(const std::string& text) override;
};
