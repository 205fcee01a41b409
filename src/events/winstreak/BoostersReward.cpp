/*
 * Shows the boosters of a step by picking the one child laid out for their number and filling its
 * images.
 */
#include "events/winstreak/BoostersReward.h"

#include <algorithm>
#include <string>

#include "app/App.h"
#include "app/AppView.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

COMPONENT(BoostersReward, Component)
    .Needs("levelNumber", &BoostersReward::levelNumber)
    .Needs("rewards", &BoostersReward::rewards);

void BoostersReward::Initialize(const std::vector<ElementType>& boosters, int level) const {
    levelNumber->text = std::to_string(level);
    Show(*rewards, boosters);
}

std::vector<Image*> BoostersReward::Show(const SceneObject& rewards, const std::vector<ElementType>& boosters) {
    std::vector<SceneObject*> slots = rewards.Children();
    for (SceneObject* slot : slots) slot->SetActive(false);
    if (boosters.empty() || slots.empty()) return {};
    // Three boosters take the child at index 2; seven with only five children take the last, at
    // index 4. Both sizes are above zero here, so the subtraction can't wrap around.
    SceneObject& slot = *slots[std::min(boosters.size(), slots.size()) - 1];
    slot.SetActive(true);
    std::vector<Image*> images = slot.GetAllInChildren<Image>();
    // Stops at the shorter list: boosters without an image are dropped, and spare images keep
    // their picture.
    for (size_t i = 0; i < std::min(images.size(), boosters.size()); ++i)
        images[i]->picture = App::View().GetElementSprite(boosters[i], 0, true);
    return images;
}
