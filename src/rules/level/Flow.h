#pragma once

#include "engine/scene/Ref.h"

class HintController;
class RandomController;
class RestrictionsController;
class UndoRedo;

// The controllers of the running level that others look up.
struct Flow {
    Ref<UndoRedo> undoRedo;
    Ref<RandomController> random;
    Ref<HintController> hint;
    Ref<RestrictionsController> restrictions;
};
