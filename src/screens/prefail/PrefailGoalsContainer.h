#pragma once

#include <memory>

#include "engine/scene/Component.h"

class Template;

// What was missing when the moves ran out: the first three goals that are still open.
class PrefailGoalsContainer : public Component {
public:
    std::shared_ptr<Template> goalItemTemplate;

protected:
    void OnStart() override;
};
