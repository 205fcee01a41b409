#pragma once

#include "engine/scene/Ref.h"

class RedactorControllers;
class RedactorModels;

// The way from one of the editor's controllers to the others and to the models.
class BaseRedactorController : public Referable {
public:
    ~BaseRedactorController() override = default;

protected:
    static RedactorModels& Models();
    static RedactorControllers& Controllers();
};
