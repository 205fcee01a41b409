/*
 * Fades out the parts of a dialog while one that covers lies above it, and brings them back
 * afterwards. Each late frame HighestAbove looks for the highest covering order, and only a change
 * of it makes OnLateFrame collect parts and start tweens. Once its hide begins, a dialog neither
 * fades by this code nor counts as a cover for others.
 */
#include "views/CoveredDialog.h"

#include <algorithm>

#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "views/UIManager.h"

COMPONENT(CoveredDialog, Component).Field("covers", &CoveredDialog::covers);

namespace {

// In step with the clips of the dialogs above, so that their shades are as dark together as one.
constexpr float kGoes = 0.15f;
constexpr float kComesBack = 0.12f;
constexpr float kWaitsToComeBack = 0.06f;

// The largest parts in which nothing is raised to that order.
void CollectBelow(SceneObject& part, int order, std::vector<SceneObject*>& found) {
    auto isRaised = [order](const Canvas* canvas) { return canvas->OwnSorting() && canvas->Order() >= order; };
    // A part without raised canvases is taken whole. If one child holds a canvas raised to the
    // order, the parent isn't taken, but its other children still can be.
    if (std::ranges::none_of(part.GetAllInChildren<Canvas>(), isRaised)) return found.push_back(&part);
    // A part that is raised itself stays visible with all that is under it.
    if (auto* canvas = part.Get<Canvas>(); canvas && isRaised(canvas)) return;
    for (SceneObject* child : part.Children()) CollectBelow(*child, order, found);
}

}  // namespace

void CoveredDialog::OnWake() {
    dialog_ = Get<BaseDialog>();
    if (dialog_) dialog_->OnHideBeginEvent.Add(this, [this](BaseView&) { leaves_ = true; });
}

// For a dialog at 51 with covers at 52 and 53 this is 53, so a canvas must be raised to at least
// 53 to stay visible. 0 when nothing covers.
int CoveredDialog::HighestAbove() const {
    int highest = 0;
    for (const BaseDialog* dialog : UIManager::DialogManager().Dialogs()) {
        const auto* other = dialog->Get<CoveredDialog>();
        if (!other || !other->covers || other->leaves_) continue;
        if (int order = dialog->Canvas()->Order(); order > dialog_->Canvas()->Order())
            highest = std::max(highest, order);
    }
    return highest;
}

// One that leaves stays as it is.
void CoveredDialog::OnLateFrame() {
    if (!dialog_ || leaves_) return;
    int above = HighestAbove();
    // Without this, the tweens would be killed and started again each frame.
    if (above == highestAbove_) return;
    highestAbove_ = above;
    std::vector<SceneObject*> covered;
    // With no cover the list stays empty, so the last loop fades each group back in.
    if (above != 0) CollectBelow(Object(), above, covered);
    // Empty references go first, because the code below reads the object of each group.
    std::erase_if(faded_, [](const auto& group) { return !group; });
    auto isFaded = [this](const SceneObject* part) {
        return std::ranges::any_of(faded_, [part](const auto& group) { return &group->Object() == part; });
    };
    // Groups of its own, beside those that transitions fade.
    for (SceneObject* part : covered)
        if (!isFaded(part)) faded_.emplace_back(part->Add<CanvasGroup>());
    for (const auto& group : faded_) {
        // Asks for the tree, not for equality: a part faded earlier may now lie inside a larger
        // covered one, and has to stay faded.
        bool isCovered =
            std::ranges::any_of(covered, [&](const SceneObject* part) { return group->Object().IsUnder(*part); });
        // Otherwise an unfinished fade and the new one would both change the same group.
        Tween::Kill(*group);
        if (isCovered)
            Tween::Fade(*group, 0, kGoes).SetEase(Ease::Linear).InRealTime();
        else
            Tween::Fade(*group, 1, kComesBack).SetDelay(kWaitsToComeBack).SetEase(Ease::Linear).InRealTime();
    }
}
