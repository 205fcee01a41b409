#pragma once

#include "events/pot/GoldenPotEventDialog.h"

// How the golden pot works. The pot's own dialog comes back behind it.
class GoldenPotHelperDialog : public DataContextDialog<GoldenPotDialogData> {
public:
    Ref<Button> closeButton;
    Ref<TextTranslator> descriptionTranslation;
    Ref<SceneObject> tapToContinue;

    void Close() override;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnShowEnd() override;
    void OnHideBegin() override;
    void OnBackButton() override { Close(); }

private:
    void ShowPot() const;
};
