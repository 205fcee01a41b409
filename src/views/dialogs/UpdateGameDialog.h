#pragma once

#include "data/UpdateGameData.h"
#include "views/BaseDialog.h"

// Leads to the newer game in the store. One that must be had leaves no other way.
class UpdateGameDialog : public DataContextDialog<UpdateGameData> {
public:
    Ref<Button> closeButton;
    Ref<Button> updateButton;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnBackButton() override;
};
