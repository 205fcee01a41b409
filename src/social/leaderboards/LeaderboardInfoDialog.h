/*
 * A dialog whose opener calls Initialize with a text key after opening it, as the texts are filled
 * only then; the back button closes it like okButton.
 */
#pragma once

#include "foundation/localisation/LocalizationFieldKey.h"
#include "views/BaseDialog.h"

class TextTranslator;

// Tells from which level on there are leaderboards.
class LeaderboardInfoDialog : public DataContextDialog<LocalizationFieldKey> {
public:
    Ref<Button> okButton;
    Ref<TextTranslator> infoText;
    Ref<TextTranslator> descriptionText;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnBackButton() override { Close(); }
};
