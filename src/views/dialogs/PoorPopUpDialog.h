#pragma once

#include <string>

#include "views/BaseDialog.h"

class TextTranslator;

// Says one thing, given by its key, right after it was opened.
class PoorPopUpDialog : public BaseDialog {
public:
    Ref<TextTranslator> infoText;

    void Initialize(const std::string& infoKey);

protected:
    virtual void OnInitialize() {}
};
