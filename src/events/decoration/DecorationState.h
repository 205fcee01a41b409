#pragma once

#include <functional>
#include <memory>

#include "backend/Awaited.h"
#include "data/bundles/AssetsLoader.h"
#include "engine/scene/Template.h"
#include "events/decoration/DecorationEventSettings.h"
#include "foundation/fsm/IState.h"
#include "views/UIManager.h"

class DecorationEventModel;
class LocationData;

// A state of the decoration event: each works on the settings and the model of its edition.
class DecorationState : public IState {
public:
    DecorationState(DecorationEventSettings& settings, std::shared_ptr<DecorationEventModel> model)
        : settings_(settings), model_(std::move(model)) {}
    void EndExit() override { whileHere_.End(); }

protected:
    // The template of a view as the event's bundle has it. None when it lacks one: then the game's own serves.
    template <class View>
    Awaited<UIManager::TemplatePtr> Prefab() const {
        Awaited<UIManager::TemplatePtr> prefab;
        AssetsLoader::Instance().GetAssetAsync<Template>(
            settings_.EventName(), BaseManager::NameOf<View>(),
            [prefab](const std::shared_ptr<Template>& found) { prefab.Take(found); },
            [prefab] { prefab.Take(nullptr); });
        return prefab;
    }
    // Leaves for a level; false while the screen is being changed already.
    bool StartLevel(const std::shared_ptr<LocationData>& level, const UIManager::TemplatePtr& loader);
    int DueTutorial() const;  // 2 or 3, which are about upgrades; 0 for none

    DecorationEventSettings& settings_;
    const std::shared_ptr<DecorationEventModel> model_;
    Subscriptions whileHere_;
};
