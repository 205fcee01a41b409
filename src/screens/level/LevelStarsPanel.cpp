/*
 * Fills the first count_ places with stars and leaves the others empty; until Init gives the count
 * the panel is off.
 */
#include "screens/level/LevelStarsPanel.h"

#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"

COMPONENT(LevelStarsPanel, Component)
    .Needs("activeStars", &LevelStarsPanel::activeStars)
    .Needs("unactiveStars", &LevelStarsPanel::unactiveStars);

void LevelStarsPanel::OnWake() {
    // If Init came first, the count is known and the panel stays on.
    if (count_ < 0) Object().SetActive(false);
}

void LevelStarsPanel::Init(int count) {
    count_ = count;
    ShowStars();
    Object().SetActive(true);
}

void LevelStarsPanel::SetIsActive(bool active) {
    isActive_ = active;
    ShowStars();
}

void LevelStarsPanel::ShowStars() const {
    int place = 0;
    // With three places and a count of 2, filled stars show at 0 and 1 and an empty one at 2.
    for (const auto& star : activeStars) star->SetActive(isActive_ && place++ < count_);
    place = 0;
    for (const auto& star : unactiveStars) star->SetActive(isActive_ && place++ >= count_);
}
