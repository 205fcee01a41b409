#pragma once

#include <vector>

#include "engine/scene/Event.h"
#include "views/BaseViewItem.h"

class Button;
class DBHubData;
class DBStorageData;
class Dropdown;
class HubLevelPagesContainer;
class ItemsGenerator;
class Label;
class LevelItem;
class Toggle;

// A page of the current hub, and what chooses hub and page.
class HubLevelsContainer : public BaseViewItem {
public:
    Ref<Button> addButton;
    Ref<Dropdown> usersDropdown;
    Ref<Dropdown> categoriesDropdown;
    Ref<Toggle> isLocalToggle;  // private levels, too
    Ref<HubLevelPagesContainer> pagesContainer;
    Ref<ItemsGenerator> generator;
    Ref<Label> infoText;  // in place of levels that aren't there

protected:
    void OnWake() override;

private:
    static DBStorageData& Storage();
    void ChangeHub() const;
    static void ChangePage(int pageNum);
    static void AddLevel();

    void UpdateView();
    Routine ShowLevels(std::shared_ptr<DBHubData> hub);
    void OnButtonsToggled(LevelItem& item);

    std::vector<Ref<LevelItem>> levelItems_;
    RoutineHandle showing_;
};
