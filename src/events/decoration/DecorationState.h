#pragma once

#include <memory>
#include <string>
#include <utility>

#include "backend/Awaited.h"
#include "data/bundles/AssetsLoader.h"
#include "data/bundles/BundleStore.h"
#include "engine/scene/Template.h"
#include "events/EventState.h"
#include "events/decoration/DecorationEventSettings.h"
#include "views/UIManager.h"

class DecorationEventModel;

// A state of the decoration event: each works on the settings and the model of its edition.
class DecorationState : public EventState {
public:
    DecorationState(DecorationEventSettings& settings, std::shared_ptr<DecorationEventModel> model)
        : settings_(settings), model_(std::move(model)) {}

protected:
    // From the event's bundle; none when it lacks it.
    template <class T>
    Awaited<std::shared_ptr<T>> Asset(const std::string& address) const {
        Awaited<std::shared_ptr<T>> asset;
        if (BundleStore::DownloadSize(settings_.EventName() + "/" + address))
            AssetsLoader::Instance().GetAssetAsync<T>(settings_.EventName(), address, asset.Taker(),
                                                      [asset] { asset.Take(nullptr); });
        else
            asset.Take(nullptr);
        return asset;
    }
    // The template of a view. Where editions don't differ there is none, and the game's own serves.
    template <class View>
    Awaited<std::shared_ptr<Template>> Prefab() const {
        return Asset<Template>(BaseManager::NameOf<View>());
    }
    int DueTutorial() const;  // 2 or 3, which are about upgrades; 0 for none
    // What is in the current chest is granted together with the waiting hammers that fill it, so that a killed game
    // neither loses nor repeats anything.
    void TakeChest() const;

    DecorationEventSettings& settings_;
    const std::shared_ptr<DecorationEventModel> model_;
};
