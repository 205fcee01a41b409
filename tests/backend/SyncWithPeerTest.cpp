// The same with the real backend.

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Peer.h"
#include "backend/CloudLocalSave.h"
#include "backend/CloudManager.h"
#include "backend/wallet/CloudDiamondsManager.h"
#include "backend/wallet/SyncedDiamonds.h"
#include "data/SavedGame.h"
#include "data/UserData.h"
#include "engine/base/Device.h"

using testing::ElementsAre;

namespace {

struct Online : SavedGame {
    Online() {
        // All tests of the program share one backend, so faults left by an earlier test have to
        // end first.
        peer.Misbehave(Json::object());
        // The test's name serves as the device's id, which keeps the tests apart in the shared
        // backend. It has to be stored before Begin reads it.
        Store::SetText("Static.deviceUniqueID", testing::UnitTest::GetInstance()->current_test_info()->name());
        Begin();
    }
    ~Online() { Device::SetNetwork({}); }
    void Begin() {
        peer.Connect();
        Device::SetNetwork(NetworkReach::Local);
        InitCloudData data{.deviceId = CloudLocalSave::DeviceUniqueID(), .startDiamondCount = 500};
        Cloud().Initialize(data);
        Cloud().UpdateInputData(data);
        App::Models().user->coins->Initialize();
        Sync();
    }
    void Reinstall() {
        // Read before the wipe and put back after it, so that the backend meets the same device
        // with an empty store.
        std::string device = CloudLocalSave::DeviceUniqueID();
        Store::DeleteAll();
        Store::SetText("Static.deviceUniqueID", device);
        StartAgain(Clock::UtcNow());
        Begin();
    }
    void Sync() {
        Cloud().StartSync(true);
        Peer::Settle();
    }
    static VellCloudMain& Cloud() { return VellCloudMain::Instance(); }
    Json Row() { return peer.Rows("Player", {{"objectId", Cloud().playerId}}).at(0); }

    // Set before the constructor's body runs, which already uses it.
    Peer& peer = Peer::Instance();
};

}  // namespace

TEST(SyncWithPeer, AReinstalledGameGetsItsProgressBack) {
    Online game;
    App::SaveData().maxDoneLevel.SetValue(3);
    game.Sync();
    EXPECT_EQ(game.Row()["maxDoneLevel"], 3);
    game.Reinstall();
    EXPECT_EQ(App::SaveData().maxDoneLevel.Value(), 3);
}

TEST(SyncWithPeer, DiamondsAgreeAfterAnOutage) {
    Online game;
    SyncedDiamonds& wallet = *App::Models().user->coins;
    std::vector<UseDiamondsCallbackResult> results;
    auto use = [&](int count) {
        wallet.UseDiamonds(count, [&](UseDiamondsCallbackResult result) { results.push_back(result); });
        Peer::Settle();
    };
    game.peer.Misbehave({{"down", true}});
    wallet.AddDiamonds(50);
    Peer::Settle();
    use(10);
    Device::SetNetwork(NetworkReach::None);
    use(20);
    // The backend that is down gives an error, the missing network an answer of its own, and the
    // wallet treats the two differently below.
    EXPECT_THAT(results, ElementsAre(UseDiamondsCallbackResult::Error, UseDiamondsCallbackResult::NoInternet));
    Device::SetNetwork(NetworkReach::Local);
    game.peer.Misbehave(Json::object());
    // The second round shows that a further sync books nothing twice.
    for (int i = 0; i < 2; ++i) {
        game.Sync();
        // 500 at the start and 50 added make 550. The 20 used without a network are taken off, the
        // 10 that ended in an error are not.
        EXPECT_EQ(game.Row()["diamonds"], 530);
        EXPECT_EQ(wallet.ViewValue(), 530);
    }
}
