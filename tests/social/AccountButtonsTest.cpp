/*
 * Checks the buttons that link a player to Facebook or Apple, with fake controllers in place of
 * the real ones. AccountStage sets up the store, a backend address and an opener that records
 * addresses instead of opening them. Its Add builds a button on an inactive object, fills in its
 * references and then activates it. The tests click and read what the controller was asked, which
 * objects are visible and what was opened.
 */
#include "social/accounts/AccountButtons.h"

#include <gtest/gtest.h>

#include <memory>
#include <string>
#include <vector>

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/CloudConfig.h"
#include "backend/VellCloudMain.h"
#include "engine/base/Device.h"
#include "engine/base/Store.h"
#include "engine/ui/Button.h"
#include "engine/ui/Stage.h"
#include "foundation/localisation/TextTranslator.h"
#include "social/accounts/AppleSignInController.h"
#include "social/accounts/FbController.h"
#include "views/UIManager.h"

namespace {

struct FakeFacebook : FbController {
    bool IsConnected() const override { return connected; }
    FBButtonState GetFBButtonState() const override {
        return connected ? FBButtonState::STATE_LOGOUT : FBButtonState::STATE_LOGIN;
    }
    void FBConnectDisconnect(StatisticLogLocations location) override {
        askedFrom = location;
        // The state changes before the notice goes out, because the buttons ask for it again when
        // they hear the notice.
        connected = !connected;
        OnFBButtonUpdate();
    }
    bool connected = false;
    StatisticLogLocations askedFrom = StatisticLogLocations::NONE;
};

struct FakeApple : AppleSignInController {
    // The calls add up in one string, so that their order can be checked as well as their number.
    void Connect() override { calls += "+"; }
    void Disconnect() override { calls += "-"; }
    std::string calls;
};

struct AccountStage : Stage {
    AccountStage() {
        Store::Open("");
        CloudConfig::UseBackend("http://backend.test/");
        Device::SetOpener([this](const std::string& address) {
            opened.push_back(address);
            return true;
        });
    }
    ~AccountStage() {
        // What the constructor and the tests have set is global and is put back here, before the
        // base class takes the stage down.
        Device::SetOpener({});
        Device::SetNetwork({});
        CloudConfig::UseBackend("");
        FrameLoop::ResetAll();
        Store::Close();
    }
    template <class T>
    T& Add(auto setUp) {
        SceneObject& box = Box({}, {100, 100});
        // The object stays inactive until setUp and the location are done, so the component
        // doesn't start with empty references.
        box.SetActive(false);
        box.Add<Button>();
        T& button = box.Add<T>();
        setUp(button);
        button.location = StatisticLogLocations::SETTINGS;
        box.SetActive(true);
        return button;
    }
    FBConnectButton& AddConnect() {
        return Add<FBConnectButton>([this](FBConnectButton& it) {
            it.textTranslator = caption.Add<TextTranslator>();
            it.rewardImage = reward;
        });
    }
    SceneObject& caption = Box({}, {});
    SceneObject& reward = Box({}, {});
    std::vector<std::string> opened;
};

}  // namespace

TEST(AccountButtons, HideWhereNobodyCanConnect) {
    AccountStage stage;
    App::Controllers().fbController = nullptr;
    EXPECT_FALSE(stage.AddConnect().Object().Active());
    App::Controllers().fbController = std::make_shared<FakeFacebook>();
    // Now there is a controller, but the backend setting has changed, so each half of the test has
    // its own reason for hiding.
    CloudConfig::UseBackend("");
    EXPECT_FALSE(stage.AddConnect().Object().Active());
}

TEST(AccountButtons, ConnectSaysWhatItDoesAndWhatItBrings) {
    AccountStage stage;
    auto facebook = std::make_shared<FakeFacebook>();
    App::Controllers().fbController = facebook;
    auto& button = stage.AddConnect();
    // A reference, so the later checks see the key as it changes with each click.
    const std::string& key = button.textTranslator->originText;
    EXPECT_EQ(key, "BTN_Connect");
    EXPECT_TRUE(stage.reward.Active());
    button.Get<Button>()->Click();
    EXPECT_EQ(facebook->askedFrom, StatisticLogLocations::SETTINGS);
    EXPECT_EQ(key, "BTN_Logout");
    EXPECT_FALSE(stage.reward.Active());
    // Set before the click that logs out. The player is then unconnected as at the beginning, yet
    // the reward stays hidden.
    VellCloudHelper::Cloud().fbRewardGotten = true;
    button.Get<Button>()->Click();
    EXPECT_EQ(key, "BTN_Connect");
    EXPECT_FALSE(stage.reward.Active()) << "there is one for the first time only";
}

TEST(AccountButtons, AConnectedPlayerGoesToTheCommunity) {
    AccountStage stage;
    auto facebook = std::make_shared<FakeFacebook>();
    App::Controllers().fbController = facebook;
    SceneObject& community = stage.Box({}, {});
    auto& button = stage.Add<FBConnectInviteButton>([&](FBConnectInviteButton& it) {
        it.rewardContent = stage.reward;
        it.communityContent = community;
    });
    EXPECT_FALSE(community.Active());
    // The first click connects, and the button swaps its reward for the community.
    button.Get<Button>()->Click();
    EXPECT_TRUE(community.Active() && !stage.reward.Active());
    Device::SetNetwork(NetworkReach::None);
    button.Get<Button>()->Click();
    // Without a network the click shows a dialog and opens no address. The same click opens one as
    // soon as the network is back.
    EXPECT_TRUE(stage.opened.empty());
    EXPECT_TRUE(UIManager::DialogManager().DialogsShown());
    Device::SetNetwork(NetworkReach::Local);
    button.Get<Button>()->Click();
    EXPECT_EQ(stage.opened.size(), 1u);
}

TEST(AccountButtons, OneAppleButtonConnectsAndOneDisconnects) {
    AccountStage stage;
    auto apple = std::make_shared<FakeApple>();
    App::Controllers().appleSignInController = apple;
    for (bool connects : {true, false}) {
        SceneObject& box = stage.Box({}, {});
        auto& click = box.Add<Button>();
        box.Add<AppleSignInButton>().isConnect = connects;
        click.Click();
    }
    // The flag on the component decides between the two calls: the first box connects, the second
    // disconnects.
    EXPECT_EQ(apple->calls, "+-");
}
