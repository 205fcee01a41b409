#pragma once

#include "engine/scene/Ref.h"

class AppControllers;
class AppData;

// What most of the app's controllers derive from: the way to the others and to the player's data.
class BaseController : public Referable {
public:
    ~BaseController() override = default;

protected:
    static AppControllers& Controllers();
    static AppData& Models();
};
