/*
 * Fills the debug panel once, as it wakes: it reopens the stored tab, wires the two buttons, and
 * writes the build and the cloud identity into labels. Nothing here writes these texts again
 * later.
 */
#include "debug/panel/DebugTabs.h"

#include <fmt/format.h>

#include "backend/VellCloudMain.h"
#include "data/AppConfig.h"
#include "debug/DebugTools.h"
#include "debug/DebugUI.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/build/BuildConfig.h"

COMPONENT(DebugTabs, Component)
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
    // Both ids must be there at this moment: with either one empty the label tells of a missing
    // connection instead of showing half a pair.
    const VellCloudMain& cloud = VellCloudMain::Instance();
    playerIdText->text = cloud.playerId.empty() || cloud.currentDevice.empty()
                             ? "Cloud not connected"
                             : fmt::format("PlayerId:{}; DeviceID:{}", cloud.playerId, cloud.currentDevice);
}
