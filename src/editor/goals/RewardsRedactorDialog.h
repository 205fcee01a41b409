#pragma once

#include "editor/dialogs/ElementCountsDialog.h"

class NumField;

namespace editor {

class RewardPanel : public ElementCountItem {
public:
    Ref<NumField> countField;

    int Count() const override;

protected:
    void ShowCount(int count) override;
};

}  // namespace editor

// What a piece of the board holds.
class RewardsRedactorDialog : public ElementCountsDialog {};
