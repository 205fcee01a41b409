#pragma once

#include <string>

#include "engine/base/Log.h"
#include "engine/scene/Scene.h"
#include "foundation/utils/LoggerExtensions.h"

// A component of which the game has one: whoever asks first finds it in the scene or makes it, on an object that stays
// through changes of scene. Once that is destroyed, the next one to ask gets a new one.
//
//     class Fonts : public MonoSingleton<Fonts> { ... };
template <class T>
class MonoSingleton : public Component {
public:
    static T& Instance() {
        if (!instance_) CreateInstance();
        return *instance_;
    }

protected:
    virtual void Init() {}  // once, when it is first asked for

private:
    static void CreateInstance() {
        T* one = Scene::FindFirst<T>();
        if (!one) {
            std::string name = LoggerExtensions::ShortName(typeid(T));
            Log::Info("No instance of {}, a temporary one is created.", name);
            SceneObject& object = SceneObject::Create("_" + name);
            object.SetSurvives(true);
            one = &object.Add<T>();
            if (instance_) return;  // it has asked for itself while it woke
        }
        instance_ = one;
        static_cast<MonoSingleton*>(one)->Init();
    }

    inline static Ref<T> instance_;
};
