#include "debug/panel/DebugTabs.h"

#include <fmt/format.h>

#include "app/App.h"
#include "backend/VellCloudMain.h"
#include "data/AppConfig.h"
#include "data/AppData.h"
#include "data/UserData.h"
#include "debug/DebugTools.h"
#include "debug/DebugUI.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/build/BuildConfig.h"
#include "views/binding/ViewExtentions.h"

COMPONENT(DebugTabs, Component)
    .Needs("textsContainer", &DebugTabs::textsContainer)
    .Needs("version", &DebugTabs::version)
    .Needs("playerIdText", &DebugTabs::playerIdText)
    .Needs("closeButton", &DebugTabs::closeButton)
    .Needs("changeButton", &DebugTabs::changeButton)
    .Needs("tabsChanger", &DebugTabs::tabsChanger);

void DebugTabs::OnWake() {
    tabsChanger->SelectLastTab();
    closeButton->OnClick.Add(this, [] { DebugTools::UI()->Hide(); });
    changeButton->OnClick.Add(this, [this] { tabsChanger->NextTab(); });

    const BuildConfig& build = BuildConfig::Instance();
    version->text = fmt::format("{}_{}; LevelVersion:{}", build.VersionInt(), build.buildDate.ToString(),
                                AppConfig::EmbededLevelsVersion);
    const VellCloudMain& cloud = VellCloudMain::Instance();
    playerIdText->text = cloud.IsCloudCreated()
                             ? fmt::format("PlayerId:{}; DeviceID:{}", cloud.playerId, cloud.currentDevice)
                             : "Cloud not connected";
    UpdateForPaidUser(UserData::IsPaidUser());
    App::Models().user->UserIsPaidChanged.Add(this, [this](bool isPaid) { UpdateForPaidUser(isPaid); });
}

void DebugTabs::UpdateForPaidUser(bool isPaid) {
    Transform& texts = textsContainer->transform;
    texts.SetAnchoredPosition({texts.AnchoredPosition().x, isPaid ? 0 : ViewExtentions::BannerAdHeight(*this)});
}
