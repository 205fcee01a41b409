/*
 * Collects gifts in a saved string and opens a BatchDialog for the first one when the home screen
 * is free. Closing a dialog triggers the next look, so waiting gifts follow one another. Add()
 * opens nothing by itself.
 */
#include "shop/gifts/BatchDialogQueue.h"

#include <fmt/format.h>

#include "app/App.h"
#include "app/AppPart.h"
#include "data/AppData.h"
#include "data/UserData.h"
#include "screens/home/HomeScreen.h"
#include "shop/gifts/BatchDialog.h"
#include "shop/items/ItemHelper.h"
#include "views/UIManager.h"

APP_PART(BatchDialogQueue);

void BatchDialogQueue::Initialize() {
    Models().user->OnGift.Add(this, [this](const std::shared_ptr<ItemTransaction>& gift) { Add(*gift); });
    UIManager::ScreenManager().ScreenChanged.Add(this, [this](const std::string&) { OnScreenChanged(); });
    UIManager::DialogManager().DialogClosed.Add(this, [this](const std::string&) { OnScreenChanged(); });
}

void BatchDialogQueue::Add(const ItemTransaction& gift) {
    // Type and count are all that is kept; name, description, source and logGot have their
    // defaults when the gift is shown.
    gifts_.SetValue(gifts_.Value() + fmt::format("[{}:{}]", static_cast<int>(gift.itemType), gift.count.Value()));
}

void BatchDialogQueue::OnScreenChanged() {
    bool isHome = UIManager::CurrentScreen<HomeScreen>() != nullptr;
    if (gifts_.Value().empty() || !isHome || UIManager::DialogManager().DialogsShown()) return;
    // For "[1:3][0:100]" end is 5, so "[1:3]" is taken and "[0:100]" stays.
    size_t end = gifts_.Value().find(']') + 1;
    auto first = ItemHelper::GetItemsFromGift(gifts_.Value().substr(0, end));
    // Removed before the dialog opens, so that an event raised meanwhile doesn't find the same
    // gift again.
    gifts_.SetValue(gifts_.Value().substr(end));
    if (!first.empty()) UIManager::OpenDialog<BatchDialog>()->Initialize(first.front());
}
