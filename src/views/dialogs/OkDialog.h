#pragma once

#include <functional>
#include <utility>

#include "foundation/localisation/LocalizationFieldKey.h"
#include "views/BaseDialog.h"

class TextTranslator;

// Says one thing until the player agrees.
class OkDialog : public DataContextDialog<LocalizationFieldKey> {
public:
    static OkDialog* Tell(LocalizationFieldKey text);  // none without its template

    Ref<Button> okButton;
    Ref<TextTranslator> infoText;

    void SetOnCloseAction(std::function<void()> onClose) { onCloseAction_ = std::move(onClose); }
    void Close() override;  // and runs that action at once

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnBackButton() override { Close(); }

private:
    std::function<void()> onCloseAction_;
};

class NoInternetDialog : public OkDialog {
protected:
    void OnShowBegin() override;
};
