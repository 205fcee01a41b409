/*
 * Finds what a name such as "Glow:Sprite.alpha" means in the tree and reads or writes it.
 * FindOwner splits the name and settles the object and perhaps a component; FindNumber and
 * FindField then look up the rest. Numbers of the object itself come from a fixed table, those of
 * a component from its type. Which of the pointers is set decides later how Get and Set reach the
 * value, and both look first whether the target still lives.
 */
#include "engine/animation/ClipTarget.h"

#include "engine/base/Log.h"
#include "engine/scene/FieldReader.h"

namespace {

using ObjectNumber = ClipTarget::ObjectNumber;

// Makes a table entry for one axis out of a getter and a setter for the whole vector. The
// accessors are template arguments, so the lambdas capture nothing and can be plain function
// pointers.
template <Vec3 (Transform::*Read)() const, void (Transform::*Write)(Vec3), float Vec3::* Axis>
constexpr ObjectNumber OfVector(std::string_view name) {
    return {name, [](SceneObject& object) { return (object.transform.*Read)().*Axis; },
            [](SceneObject& object, float value) {
                // Reads the vector anew for each write, so that tracks for x, y and z in turn
                // don't undo each other.
                Vec3 all = (object.transform.*Read)();
                all.*Axis = value;
                (object.transform.*Write)(all);
            }};
}

template <Vec2 (Transform::*Read)() const, void (Transform::*Write)(Vec2), float Vec2::* Axis>
constexpr ObjectNumber OfRect(std::string_view name) {
    return {name, [](SceneObject& object) { return (object.transform.*Read)().*Axis; },
            [](SceneObject& object, float value) {
                Vec2 all = (object.transform.*Read)();
                all.*Axis = value;
                (object.transform.*Write)(all);
            }};
}

// The names must match what the clip reader makes of "position", "scale" and the like. A name that
// isn't here, such as "size.z", is found missing when the clip is bound.
constexpr ObjectNumber kObjectNumbers[] = {
    OfVector<&Transform::LocalPosition, &Transform::SetLocalPosition, &Vec3::x>("position.x"),
    OfVector<&Transform::LocalPosition, &Transform::SetLocalPosition, &Vec3::y>("position.y"),
    OfVector<&Transform::LocalPosition, &Transform::SetLocalPosition, &Vec3::z>("position.z"),
    OfVector<&Transform::LocalScale, &Transform::SetLocalScale, &Vec3::x>("scale.x"),
    OfVector<&Transform::LocalScale, &Transform::SetLocalScale, &Vec3::y>("scale.y"),
    OfVector<&Transform::LocalScale, &Transform::SetLocalScale, &Vec3::z>("scale.z"),
    OfVector<&Transform::LocalAngles, &Transform::SetLocalAngles, &Vec3::x>("angles.x"),
    OfVector<&Transform::LocalAngles, &Transform::SetLocalAngles, &Vec3::y>("angles.y"),
    OfVector<&Transform::LocalAngles, &Transform::SetLocalAngles, &Vec3::z>("angles.z"),
    OfRect<&Transform::AnchoredPosition, &Transform::SetAnchoredPosition, &Vec2::x>("at.x"),
    OfRect<&Transform::AnchoredPosition, &Transform::SetAnchoredPosition, &Vec2::y>("at.y"),
    OfRect<&Transform::SizeDelta, &Transform::SetSizeDelta, &Vec2::x>("size.x"),
    OfRect<&Transform::SizeDelta, &Transform::SetSizeDelta, &Vec2::y>("size.y"),
    {"active", [](SceneObject& object) { return object.ActiveSelf() ? 1.f : 0.f; },
     [](SceneObject& object, float value) { object.SetActive(value > 0.5f); }},
};

}  // namespace

std::optional<ClipTarget> ClipTarget::FindOwner(SceneObject& root, std::string_view target,
                                                std::string_view& property) {
    size_t colon = target.rfind(':');
    std::string_view path = colon == std::string_view::npos ? std::string_view() : target.substr(0, colon);
    // Without a colon, npos + 1 wraps to 0 and the whole target is the property, with an empty
    // path for the root.
    property = target.substr(colon + 1);
    SceneObject* object = path.empty() ? &root : field_text::Resolve(root, path);
    if (!object) return {};
    ClipTarget found;
    found.object_ = object;
    size_t dot = property.find('.');
    const ComponentType* type = dot == std::string_view::npos ? nullptr : ComponentType::Find(property.substr(0, dot));
    // In "position.x" the part before the dot is no component type, so the object itself is the
    // owner and the property stays whole.
    if (!type) return found;
    for (Component* component : object->Components()) {
        const ComponentType* own = ComponentType::Of(*component);
        // Climbs from the component's own type through its bases, so a target may name a base
        // type. The first fitting component of the object wins.
        for (const ComponentType* base = own; base; base = ComponentType::Find(base->base))
            if (base == type) {
                found.component_ = component;
                // Keeps the component's own type rather than the named base, and that is where the
                // number or field is looked up.
                found.type_ = own;
                property.remove_prefix(dot + 1);
                return found;
            }
    }
    // The type exists but the object has no such component. That is a miss and doesn't fall back
    // to the object.
    return {};
}

std::optional<ClipTarget> ClipTarget::FindNumber(SceneObject& root, std::string_view target) {
    std::string_view property;
    auto found = FindOwner(root, target, property);
    if (!found) return {};
    if (found->type_) {
        found->number_ = found->type_->FindNumber(property);
        // "enabled" is let through without a number; the empty pointer then stands for it in Get
        // and Set.
        return found->number_ || property == "enabled" ? found : std::nullopt;
    }
    for (const ObjectNumber& number : kObjectNumbers)
        if (number.name == property) found->objectNumber_ = &number;
    // Lets blending take the short way round for an object's angles. A component's numbers never
    // get here.
    found->isAngle_ = property.starts_with("angles.");
    return found->objectNumber_ ? found : std::nullopt;
}

std::optional<ClipTarget> ClipTarget::FindField(SceneObject& root, std::string_view target) {
    std::string_view property;
    auto found = FindOwner(root, target, property);
    // Texts need a component, as the object's own table has only numbers.
    if (!found || !found->type_) return {};
    found->field_ = found->type_->FindField(property);
    return found->field_ ? found : std::nullopt;
}

float ClipTarget::Get() const {
    if (!Alive()) return 0;
    // Has to be asked first: a number of the object comes without a component, which the next line
    // would use.
    if (objectNumber_) return objectNumber_->get(*object_);
    return number_ ? number_->get(*component_) : component_->Enabled() ? 1.f : 0.f;
}

void ClipTarget::Set(float value) const {
    if (!Alive()) return;
    if (objectNumber_)
        objectNumber_->set(*object_, value);
    else if (number_)
        number_->set(*component_, value);
    else
        component_->SetEnabled(value > 0.5f);
}

// Meant for targets from FindField alone, since field_ is used without a test. A dead target is
// passed over silently; a text that the field refuses is logged.
void ClipTarget::Set(const std::string& text) const {
    if (Alive() && !field_->set(*component_, text))
        Log::Error("A clip can't set {} {}=\"{}\".", type_->name, field_->name, text);
}
