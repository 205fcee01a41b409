/*
 * Switches on the children named like the given item type and switches off the others.
 */
#include "app/rewards/ItemIconSelector.h"

#include "engine/base/EnumNames.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"

COMPONENT(ItemIconSelector, Component);

void ItemIconSelector::OnInitialize() {
    for (SceneObject* icon : Object().Children()) icon->SetActive(icon->Name() == EnumName(contextData));
}
