/*
 * Switches on the one object that pictures a kind of piece; a kind without a picture is logged and
 * leaves the icon empty.
 */
#include "screens/level/GoalImageView.h"

#include "app/App.h"
#include "app/AppView.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"

COMPONENT(GoalImageView, Component).Needs("elementTypesToDictionary", &GoalImageView::elementTypesToDictionary);

void GoalImageView::Initialize(ElementType elementType, int color) {
    const Ref<SceneObject>* found = elementTypesToDictionary.Find(elementType);
    if (!found) {
        Log::Error("The goal panel has no picture of {}.", EnumName(elementType));
        return;
    }
    SceneObject& icon = **found;
    icon.SetActive(true);
    // Only here the colour counts. The other kinds keep the picture of the template.
    if (elementType == ElementType::Simple)
        icon.Get<Image>()->SetPicture(App::View().GetElementSprite(elementType, color, true));
}
