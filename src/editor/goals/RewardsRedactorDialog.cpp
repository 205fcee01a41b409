/*
 * Uses a number field to show and read the count of each reward; the dialog itself adds nothing to
 * ElementCountsDialog.
 */
#include "editor/goals/RewardsRedactorDialog.h"

#include "editor/widgets/NumField.h"
#include "engine/scene/ComponentType.h"

namespace editor {

COMPONENT(RewardPanel, ElementCountItem).Needs("countField", &RewardPanel::countField);

int RewardPanel::Count() const { return countField->Value(); }
void RewardPanel::ShowCount(int count) { countField->SetValue(count); }

}  // namespace editor

COMPONENT(RewardsRedactorDialog, ElementCountsDialog);
