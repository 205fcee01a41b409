#pragma once

#include <concepts>
#include <memory>
#include <string>

#include "engine/scene/SceneObject.h"
#include "foundation/utils/LoggerExtensions.h"
#include "views/BaseView.h"
#include "views/transitions/TransitionManager.h"

class Template;

// Makes views of one kind. A view's template has the name of its type and stands in the manager's folder; its root has
// the view and a canvas.
class BaseManager {
public:
    using TemplatePtr = std::shared_ptr<const Template>;

    virtual ~BaseManager() = default;

    // What screens and dialogs stand under. Survives changes of scene.
    static SceneObject& UiTransform();

    template <class V>
    static std::string NameOf() {
        return LoggerExtensions::ShortName(typeid(V));
    }

protected:
    // Inactive until its show begins. None, with a log line, when there is no such template or its root lacks
    // something.
    template <std::derived_from<BaseView> V>
    V* CreateView(const TemplatePtr& from) {
        SceneObject* object = Spawn(from, NameOf<V>());
        V* view = object ? object->Get<V>() : nullptr;
        if (object && !view) Refuse(*object, NameOf<V>());
        return view;
    }

    virtual std::string GetViewFolderPath() const = 0;
    virtual void SetParent(SceneObject& object) const;
    static void SetSorting(const BaseView& view, int order);

    ::TransitionManager transitionManager_;

private:
    SceneObject* Spawn(const TemplatePtr& from, const std::string& name) const;
    static void Refuse(SceneObject& object, const std::string& name);
};
