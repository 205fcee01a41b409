/*
 * Counts up on screen what the player collects for the event during a level. OnCollect stores the
 * new total and starts Count if it isn't running; Count then follows that total until the shown
 * number has caught up. Winning the level hides the icon.
 */
#include "social/competition/CompetitionGameplayIcon.h"

#include "app/App.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "rules/level/Location.h"
#include "screens/complete/CompleteLevelDialog.h"
#include "social/competition/CompetitionManager.h"
#include "views/UIManager.h"

COMPONENT(CompetitionGameplayIcon, Component)
    .Needs("countText", &CompetitionGameplayIcon::countText)
    .Needs("elements", &CompetitionGameplayIcon::elements);

namespace {

constexpr float kSwollen = 1.2f;
constexpr float kSwell = 0.1f;
constexpr float kCount = 0.2f;
constexpr float kBetweenCounts = 0.1f;
constexpr float kRest = 0.25f;

std::string Text(int count) { return Language::Fill("+{0}", {count}); }

}  // namespace

void CompetitionGameplayIcon::Init(const CompetitionConfig::Data* data) {
    Object().SetActive(false);
    if (!data) return;
    // Both are reset together: a shown count left over from an earlier level would keep Count idle
    // until the new total had passed it.
    countNeed_ = countLocal_ = 0;
    countText->text = Text(0);
    CompetitionElement(data->element).ShowIn(*elements);
    Object().SetActive(true);
}

void CompetitionGameplayIcon::OnEnable() {
    auto* competition = App::CompetitionManager();
    if (competition) hooks_ += competition->OnLocalCollect.Add(this, [this](int total) { OnCollect(total); });
    if (Location* level = App::Location())
        hooks_ += level->OnChangeState.Add(this, [this](LocState state) { OnLevelState(state); });
}

void CompetitionGameplayIcon::OnLevelState(LocState state) {
    if (state == LocState::Win) Object().SetActive(false);
}

void CompetitionGameplayIcon::OnCollect(int total) {
    if (dynamic_cast<CompleteLevelDialog*>(UIManager::DialogManager().TopDialog())) return;
    countNeed_ = total;
    // A running Count reads the new total by itself; a second one would animate the same label at
    // the same time.
    if (!count_.Running()) count_ = Start(Count());
}

Routine CompetitionGameplayIcon::Count() {
    Transform& place = countText->Place();
    co_yield Tween::Scale(place, kSwollen, kSwell);
    while (countLocal_ < countNeed_) {
        // Fixed for one tween, because countNeed_ may grow meanwhile. If 4 is shown, the total is
        // 6 and rises to 9 during the tween, this pass counts from 4 to 6 and the next from 6 to
        // 9.
        int target = countNeed_;
        co_yield Tween::Number<int>(*countText, countLocal_, target, kCount,
                                    [label = countText.Get()](int now) { label->text = Text(now); });
        countLocal_ = target;
        co_yield Seconds{kBetweenCounts};
    }
    co_yield Tween::Scale(place, 1, kSwell);
    co_yield Seconds{kRest};
    // OnCollect started nothing for such a total, as this routine was still running, so it has to
    // be counted from here.
    if (countLocal_ < countNeed_) co_yield Count();  // something came while it calmed down
}
