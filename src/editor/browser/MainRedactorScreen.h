#pragma once

#include "views/BaseScreen.h"

// Where the editor begins: the levels of an account.
class MainRedactorScreen : public BaseScreen {
public:
    Ref<Button> backButton;  // to the map
    Ref<Button> refreshButton;
    Ref<Button> saveAllButton;

protected:
    void OnWake() override;
    void OnShowBegin() override;
};
