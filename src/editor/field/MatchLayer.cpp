#include "editor/field/MatchLayer.h"

#include "editor/dialogs/RandomRedactorDialog.h"
#include "editor/goals/RewardsRedactorDialog.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "views/UIManager.h"
#include "views/transitions/AlphaTransition.h"

COMPONENT(MatchLayer, MatchLayerPreview)
    .Needs("moreButton", &MatchLayer::moreButton)
    .Needs("rewardsButton", &MatchLayer::rewardsButton);

void MatchLayer::OnWake() {
    moreButton->OnClick.Add(this, [this] { EditProbabilities(); });
    rewardsButton->OnClick.Add(this, [this] { EditRewards(); });
}

void MatchLayer::UpdateView() {
    MatchLayerPreview::UpdateView();
    moreButton->Object().SetActive(Data()->element == ElementType::Random);
    rewardsButton->Object().SetActive(!Data()->rewards.empty() || Data()->element == ElementType::SurpriseBox);
}

void MatchLayer::EditProbabilities() {
    auto* dialog = UIManager::OpenDialog<RandomRedactorDialog, AlphaTransition>();
    dialog->Initialize(Data()->probabilities);
    dialog->OnSelectEvent.Add(this, [this](const auto& weights) {
        Data()->SetProbabilities(weights);
        UpdateView();
    });
}

void MatchLayer::EditRewards() {
    auto* dialog = UIManager::OpenDialog<RewardsRedactorDialog, AlphaTransition>();
    dialog->Initialize(Data()->rewards);
    dialog->OnSelectEvent.Add(this, [this](const auto& rewards) {
        Data()->SetRewards(rewards);
        UpdateView();
    });
}
