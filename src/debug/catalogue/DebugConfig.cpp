/*
 * Sets up the debug tools at the game's start. Create makes a lasting object with this component
 * and a copy of the score log; OnWake then initializes the tools, fills in the keys and pages and
 * adds the statistics view.
 */
#include "debug/catalogue/DebugConfig.h"

#include "data/AppConfig.h"
#include "debug/DebugTools.h"
#include "debug/catalogue/Catalogue.h"
#include "debug/statistics/DebugStatisticsPermanentView.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Resources.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "views/UIManager.h"

COMPONENT(DebugConfig, Component);

void DebugConfig::Create() {
    if (!AppConfig::CHEATS_ENABLED) return;
    SceneObject& config = SceneObject::Create("DebugConfig");
    config.SetSurvives(true);
    config.Add<DebugConfig>();
    // A missing template only leaves out the score log.
    if (auto scoreLog = Resources::Load<Template>("Prefabs/Debug/ScoreLog")) scoreLog->Copy(&config);
}

void DebugConfig::OnWake() {
    DebugTools::Initialize(autoShow, hotKey);
    Catalogue::AddKeys();
    // One set of pages or the other is added, not both.
    if (AppConfig::GUEST_BUILD)
        Catalogue::AddGuestPages();
    else
        Catalogue::AddPages();
    UIManager::CreatePermanentView<DebugStatisticsPermanentView>();
}
