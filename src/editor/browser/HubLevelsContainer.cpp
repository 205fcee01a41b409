/*
 * Shows a page of the current hub's levels, with the controls that choose user, category, privacy
 * and page. The controls don't redraw the list themselves: they hand the choice to the storage or
 * its controller, and UpdateView runs when the storage raises one of its two events. UpdateView
 * sets the controls to the hub's state and starts a routine that adds the level items over several
 * frames. The routine's handle is kept, so that the next update can stop it.
 */
#include "editor/browser/HubLevelsContainer.h"

#include "app/App.h"
#include "board/config/DBLevelData.h"
#include "editor/browser/HubLevelPagesContainer.h"
#include "editor/browser/LevelItem.h"
#include "editor/root/LevelRedactor.h"
#include "editor/store/DBHubData.h"
#include "editor/widgets/ItemsGenerator.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"

COMPONENT(HubLevelsContainer, Component)
    .Needs("addButton", &HubLevelsContainer::addButton)
    .Needs("usersDropdown", &HubLevelsContainer::usersDropdown)
    .Needs("categoriesDropdown", &HubLevelsContainer::categoriesDropdown)
    .Needs("isLocalToggle", &HubLevelsContainer::isLocalToggle)
    .Needs("pagesContainer", &HubLevelsContainer::pagesContainer)
    .Needs("generator", &HubLevelsContainer::generator)
    .Needs("infoText", &HubLevelsContainer::infoText);

DBStorageData& HubLevelsContainer::Storage() { return App::Redactor()->models.dbStorage; }

void HubLevelsContainer::OnWake() {
    usersDropdown->SetOptions(DBStorageData::Users());
    categoriesDropdown->SetOptions(DBStorageData::Categories());
    addButton->OnClick.Add(this, &AddLevel);
    usersDropdown->OnChange.Add(this, [this](int) { ChangeHub(); });
    categoriesDropdown->OnChange.Add(this, [this](int) { ChangeHub(); });
    isLocalToggle->OnChange.Add(this, &DBStorageController::SetIsPrivate);
    pagesContainer->OnPageChange.Add(this, &ChangePage);
    Storage().HubsChangedEvent.Add(this, [this] { UpdateView(); });
    Storage().CurrentHubChangedEvent.Add(this, [this] { UpdateView(); });
}

void HubLevelsContainer::ChangeHub() const {
    // The user is passed on as the option found at this index, where at() throws if it is out of
    // range; the category is passed on as the index itself.
    auto user = static_cast<size_t>(usersDropdown->Value());
    DBStorageController::ChangeCurrentHub(usersDropdown->Options().at(user), categoriesDropdown->Value());
}

void HubLevelsContainer::ChangePage(int pageNum) {
    // The number is set both in the storage and in the hub, so that the two agree.
    DBStorageData::SetCurrentPageNum(pageNum);
    Storage().CurrentHub()->SetPageNum(pageNum);
}

void HubLevelsContainer::AddLevel() {
    auto hub = Storage().CurrentHub();
    // The lambda holds the hub, so it stays alive until the answer comes, and the level goes into
    // the hub that was current at the press even if another has been chosen since.
    hub->ConfirmChange([hub] { DBLevelsController::Create(*hub); });
}

void HubLevelsContainer::UpdateView() {
    const std::shared_ptr<DBHubData>& hub = Storage().CurrentHub();
    usersDropdown->ShowValue(DBStorageData::GetUserIndex(hub->Name()));
    categoriesDropdown->ShowValue(hub->LevelPackNum());
    isLocalToggle->ShowValue(Storage().IsPrivate());
    int pages = HubLevelPagesContainer::CountPages(*hub);
    // With 10 levels a page, deleting the last of 21 while on page 3 leaves 2 pages, so page 2 is
    // chosen and this pass draws nothing. With no pages at all there is none to go to, and the
    // update goes on to show the empty hub's text.
    if (hub->IsLoaded() && hub->PageNum() > pages && pages > 0)
        return ChangePage(pages);  // the last level of a page has gone
    pagesContainer->Show(*hub);
    // An error goes before the text for an empty hub. A hub that is still loading gets no text, as
    // it can't be called empty yet.
    infoText->text = !hub->Error().empty()                         ? hub->Error() + "\nThen press Refresh."
                     : hub->IsLoaded() && hub->GetLevels().empty() ? "No levels here yet."
                                                                   : "";
    // Stopped before the clearing: a routine left from an earlier update would go on adding its
    // levels to the new list.
    showing_.Stop();
    generator->Clear();
    levelItems_.clear();
    if (hub->Error().empty()) showing_ = Start(ShowLevels(hub));
}

// One in each frame: together they have thousands of pictures.
Routine HubLevelsContainer::ShowLevels(std::shared_ptr<DBHubData> hub) {
    // The hub is passed by value, because the routine outlives the call that started it and must
    // keep the hub alive between frames.
    for (const auto& level : DBHubData::Levels(hub->GetLevels())) {
        auto* item = generator->Generate<LevelItem>();
        item->Initialize(level);
        item->OnButtonsActiveToggled.Add(this, [this](LevelItem& toggled) { OnButtonsToggled(toggled); });
        levelItems_.emplace_back(item);
        co_yield NextFrame{};
    }
}

void HubLevelsContainer::OnButtonsToggled(LevelItem& item) {
    // An item that closes is ignored. This also ends the chain: closing the others below raises
    // the same event for them, and those calls return here.
    if (!item.ButtonsActive()) return;
    for (const Ref<LevelItem>& other : levelItems_)
        if (other && other != &item) other->SetButtonsActive(false);
}
