#pragma once

#include <string>
#include <vector>

#include "app/App.h"
#include "app/AppControllers.h"
#include "backend/VellCloudMain.h"
#include "backend/wallet/SyncedDiamonds.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "data/UserData.h"
#include "engine/base/Device.h"
#include "engine/base/Files.h"
#include "engine/base/Folder.h"
#include "engine/base/Store.h"
#include "engine/scene/Clock.h"
#include "engine/scene/StandIn.h"
#include "engine/ui/Button.h"
#include "engine/ui/Stage.h"
#include "foundation/localisation/LocalizationController.h"
#include "shop/catalogue/StoreData.h"
#include "shop/store/StoreController.h"
#include "views/OpenDialogs.h"
#include "views/dialogs/StandInDialog.h"

// A game with 500 diamonds, no backend, and the desktop's own shop, which keeps its books when the game starts again.
struct ShopGame : OpenDialogs {
    explicit ShopGame(int diamonds = 500) : diamonds_(diamonds) {
        Files::SetDataFolder(folder_ / "data");
        Store::Open("");
        Store::DeleteAll();
        Device::SetNetwork(NetworkReach::Local);
        StartAgain();
    }
    ~ShopGame() {
        stage_.reset();
        Device::SetNetwork({});
        Store::Close();
        Files::SetDataFolder("");
    }

    void StartAgain(const char* shop = "bought") {
        // The old stage has to be gone before the new one is made; a plain assignment would
        // construct the new one first.
        stage_.reset();
        stage_ = std::make_unique<Stage>();
        // Set anew at each start, so a test that wants another answer sets it after the
        // constructor or passes it here.
        StandIn::SetAnswer("shop", shop);
        Clock::SetDate(Date(2026, 3, 2, 12, 0, 0, 0, DateKind::Utc));
        App::SaveData().InitData();
        VellCloudMain::Instance().Initialize({.startDiamondCount = diamonds_});
        App::Models().user->coins->Initialize();
        store = App::Controllers().store;
        // Listening begins before Initialize, so that purchases delivered during the start are
        // recorded too. The lists aren't cleared by a restart and show repeated deliveries.
        store->PurchaseSucceedEvent.Add(nullptr, [this](const std::string& id) { bought.push_back(id); });
        store->PurchaseFailedEvent.Add(nullptr, [this](PurchaseFailureReason reason) { failed.push_back(reason); });
        store->Initialize();
        Pass(1);
    }

    // Twenty frames make a second. Adding 0.5 rounds to the nearest frame: 0.33 seconds give 7.1,
    // so 7 frames.
    static void Pass(double seconds) { Stage::Frames(static_cast<int>(seconds * 20 + 0.5), 0.05); }
    static int Diamonds() { return VellCloudMain::Instance().DiamondCount(); }

    void Buy(StorePurchaseType type) {
        store->Purchase(App::Models().store->GetDataByType(type));
        Pass(1);
    }
    // On the purchase screen.
    static void Agree() {
        // The screen has to be open already, as Buy leaves it after its second of frames.
        Open<StandInDialog>()->buyButton->Click();
        Pass(1);
    }

    std::shared_ptr<StoreController> store;
    std::vector<std::string> bought;
    std::vector<PurchaseFailureReason> failed;

private:
    int diamonds_;
    Folder folder_;
    std::unique_ptr<Stage> stage_;
};
