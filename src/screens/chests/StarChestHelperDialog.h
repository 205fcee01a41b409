#pragma once

#include "views/BaseDialog.h"

class TextTranslator;

// Tells how many stars the chest asks for.
class StarChestHelperDialog : public DataContextDialog<int> {
public:
    Ref<TextTranslator> descriptionTranslation;
    Ref<Button> closeButton;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnBackButton() override { Close(); }
};
