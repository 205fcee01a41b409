/*
 * Shows how many boosters of one type a pack holds, as in x3, or hides itself.
 */
#include "shop/store/BoosterIcoText.h"

#include <fmt/format.h>

#include "data/BoosterData.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"
#include "shop/catalogue/StorePurchaseData.h"

COMPONENT(BoosterIcoText, Component)
    .Field("boosterType", &BoosterIcoText::boosterType)
    .Needs("textCount", &BoosterIcoText::textCount);

void BoosterIcoText::SetValue(int count) { textCount->text = fmt::format("x{}", count); }

void BoosterIcoText::Show(const StorePurchaseData& pack) {
    int count = 0;
    // Counts aren't added up: if two items stand for the same booster, the later one is shown.
    for (const auto& [type, number] : pack.items)
        if (BoosterData::GetBoosterByItemData(type) == boosterType) count = number;
    if (count > 0) SetValue(count);
    Object().SetActive(count > 0);
}
