/*
 * Loads and saves again all levels, as a chain of routines that wait for one another. MigrateAll
 * goes through accounts and their packs, Migrate through the pages of one pack, and SavePage
 * through the levels of one page. They share failed_, which is summed up in the log at the end,
 * and hasCode_, which is asked for anew before the packs of each production account.
 */
#include "editor/files/LevesDataSizeReducer.h"

#include "app/App.h"
#include "board/config/DBLevelData.h"
#include "board/config/LevelStore.h"
#include "editor/root/LevelRedactor.h"
#include "editor/store/DBHubData.h"
#include "engine/base/Log.h"
#include "engine/scene/ComponentType.h"
#include "views/UIManager.h"

COMPONENT(LevesDataSizeReducer, Component);

Routine LevesDataSizeReducer::MigrateAll() {
    failed_ = 0;
    App::Redactor()->models.dbStorage.SetIsPrivate(true);
    for (const std::string& account : DBStorageData::Users()) {
        if (DBHubData(account, 0).IsProduction()) co_yield AskForCode();
        for (int pack = 0; pack < static_cast<int>(DBStorageData::Categories().size()); ++pack)
            co_yield Migrate(std::make_shared<DBHubData>(account, pack));
    }
    if (failed_ == 0)
        Log::Info("Migration complete");
    else
        Log::Error("Migration fail: {} levels are as they were", failed_);
}

Routine LevesDataSizeReducer::AskForCode() {
    hasCode_ = false;
    LevelStore::Current()->ConfirmPassword([this] { hasCode_ = true; });
    // Closing the dialog without the code ends the wait too; hasCode_ then stays false and Migrate
    // leaves that account's packs alone.
    co_yield Until{[this] { return hasCode_ || !UIManager::DialogManager().DialogsShown(); }};
}

Routine LevesDataSizeReducer::Migrate(std::shared_ptr<DBHubData> hub) {
    for (int page = 1;; ++page) {
        hub->SetPageNum(page);
        co_yield Until{[hub] { return !hub->IsLoading(); }};
        if (!hub->IsLoaded()) {
            Log::Error("Migration fail: {}", hub->Error());
            ++failed_;
        }
        // The number of pages isn't asked for: the first empty page ends the pack.
        if (!hub->IsLoaded() || hub->GetLevels().empty()) co_return;
        if (hub->IsProduction() && !hasCode_) {
            // Without the code nothing of the pack is saved, so all its levels count as failed at
            // once.
            failed_ += hub->TotalLevels();
            co_return;
        }
        co_yield SavePage(hub);
    }
}

Routine LevesDataSizeReducer::SavePage(std::shared_ptr<DBHubData> hub) {
    auto open = std::make_shared<int>(0);
    Subscriptions ends;
    for (const auto& level : hub->GetLevels()) {
        Log::Info("Num = {} LevelNum {}", *open, level->LevelNum());
        if (level->IsUnreadable()) {
            ++failed_;
            continue;
        }
        // Counted before Save, so that a save that ends at once still finds its own count to take
        // away. Of three levels with one unreadable, the wait below is for two.
        ++*open;
        ends += level->SaveEvent.Add([open](DBLevelData&) { --*open; });
        ends += level->FailToSaveEvent.Add([this, open](DBLevelData&) {
            --*open;
            ++failed_;
        });
        level->Save(nullptr, false);
    }
    co_yield Until{[open] { return *open == 0; }};
}
