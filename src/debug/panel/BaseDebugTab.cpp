/*
 * Colours the rows of a tab in turn and gives them up when the tab is disabled.
 */
#include "debug/panel/BaseDebugTab.h"

#include "debug/panel/DebugColors.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"

COMPONENT(TableItem, Component);
COMPONENT(BaseDebugTab, Component);
COMPONENT(BaseCreatorTab, BaseDebugTab).Needs("itemsCreator", &BaseCreatorTab::itemsCreator);

void TableItem::SetColor(const Color& color) { Get<Image>()->color = color; }

void BaseDebugTab::UpdateItemsColor() {
    bool isEven = true;
    for (const Ref<TableItem>& item : items_) {
        // Rows that are gone or hidden don't take a turn, so the colours still alternate among
        // those that are seen.
        if (!item || !item->Object().ActiveSelf()) continue;
        item->SetColor(isEven ? DebugColors::EvenRowColor : DebugColors::OddRowColor);
        isEven = !isEven;
    }
}

void BaseCreatorTab::OnDisable() {
    BaseDebugTab::OnDisable();
    if (itemsCreator) itemsCreator->Clear();
}
