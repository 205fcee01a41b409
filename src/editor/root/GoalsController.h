#pragma once

#include "editor/root/BaseRedactorController.h"

class RemoveTaskConfigData;

class GoalsController : public BaseRedactorController {
public:
    static void SetAdditionalCombination(RemoveTaskConfigData& data);  // a bomb is to be swapped with another one
};
