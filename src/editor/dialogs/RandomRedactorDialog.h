/*
 * Specialises the counts dialog for typed numbers: rows supply them, while the inherited dialog
 * creates the rows and gathers the results.
 */
#pragma once

#include "editor/dialogs/ElementCountsDialog.h"

class InputField;
class Label;

class RandomRedactorItem : public ElementCountItem {
public:
    Ref<InputField> odds;
    Ref<Label> labelText;

    int Probability() const;
    // Read by the inherited dialog on OK.
    int Count() const override { return Probability(); }

protected:
    void OnWake() override;
    void ShowCount(int count) override;
};

// How often a random piece becomes which bomb.
class RandomRedactorDialog : public ElementCountsDialog {};
