#include "editor/goals/RewardsRedactorDialog.h"

#include "editor/root/GlobalData.h"
#include "editor/root/SpritesController.h"
#include "editor/widgets/ItemsGenerator.h"
#include "editor/widgets/NumField.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"

namespace editor {

COMPONENT(RewardPanel, Component).Needs("icon", &RewardPanel::icon).Needs("countField", &RewardPanel::countField);

void RewardPanel::Initialize(ElementType type, int count) {
    elementType_ = type;
    countField->SetValue(count);
    icon->SetPicture(SpritesController::GetSprite(type, 0));
}

int RewardPanel::Count() const { return countField->Value(); }

}  // namespace editor

COMPONENT(RewardsRedactorDialog, BaseRedactorDialog).Needs("generator", &RewardsRedactorDialog::generator);

// Bombs, and what else is in it already.
void RewardsRedactorDialog::Initialize(const Rewards& rewards) {
    Rewards offered;
    for (ElementType bomb : GlobalData::advanced) offered[bomb] = 0;
    for (const auto& [type, count] : rewards) offered[type] = count;
    for (const auto& [type, count] : offered) {
        panels_.push_back(generator->Generate<editor::RewardPanel>());
        panels_.back()->Initialize(type, count);
    }
}

void RewardsRedactorDialog::OnConfirm() {
    Rewards rewards;
    for (const editor::RewardPanel* panel : panels_)
        if (panel->Count() > 0) rewards[panel->Type()] = panel->Count();
    OnSelectEvent(rewards);
}
