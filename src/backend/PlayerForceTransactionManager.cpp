/*
 * Waits until the player's progress has been loaded, asks the database for this player's
 * transactions and applies those whose ids aren't yet recorded. The record of applied ids is
 * stored before deletion is requested. A transaction that comes again is thus recognised and only
 * deleted.
 */
#include "backend/PlayerForceTransactionManager.h"

#include <algorithm>
#include <string>
#include <vector>

#include "app/AppPart.h"
#include "backend/CloudManager.h"
#include "backend/parse/ParseDB.h"
#include "backend/store/StoredData.h"
#include "engine/base/Log.h"

APP_PART(PlayerForceTransactionManager);

namespace {

struct ForceTransactionsModel {
    std::vector<PlayerForceTransaction> listToRemove;  // the backend may still have them
    std::vector<std::string> apllyedTransactions;

    static void Fields(auto& field, auto& model) {
        field("listToRemove", model.listToRemove);
        field("apllyedTransactions", model.apllyedTransactions);
    }
};

const StoredData<ForceTransactionsModel, StoredBy::Receipt> kForcedTransactions(
    GameDataType::ForceTransactionsStorageData);

VellCloudMain& Backend() { return VellCloudHelper::Cloud(); }

}  // namespace

void PlayerForceTransactionManager::SyncForceTransactions() {
    // A second call replaces the earlier subscription, so one load doesn't ask twice.
    loaded_ = {};
    loaded_ += Backend().Manager().DataLoaded.Add(this, [this] {
        loaded_ = {};
        Ask();
    });
}

void PlayerForceTransactionManager::Ask() {
    // The subscription is already gone here, so when the row can't be used, the next attempt needs
    // another SyncForceTransactions.
    if (!Backend().IsRowOurs()) return;
    Backend().Db().FindForceTransactions(
        this, Backend().playerId,
        [this](const std::vector<PlayerForceTransaction>& transactions) {
            if (!transactions.empty()) OnForceTransactionsReceived(transactions);
        },
        [] { Log::Info("PlayerForceTransactionManager => OnForceTransactionsReceivedError"); });
}

// Those that couldn't be deleted come again.
void PlayerForceTransactionManager::OnForceTransactionsReceived(
    const std::vector<PlayerForceTransaction>& transactions) {
    std::vector<std::string>& applied = kForcedTransactions->apllyedTransactions;
    std::vector<std::string> ids;
    for (const PlayerForceTransaction& transaction : transactions) {
        // Ids go in before the check for duplicates, so that a transaction applied in an earlier
        // run is deleted, too.
        ids.push_back(transaction.objectId);
        if (std::ranges::find(applied, transaction.objectId) != applied.end()) continue;
        applied.push_back(transaction.objectId);
        transaction.ApplyToPlayer();
    }
    kForcedTransactions->listToRemove = transactions;
    kForcedTransactions.Save();
    Backend().SaveLocalData();
    Backend().StartSync(false);
    Backend().Db().RemoveForceTransactions(nullptr, ids, [ids](const BatchResponse& response) {
        auto isRemoved = [&](const PlayerForceTransaction& transaction) {
            // A response covers the ids from response.first on. With first 50 and ten results, the
            // id at place 53 is judged by isDone[3], while places below 50 or from 60 on stay in
            // the list.
            size_t place = static_cast<size_t>(std::ranges::find(ids, transaction.objectId) - ids.begin());
            return place >= response.first && place - response.first < response.isDone.size() &&
                   response.isDone[place - response.first];
        };
        std::erase_if(kForcedTransactions->listToRemove, isRemoved);
        kForcedTransactions.Save();
    });
}
