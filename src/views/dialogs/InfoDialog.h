#pragma once

#include <string>

#include "views/BaseDialog.h"

class TextTranslator;

// Tells the player something, given by its key.
class InfoDialog : public DataContextDialog<std::string> {
public:
    Ref<TextTranslator> textTranslatorMessage;
    Ref<Button> buttonOk;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnBackButton() override { Close(); }
};
