/*
 * Shows one day's tile: its number, its rewards and whether it was collected. Initialize comes
 * first, as it hides the collected mark; after it ShowCollected sets the mark at once, while
 * ShowCollect brings the tick in with a tween.
 */
#include "shop/bonus/DailyBonusItemContainer.h"

#include "data/SmartDailyBonusConfig.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "shop/bonus/DailyBonusItem.h"

COMPONENT(DailyBonusItemContainer, Component)
    .Needs("textDay", &DailyBonusItemContainer::textDay)
    .Needs("item", &DailyBonusItemContainer::item)
    .Needs("today", &DailyBonusItemContainer::today)
    .Needs("collected", &DailyBonusItemContainer::collected)
    .Needs("tick", &DailyBonusItemContainer::tick);

namespace {

constexpr float kTickComes = 0.4f;
constexpr float kBeat = 0.5f;
constexpr float kBeatTo = 1.05f;

}  // namespace

void DailyBonusItemContainer::Initialize(int day, const std::vector<SmartDailyBonusData>& rewards, bool isToday) {
    textDay->text = Language::Translate("TXT_SMARDDB_TXT_DAY", {day});
    item->Init(rewards);
    collected->SetActive(false);
    today->SetActive(isToday);
    if (isToday) beat_ = Tween::Scale(Place(), kBeatTo, kBeat).SetEase(Ease::InOutSine).LoopForever(Loop::ThereAndBack);
}

void DailyBonusItemContainer::ShowCollected() { collected->SetActive(true); }

void DailyBonusItemContainer::ShowCollect() {
    // The beat loops forever and would keep changing the scale. It may be stopped halfway, say at
    // 1.03, so the tile is then set back to 1.
    beat_.Kill();
    Place().SetLocalScale(1);
    collected->SetActive(true);
    tick->transform.SetLocalScale(0);
    Tween::Scale(tick->transform, 1, kTickComes).SetEase(Ease::OutBack);
}
