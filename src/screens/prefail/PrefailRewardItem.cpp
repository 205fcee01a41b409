#include "screens/prefail/PrefailRewardItem.h"

#include "app/App.h"
#include "app/AppView.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"

COMPONENT(PrefailRewardItem, Component).Needs("item", &PrefailRewardItem::item);

// Switches its object on with the sprite of an element; for Null it switches off and leaves the
// old picture untouched.
void PrefailRewardItem::SetElement(ElementType type) {
    Object().SetActive(type != ElementType::Null);
    if (type != ElementType::Null) item->picture = App::View().GetElementSprite(type, 0, true);
}
