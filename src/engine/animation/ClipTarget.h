#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"

// What a clip's track names, found in the tree. Once that is destroyed, it reads as 0 and takes nothing.
class ClipTarget {
public:
    static std::optional<ClipTarget> FindNumber(SceneObject& root, std::string_view target);
    static std::optional<ClipTarget> FindField(SceneObject& root, std::string_view target);

    bool operator==(const ClipTarget&) const = default;

    bool Alive() const { return static_cast<bool>(object_) && (!type_ || component_); }
    float Get() const;
    void Set(float value) const;
    void Set(const std::string& text) const;
    bool IsAngle() const { return isAngle_; }

    struct ObjectNumber {
        std::string_view name;
        float (*get)(SceneObject&);
        void (*set)(SceneObject&, float);
    };

private:
    static std::optional<ClipTarget> FindOwner(SceneObject& root, std::string_view target, std::string_view& property);

    Ref<SceneObject> object_;
    Ref<Component> component_;
    const ComponentType* type_ = nullptr;  // none: the target is of the object itself
    const ObjectNumber* objectNumber_ = nullptr;
    const ComponentType::Number* number_ = nullptr;  // none: whether the component is enabled
    const ComponentType::Field* field_ = nullptr;
    bool isAngle_ = false;
};
