#pragma once

#include "backend/VellCloudMain.h"

struct PlayerData;

// What a player's row on the backend and this device tell each other. What the row is to be told is put into `update`,
// which its caller sends.
class CloudPlayerProgressSyncManager : public VellCloudHelper {
public:
    enum class Side { Server, Local, Ask };
    // Whose progress goes on, when the two may have come apart: whoever has none gives way.
    static Side Choose(const PlayerData& row);

    static bool IsSameProgress(const PlayerData& row);
    static bool ServerDataIsDefault(const PlayerData& row);  // as of a new player
    static bool LocalProgressIsDefault();

    static void NormalSyncWorkFlow(Json& update, const PlayerData& row);
    static void SyncByServerPlayerProgress(Json& update, const PlayerData& row);
    static void SyncByLocalPlayerProgress(Json& update, const PlayerData& row);

private:
    static void SyncDefaultData(Json& update, const PlayerData& row, bool changeProgress);
    static void SyncPlatform(Json& update, const PlayerData& row);
    static void SyncGifts(Json& update, const PlayerData& row);
    static void SyncDailyBonus(Json& update, const PlayerData& row);
    static void SyncDeviceName();
    static void SyncSessions(Json& update, const PlayerData& row);
    static void SyncLeague(Json& update, const PlayerData& row);
    static void SyncFacebookReward(Json& update, const PlayerData& row);
    static void SyncFacebook(const PlayerData& row, bool changeProgress);
    static void TakePaid(const PlayerData& row);
    static void UpdateDataInParse(Json& update);
};
