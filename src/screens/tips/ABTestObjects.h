#pragma once

#include <vector>

#include "engine/scene/SceneObject.h"

// Belongs to one group of an A/B test.
class ABTestObject : public Component {
public:
    int abTestGroup = 0;
};

// The buttons of a tutorial's dialog that skip it or go on, in a look for each group of players.
class ABTestObjects : public Component {
public:
    std::vector<Ref<ABTestObject>> skips;
    std::vector<Ref<ABTestObject>> continueButtons;

    void UpdateElements(int group) const;                                       // shows those of the group alone
    SceneObject* GetSkip(int group) const { return GetElement(group, skips); }  // none when it has none
    SceneObject* GetContinue(int group) const { return GetElement(group, continueButtons); }
    static SceneObject* GetElement(int group, const std::vector<Ref<ABTestObject>>& objects);
};
