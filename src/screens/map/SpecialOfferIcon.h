#pragma once

#include <functional>

#include "engine/base/Date.h"
#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

class Button;
class Label;

// An offer on the map, with its discount and the time that is left. It hides when that is over.
class SpecialOfferIcon : public Component {
public:
    Ref<Label> timeText;
    Ref<Label> discountText;
    Ref<Button> offerButton;

    void SetData(const Date& expireDate, int discount, std::function<void()> clickAction, bool useUTCTime);

protected:
    void OnFrame() override;

private:
    Date expireDate_;
    bool useUTCTime_ = true;
    Subscriptions click_;
};
