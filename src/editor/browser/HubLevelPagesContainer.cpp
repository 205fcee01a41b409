/*
 * Shows the page buttons of a hub and reports the number of a clicked one. The buttons are made
 * anew when the page count changes; otherwise Show just moves the highlight.
 */
#include "editor/browser/HubLevelPagesContainer.h"

#include "editor/browser/PageItem.h"
#include "editor/store/DBHubData.h"
#include "editor/widgets/ItemsGenerator.h"
#include "engine/scene/ComponentType.h"

COMPONENT(HubLevelPagesContainer, Component).Needs("generator", &HubLevelPagesContainer::generator);

int HubLevelPagesContainer::CountPages(const DBHubData& hub) {
    // Rounds up: 21 levels at 10 a page give (21 + 9) / 10 = 3, and no levels give 0.
    // LevelsPerPage must not be 0.
    return (hub.TotalLevels() + hub.LevelsPerPage() - 1) / hub.LevelsPerPage();
}

void HubLevelPagesContainer::Show(const DBHubData& hub) {
    int count = CountPages(hub);
    if (count != static_cast<int>(pages_.size())) {
        generator->Clear();
        // These are plain pointers to the generator's items, so they are replaced right after
        // Clear.
        pages_ = generator->Generate<PageItem>(count);
        for (int i = 0; i < count; ++i) {
            pages_[static_cast<size_t>(i)]->Init(i + 1);
            pages_[static_cast<size_t>(i)]->OnClick.Add(this, [this](PageItem& page) { OnPageChange(page.PageNum()); });
        }
    }
    for (PageItem* page : pages_) page->SetActive(page->PageNum() == hub.PageNum());
}
