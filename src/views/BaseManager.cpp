/*
 * Makes the objects of views from templates and puts them under one shared UI root. CreateView in
 * the header calls Spawn, then looks for the view on the copy; a copy that lacks its canvas or
 * view is logged and destroyed by Refuse.
 */
#include "views/BaseManager.h"

#include "engine/base/Log.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"

SceneObject& BaseManager::UiTransform() {
    static Ref<SceneObject> uiTransform;
    if (!uiTransform) {
        uiTransform = SceneObject::Create("UI");
        uiTransform->SetSurvives(true);
    }
    return *uiTransform;
}

SceneObject* BaseManager::Spawn(const TemplatePtr& from, const std::string& name) const {
    TemplatePtr found = from ? from : Resources::Load<Template>(GetViewFolderPath() + name);
    if (!found) return nullptr;
    SceneObject& object = found->Copy();
    SetParent(object);
    object.SetActive(false);
    // SetSorting uses the canvas without asking for it, so a copy without one must not get past
    // this point.
    if (object.Get<Canvas>()) return &object;
    Refuse(object, "Canvas");
    return nullptr;
}

void BaseManager::Refuse(SceneObject& object, const std::string& name) {
    Log::Error("The root of '{}' has no {}.", object.Name(), name);
    object.Destroy();
}

void BaseManager::SetParent(SceneObject& object) const { object.SetParent(&UiTransform()); }

void BaseManager::SetSorting(const BaseView& view, int order) {
    Canvas* canvas = view.Canvas();
    canvas->SetLayer(SortingLayer::UI);
    canvas->SetOrder(order);
}
