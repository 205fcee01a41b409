#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <typeinfo>

#include "engine/scene/Resources.h"
#include "foundation/pools/SingletonScriptableObject.h"

class Template;

// Loads by address what may first have to be fetched with its bundle, and holds it until it is released. Addresses are
// those of Resources; what belongs to an event stands under the event's name, its label.
class AssetsLoader : public SingletonScriptableObject<AssetsLoader> {
public:
    template <class T>
    using Callback = std::function<void(std::shared_ptr<T>)>;

    // One of the two is called, in a later frame.
    template <class T>
    void GetAssetAsync(const std::string& assetAddress, Callback<T> getAssetCallback,
                       std::function<void()> failedLoad = nullptr) {
        Load(
            assetAddress, [assetAddress] { return Resources::TryLoad<T>(assetAddress); },
            [getAssetCallback = std::move(getAssetCallback)](const std::shared_ptr<void>& asset) {
                if (getAssetCallback) getAssetCallback(std::static_pointer_cast<T>(asset));
            },
            std::move(failedLoad));
    }
    template <class T>
    void GetAssetAsync(const std::string& label, const std::string& assetAddress, Callback<T> getAssetCallback,
                       std::function<void()> failedLoad = nullptr) {
        GetAssetAsync<T>(label + "/" + assetAddress, std::move(getAssetCallback), std::move(failedLoad));
    }
    // The template of a view, which has the name of its type.
    template <class View>
    void GetPrefab(const std::string& label, Callback<Template> callback) {
        GetPrefab(label, LoggerExtensions::ShortName(typeid(View)), std::move(callback));
    }

    // The next change of the screen frees what nobody else uses.
    void ReleaseAsset(const std::string& assetAddress);
    void ReleaseResources();

    static void Fields(auto&, auto&) {}

private:
    void Load(const std::string& address, std::function<std::shared_ptr<void>()> load, Callback<void> getAssetCallback,
              std::function<void()> failedLoad);
    void GetPrefab(const std::string& label, const std::string& viewName, Callback<Template> callback);

    std::map<std::string, std::shared_ptr<void>> operations_;
};
