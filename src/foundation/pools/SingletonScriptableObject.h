#pragma once

#include <memory>
#include <string>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Resources.h"
#include "foundation/utils/LoggerExtensions.h"

// Settings of which the game has one record, in a JSON file named after its type at the top of assets/. Without that
// file the record is as its constructor leaves it.
template <class T>
class SingletonScriptableObject {
public:
    virtual ~SingletonScriptableObject() = default;

    static T& Instance() {
        static const bool forgotten = FrameLoop::OnReset([] { instance_ = nullptr; });
        if (!instance_ && forgotten) {
            instance_ = Resources::TryLoad<T>(LoggerExtensions::ShortName(typeid(T)));
            if (!instance_) instance_ = std::make_shared<T>();
            static_cast<SingletonScriptableObject&>(*instance_).OnInitialize();
        }
        return *instance_;
    }

    static std::shared_ptr<T> LoadAsset(const std::string& path) {
        auto text = Resources::ReadFile(path + ".json");
        if (!text) return nullptr;
        auto asset = std::make_shared<T>();
        std::string error;
        if (!ReadJson(*text, *asset, &error)) Log::Error("{}.json: {}", path, error);
        return asset;
    }

protected:
    virtual void OnInitialize() {}

private:
    inline static std::shared_ptr<T> instance_;
};
