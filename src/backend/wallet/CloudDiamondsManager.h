#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "backend/VellCloudMain.h"

struct PlayerData;

// How a purchase for diamonds ended. Success and NoInternet have paid: without a network the balance is told later.
enum class UseDiamondsCallbackResult { Success, Error, NotEnought, NoInternet };

using UseDiamondsCallback = std::function<void(UseDiamondsCallbackResult)>;

// The player's diamonds, free ones and bought ones. SyncedDiamonds is the wallet that the game uses.
//
// They change here at once, and the player's row on the backend follows. Other devices may change that row, too: so it
// is read first, even for a purchase. What has come and gone here since the row last held both counts stands in the
// extras; that is added to what it holds now, and the sum is written. A write whose answer gets lost may have arrived
// all the same: the row tells when it is read next. Reading and writing go one after the other.
class CloudDiamondsManager : public Referable, public VellCloudHelper {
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

    struct Counts {
        int free = 0;
        int real = 0;
    };
    struct Sent {
        Counts counts{-1, -1};  // both -1: nothing
        Counts extras;
        Counts settled;  // before these, in this run
        int number = 0;  // later ones know more
    };

    int virtDiamondsCount = 0;  // free
    int realDiamondCount = 0;   // bought
    int startDiamondCount = 0;  // of a new player
    int extraDiamondCount = 0;  // below 0 when more was spent
    int extraRealDiamondCount = 0;
    Sent unanswered;  // what the row may hold
    // Writes before that one, as texts. They were never answered, and may still arrive after it.
    std::vector<std::string> overtaken;

    int TotalDiamondCount() const;
    bool HasExtras() const { return extraDiamondCount != 0 || extraRealDiamondCount != 0; }
    bool IsBusy() const { return state_ != State::Idle; }
    bool IsInStep(const PlayerData& row) const;  // but for the extras
    // Whatever the row holds, it takes what is here.
    bool ForceSendLocal() const;
    void SetForceSendLocal(bool force);

    // These are followed by EventDiamondsSuccess or EventDiamondsSyncError, in a later frame.
    void AddDiamondsToUser(int value);
    void AddRealDiamondsToUser(int value);
    void SyncDiamonds();
    void ClearAllDiamonds();
    void BeginAnew();  // as a new player does
    // Free ones go first. The answer comes in a later frame, unless there aren't enough.
    void UseDiamonds(int count, UseDiamondsCallback callback);
    Counts Unpaid() const;  // taken for purchases that haven't ended; a restart gives them back

    // For who else writes both counts to a player's row: what it sends, and that it has arrived.
    Sent Send();
    void OnSent(const Sent& sent);

    // For who else reads the row: `age` is RowAge() from when it was asked for.
    int RowAge() const { return writes_; }
    void OnDiamondsReceived(const PlayerData& row, int age);
    void TakeServerSide(const PlayerData& row, int age);  // whatever this device counts, but for the extras
    void OnPlayerChanged();  // the row is another one, which what was spent before doesn't concern

private:
    enum class State { Idle, Offline, Reading, Writing };
    struct Purchase {
        int price = 0;
        Counts paid;
        UseDiamondsCallback callback;
    };

    void Add(int& count, int& extra, int value);
    Counts Take(int price);
    void GiveBack(std::vector<Purchase>& purchases);
    void TakeCounts(const PlayerData& row);
    void Continue();
    void Read();
    void OnRead(const std::optional<PlayerData>& row);
    void Settle(const PlayerData& row);
    void TakeOff(const Sent& sent, int Counts::* half, int& extra);
    void GiveUpUnanswered();
    bool HoldsOvertaken(const PlayerData& row) const;
    void Merge(const PlayerData& row);
    void Write(const char* reason);
    void End(UseDiamondsCallbackResult result, const char* reason);

    State state_ = State::Idle;
    bool isSyncWanted_ = false;
    std::vector<Purchase> purchases_;  // to be written
    std::vector<Purchase> sent_;       // in the write that goes on
    Counts settled_;                   // extras that the row has got in this run
    int writes_ = 0;                   // of the counts that were answered
    int sends_ = 0;
    int told_ = 0;  // answers to this write and those before it tell nothing new
};
