#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Matrix.h"
#include "engine/scene/Scene.h"

// What a control is like, for the pictures that show it.
enum class ControlState { Free, Pressed, Off };

// Changes how everything of the canvas below it looks, not where it is or what colour it has: canvas groups fade it, a
// pressed button squeezes what is on it. A base next to Component.
class GraphicStyle {
public:
    virtual ~GraphicStyle() = default;
    virtual Color Tint() const { return Color::White(); }
    virtual void Warp(Matrix& /*world*/) const {}
    virtual ControlState State() const { return ControlState::Free; }
    virtual bool HidesOuterStyles() const { return false; }
};

// All styles from an object upwards, looked up again when the scene has changed. Stands in a header alone for rooms
// below, whose figures are drawn on canvases, too.
class OuterStyles {
public:
    Color Tint(const SceneObject& object) const {
        Color tint;
        for (const GraphicStyle* style : All(object)) {
            tint = tint * style->Tint();
            if (style->HidesOuterStyles()) break;
        }
        return tint;
    }
    // Where the object is to be drawn.
    Matrix Warp(const SceneObject& object) const {
        Matrix world = object.transform.World();
        for (const GraphicStyle* style : All(object)) {
            style->Warp(world);
            if (style->HidesOuterStyles()) break;
        }
        return world;
    }

    // Of the nearest control that isn't free.
    ControlState State(const SceneObject& object) const {
        for (const GraphicStyle* style : All(object))
            if (style->State() != ControlState::Free) return style->State();
        return ControlState::Free;
    }

private:
    const std::vector<const GraphicStyle*>& All(const SceneObject& object) const {
        if (version_ == Scene::Version()) return all_;
        version_ = Scene::Version();
        all_.clear();
        for (const SceneObject* at = &object; at; at = at->Parent())
            for (const Component* component : at->Components())
                if (const auto* style = component->On() ? dynamic_cast<const GraphicStyle*>(component) : nullptr)
                    all_.push_back(style);
        return all_;
    }

    mutable std::vector<const GraphicStyle*> all_;
    mutable uint64_t version_ = ~uint64_t{0};
};
