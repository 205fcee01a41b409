#pragma once

#include <vector>

#include "engine/scene/Event.h"
#include "views/BaseViewItem.h"

class DBHubData;
class ItemsGenerator;
class PageItem;

// A button for each page of a hub.
class HubLevelPagesContainer : public BaseViewItem {
public:
    Event<int> OnPageChange;  // to which the designer wants
    Ref<ItemsGenerator> generator;

    static int CountPages(const DBHubData& hub);
    void Show(const DBHubData& hub);

private:
    std::vector<PageItem*> pages_;
};
