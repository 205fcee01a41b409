#pragma once

#include <memory>
#include <vector>

#include "engine/scene/Component.h"
#include "foundation/types/Award.h"

class Template;

// What a pack brings besides its diamonds, each with its count.
class PackItems : public Component {
public:
    std::shared_ptr<const Template> itemTemplate;  // a GiftPanel

    void Show(const std::vector<Award>& awards);
};
