/*
 * Draws the ice sculpture from a number of wins, in three places: the info dialog with its bar and
 * gifts, the object that runs beside the game, and the dialog for the finished sculpture. All
 * three end in IceSculptureView::Show, which sets the whole picture from that number and remembers
 * nothing between calls. The info dialog is handed its model and progress, while the running
 * object asks the events manager for them in each frame.
 */
#include "events/sculpture/IceSculptureDialogs.h"

#include <algorithm>
#include <utility>

#include "app/App.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "events/GameEventModel.h"
#include "events/GameEventProgress.h"
#include "events/GameEventsManager.h"
#include "events/sculpture/IceSculptureGameEvent.h"
#include "foundation/localisation/Language.h"

COMPONENT(IceSculptureView, Component)
    .Needs("block", &IceSculptureView::block)
    .Needs("inside", &IceSculptureView::inside)
    .Needs("free", &IceSculptureView::free)
    .Needs("edge", &IceSculptureView::edge)
    .Needs("finished", &IceSculptureView::finished);

COMPONENT(RunningIceSculpture, Component);

COMPONENT(IceSculptureEventDialog, GameEventInfoDialog)
    .Needs("sculpture", &IceSculptureEventDialog::sculpture)
    .Needs("progressBar", &IceSculptureEventDialog::progressBar)
    .Needs("progressText", &IceSculptureEventDialog::progressText)
    .Needs("checkPoints", &IceSculptureEventDialog::checkPoints)
    .Field("progressWidth", &IceSculptureEventDialog::progressWidth);

COMPONENT(IceSculptureEventCompleteDialog, BaseDialog)
    .Needs("buttonOk", &IceSculptureEventCompleteDialog::buttonOk)
    .Needs("buttonClose", &IceSculptureEventCompleteDialog::buttonClose)
    .Needs("sculpture", &IceSculptureEventCompleteDialog::sculpture);

COMPONENT(IceSculptureGiftDialog, LevelUpGiftDialog);

void IceSculptureView::Show(int wins) const {
    constexpr int kMax = IceSculptureGameEventModel::MAX_WINS;
    constexpr float kTopOfBlock = 0.92f;  // of the pictures' height
    constexpr float kBottomOfBlock = 0.25f;
    float done = static_cast<float>(std::clamp(wins, 0, kMax)) / kMax;
    // Without wins the block is whole; from the first win on its top runs from 0.92 down towards
    // 0.25. Half of MAX_WINS gives 0.92 - 0.67 * 0.5 = 0.585.
    float height = wins <= 0 ? 1 : kTopOfBlock + (kBottomOfBlock - kTopOfBlock) * done;
    bool isDone = wins >= kMax;
    block->fill = inside->fill = isDone ? 0 : height;
    // The complement of the block's fill, so that the lark inside the ice and the one above it
    // meet at the cut.
    free->fill = isDone ? 1 : 1 - height;
    edge->SetActive(wins > 0 && !isDone);
    // The height counts from the bottom and the position from the middle: 0.585 puts the edge
    // 0.085 of the block's height above the middle.
    edge->transform.SetLocalPosition({0, block->Place().Size().y * (height - 0.5f), 0});
    finished->SetActive(isDone);
}

void RunningIceSculpture::OnFrame() {
    const auto* event = App::GameEventsManager()->GetEvent<IceSculptureGameEvent>();
    int wins = event ? event->Progress().winsCount : 0;
    // OnEnable sets shown_ to -1, which no count of wins equals, so the first frame after enabling
    // draws even zero wins. Later frames draw when the number changes.
    if (std::exchange(shown_, wins) != wins) Get<IceSculptureView>()->Show(wins);
}

// Each gift stands on the bar where its step is.
void IceSculptureEventDialog::ShowSculpture(const IceSculptureGameEventModel& model,
                                            const IceSculptureGameEventProgress& progress) const {
    constexpr float kMax = IceSculptureGameEventModel::MAX_WINS;
    sculpture->Show(progress.winsCount);
    progressBar->ShowValue(static_cast<float>(progress.winsCount) / kMax);
    progressText->text = Language::Fill("{0}/{1}", {progress.winsCount, IceSculptureGameEventModel::MAX_WINS});
    size_t shown = 0;
    for (const auto& [wins, gift] : model.giftItems) {
        // Gifts beyond the last tick are left out. With fewer gifts than ticks, the remaining
        // places stay as the template has them.
        if (shown == checkPoints.size()) break;
        SceneObject& tick = *checkPoints[shown++];
        SceneObject& place = *tick.Parent();
        place.SetActive(true);
        // The bar's middle is zero: with a width of 600, a gift at a quarter of MAX_WINS stands at
        // 600 * (0.25 - 0.5) = -150.
        place.transform.SetLocalPosition({progressWidth * (static_cast<float>(wins) / kMax - 0.5f), 0, 0});
        // A tick means that the gift was taken, not just that its step was reached.
        tick.SetActive(std::ranges::find(progress.winsRewarded, gift.value) != progress.winsRewarded.end());
    }
}

void IceSculptureEventCompleteDialog::OnWake() {
    AddController(*buttonOk, [this] { Close(); });
    AddController(*buttonClose, [this] { Close(); });
    sculpture->Show(IceSculptureGameEventModel::MAX_WINS);
}
