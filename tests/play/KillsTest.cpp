// The game is killed while the player is given something. Nothing may be lost, and nothing come twice.

#include <sys/syscall.h>
#include <unistd.h>

#include <atomic>
#include <filesystem>
#include <mutex>
#include <vector>

#include "app/AppControllers.h"
#include "backend/VellCloudMain.h"
#include "data/BoosterData.h"
#include "engine/base/Folder.h"
#include "events/GameEventsManager.h"
#include "events/levelup/LevelUpGameEvent.h"
#include "events/pot/GoldenPotGameEvent.h"
#include "play/GamePlayer.h"
#include "screens/chests/StarChestsManager.h"
#include "shop/catalogue/StoreData.h"
#include "shop/store/StoreController.h"

namespace {

// Copies the player's data at each moment at which the disk holds something else: before and after a file comes into
// its place, and after a commit of the store. So it is found when the game was killed there.
class DiskWatch {
public:
    DiskWatch() { present_ = this; }
    ~DiskWatch() { present_ = nullptr; }

    std::string Data() const { return folder_ / "data"; }
    void Begin() { isOn_ = true; }
    std::vector<std::string> End() {
        isOn_ = false;
        return moments_;
    }
    // Files are written on other threads, too: one after the other here.
    static std::unique_lock<std::mutex> Hold() { return std::unique_lock(mutex_); }
    static void Note() {
        if (!present_ || !present_->isOn_) return;
        std::string moment = present_->folder_ / std::to_string(present_->moments_.size());
        std::filesystem::copy(present_->Data(), moment, std::filesystem::copy_options::recursive);
        present_->moments_.push_back(moment);
    }

private:
    static inline DiskWatch* present_ = nullptr;
    static inline std::mutex mutex_;
    Folder folder_;
    std::vector<std::string> moments_;
    std::atomic<bool> isOn_ = false;
};

struct Player : GamePlayer {
    explicit Player(const std::string& data) : GamePlayer({.assets = ASSETS, .data = data, .blind = true}) {}
    void Prepare() {
        Do("set Data.MaxDoneLevel 12");
        Do("config " LEVELS R"(/../tools/backend/config.json {"EventGoldenPotConfig": {"EventLevelBegin": 1},)"
           R"("EventLevelUpConfig": {"eventLevelBegin": 2, "levelsToWin": 1}})");
        Do("wait 2");
        Do("pot 5000");
        LevelUp()->OpenGameEventWelcomeDialog();
        LevelUp()->CountWin();
        Do("wait 2");
    }
    static LevelUpGameEvent* LevelUp() { return App::GameEventsManager()->GetEvent<LevelUpGameEvent>(); }
    // Diamonds, hammers and minutes without losing lives
    static std::vector<int> Things() {
        return {Diamonds(), App::Models().user->GetBoosterData(BoosterType::HummerBooster)->OwnCount(),
                VellCloudHelper::Cloud().livesUnlimitedCount};
    }
};

// If it is still there.
void BuyPot(Player& player) {
    auto pot = App::Models().store->GetDataById(GoldenPotGameEvent::kProductId);
    if (pot->itemsGetters.begin()->second() == 0) return;
    App::Controllers().store->Purchase(pot);
    player.Do("wait 1");
    player.Do("click StandInDialog/Panel/Buttons/Buy");
}
void TakeMiddleGift(Player&) { App::StarChestsManager()->CalmRewardsFromMiddleGift(); }
void TakeGiftOfEvent(Player& player) { player.LevelUp()->TakeGift(); }

}  // namespace

// What the store and Files write with.
extern "C" int rename(const char* from, const char* to) noexcept {
    auto held = DiskWatch::Hold();
    DiskWatch::Note();
    auto result = static_cast<int>(syscall(SYS_rename, from, to));
    DiskWatch::Note();
    return result;
}
extern "C" int fdatasync(int file) {
    auto held = DiskWatch::Hold();
    auto result = static_cast<int>(syscall(SYS_fdatasync, file));
    DiskWatch::Note();
    return result;
}

TEST(Kills, WhatIsGivenIsGivenOnce) {
    for (auto take : {&BuyPot, &TakeMiddleGift, &TakeGiftOfEvent}) {
        DiskWatch disk;
        std::vector<int> before, after;
        {
            Player player(disk.Data());
            player.Prepare();
            before = player.Things();
            disk.Begin();
            take(player);
            player.Do("wait 2");
            after = player.Things();
        }
        std::vector<std::string> moments = disk.End();
        EXPECT_NE(before, after);
        EXPECT_GT(moments.size(), 2u);
        for (const std::string& moment : moments) {
            SCOPED_TRACE(moment);
            Player player(moment);
            player.Do("wait 7");  // the shop tells what was paid
            take(player);
            player.Do("wait 2");
            EXPECT_EQ(player.Things(), after);
        }
    }
}
