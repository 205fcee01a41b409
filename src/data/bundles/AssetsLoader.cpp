/*
 * Waits until the bundle of an address is on the device, then loads the asset and holds a shared
 * pointer to it until ReleaseAsset or ReleaseResources drops it.
 */
#include "data/bundles/AssetsLoader.h"

#include <utility>

#include "data/bundles/BundleStore.h"
#include "engine/base/Log.h"
#include "engine/scene/Template.h"

void AssetsLoader::Load(const std::string& address, std::function<std::shared_ptr<void>()> load,
                        Callback<void> getAssetCallback, std::function<void()> failedLoad) {
    BundleStore::Download(address, [address, load = std::move(load), getAssetCallback = std::move(getAssetCallback),
                                    failedLoad = std::move(failedLoad)](bool isThere) {
        // A bundle that is there doesn't settle it: load() may still give null, and that counts as
        // a failure too.
        std::shared_ptr<void> asset = isThere ? load() : nullptr;
        if (!asset) {
            Log::Info("LoadAsset for {}, status: Failed", address);
            if (failedLoad) failedLoad();
            return;
        }
        // Kept by address, so loading the same one again replaces the pointer, and a single
        // ReleaseAsset is enough.
        Instance().operations_[address] = asset;
        getAssetCallback(asset);
    });
}

void AssetsLoader::GetPrefab(const std::string& label, const std::string& viewName, Callback<Template> callback) {
    GetAssetAsync<Template>(label, viewName, std::move(callback),
                            [viewName] { Log::Error("The template of {} failed to load", viewName); });
}

void AssetsLoader::ReleaseAsset(const std::string& assetAddress) { operations_.erase(assetAddress); }

void AssetsLoader::ReleaseResources() { operations_.clear(); }
