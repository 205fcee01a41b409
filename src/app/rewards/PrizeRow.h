#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/scene/Component.h"
#include "foundation/types/Award.h"

class Template;

// Where prizes appear one after the other, each with its number.
class PrizeRow : public Component {
public:
    std::shared_ptr<const Template> prizeTemplate;  // a GiftPanel

    void Show(const std::vector<Award>& awards, const std::function<void()>& onShown = {});  // once
};
