#pragma once

#include <vector>

#include "engine/scene/Event.h"
#include "engine/scene/Ref.h"

struct PlayerForceTransaction;

// Applies the corrections that the backend has for this player, each once, and has them deleted there.
class PlayerForceTransactionManager : public Referable {
public:
    ~PlayerForceTransactionManager() override = default;

    // When the player's progress has been compared: what comes before may be dropped with it.
    void SyncForceTransactions();

private:
    void Ask();
    void OnForceTransactionsReceived(const std::vector<PlayerForceTransaction>& transactions);

    Subscriptions loaded_;
};
