/*
 * Adds two buttons to the preview of a piece, each of which opens a dialog on one of the piece's
 * count lists and writes the chosen counts back.
 */
#include "editor/field/MatchLayer.h"

#include "editor/dialogs/RandomRedactorDialog.h"
#include "editor/goals/RewardsRedactorDialog.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "views/UIManager.h"

COMPONENT(MatchLayer, MatchLayerPreview)
    .Needs("moreButton", &MatchLayer::moreButton)
    .Needs("rewardsButton", &MatchLayer::rewardsButton);

void MatchLayer::OnWake() {
    moreButton->OnClick.Add(
        this, [this] { Edit<RandomRedactorDialog>(Data()->probabilities, &LayerConfigData::SetProbabilities); });
    rewardsButton->OnClick.Add(this,
                               [this] { Edit<RewardsRedactorDialog>(Data()->rewards, &LayerConfigData::SetRewards); });
}

void MatchLayer::UpdateView() {
    MatchLayerPreview::UpdateView();
    moreButton->Object().SetActive(Data()->element == ElementType::Random);
    // Any piece that already holds something keeps the button, so that its rewards stay editable;
    // a surprise box has it even when empty.
    rewardsButton->Object().SetActive(!Data()->rewards.empty() || Data()->element == ElementType::SurpriseBox);
}

// Serves both lists: the setter comes as a member pointer and is applied to what Data() gives at
// the time of choosing, not of opening.
template <class Dialog>
void MatchLayer::Edit(const Counts& counts, void (LayerConfigData::*set)(Counts)) {
    auto* dialog = UIManager::OpenDialog<Dialog>();
    dialog->Initialize(counts);
    dialog->OnSelectEvent.Add(this, [this, set](const Counts& chosen) {
        (*Data().*set)(chosen);
        UpdateView();
    });
}
