#pragma once

#include <memory>
#include <vector>

#include "engine/scene/Component.h"

class Template;
struct SimpleLocGoalData;

// The first three goals of a level.
class PrelevelGoalsContainer : public Component {
public:
    std::shared_ptr<Template> goalItemTemplate;

    void Initialize(const std::vector<SimpleLocGoalData>& goals) const;
};
