/*
 * Gives each group its own effector and elements animator; other members start empty.
 */
#include "effects/view/ViewGroup.h"

#include "effects/animation/Effector.h"
#include "effects/animation/ElementsAnimator.h"

ViewGroup::ViewGroup()
    : effector(std::make_shared<Effector>()), elementsAnimator(std::make_shared<ElementsAnimator>()) {}

ViewGroup::~ViewGroup() = default;
