#pragma once

#include <functional>

#include "engine/scene/Ref.h"

// How a purchase for diamonds ended. Success and NoInternet have paid: without a network the balance is told later.
enum class UseDiamondsCallbackResult { Success, Error, NotEnought, NoInternet };

using UseDiamondsCallback = std::function<void(UseDiamondsCallbackResult)>;

// The player's diamonds as the backend counts them: free ones and bought ones. SyncedDiamonds is the wallet that the
// game uses.
class CloudDiamondsManager : public Referable {
public:
    // Why a balance has changed.
    static constexpr const char* SyncNormal = "normal diamonds sync";
    static constexpr const char* SendLocalData = "send to server local data";
    static constexpr const char* SyncBothDataReal = "synced local and server data with real";
    static constexpr const char* SyncBothDataVirtual = "synced local and server data with virtual";
    static constexpr const char* SyncFBUser = "synced local and server real diamonds for FB user.";
    static constexpr const char* SyncFirstTime = "first diamonds sync";
    static constexpr const char* BuySomething = "change dimamonds buy something";
    static constexpr const char* ClearDiamonds = "clear diamonds count";
    static constexpr const char* ClearAllDAta = "clear ALL user data";
    static constexpr const char* ServerData = "sync server data progress";

    int virtDiamondsCount = 0;  // free
    int realDiamondCount = 0;   // bought
    int startDiamondCount = 0;  // of a new player
    // Added on this device since the backend last confirmed the counts.
    int extraDiamondCount = 0;
    int extraRealDiamondCount = 0;

    int TotalDiamondCount() const { return virtDiamondsCount + realDiamondCount; }
    bool ForceSendLocal() const;  // the backend is still to be told what this device counts
    void SetForceSendLocal(bool force);

    void AddDiamondsToUser(int value);
    void AddRealDiamondsToUser(int value);
    // Free ones go first. The answer comes in a later frame, unless there aren't enough.
    void UseDiamonds(int count, UseDiamondsCallback callback);
    void SyncDiamonds();
    void ClearAllDiamonds();
};
