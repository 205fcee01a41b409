#pragma once

#include <functional>

#include "views/BaseDialog.h"

class TextTranslator;

struct ClearProgressData {
    int level = 0;  // the highest finished one
    std::function<void()> OnClear;
};

// The player may start over at the first level, or keep what was reached. Nothing opens it yet: AccountController asks
// by a ConfirmDialog before an account is left.
class ClearProgressDialog : public DataContextDialog<ClearProgressData> {
public:
    Ref<Button> btnClear;
    Ref<Button> btnKeep;
    Ref<TextTranslator> txtKeepLevel;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnBackButton() override { Close(); }
};
