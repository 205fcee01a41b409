/*
 * Gathers the measuring rows that stand below this object, and lets a button free memory.
 */
#include "debug/statistics/StatisticTab.h"

#include "debug/statistics/StatisticItem.h"
#include "engine/base/Heap.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Resources.h"
#include "engine/ui/Button.h"

COMPONENT(StatisticTab, BaseDebugTab).Needs("gcButton", &StatisticTab::gcButton);

void StatisticTab::OnWake() {
    gcButton->OnClick.Add(this, [] {
        // Unused resources go first, so that the memory they held can be given back as well.
        Resources::ReleaseUnused();
        Heap::GiveBack();
    });
}

void StatisticTab::OnEnable() {
    for (StatisticItem* item : Object().GetAllInChildren<StatisticItem>()) items_.emplace_back(item);
    UpdateItemsColor();
}
