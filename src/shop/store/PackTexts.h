#pragma once

#include <memory>

#include "engine/scene/Event.h"
#include "engine/scene/Ref.h"

class Button;
class Label;
class SceneObject;
struct StorePurchaseData;

// What the views of packs have in common. A text whose item the pack lacks is hidden.
class PackTexts {
public:
    static void ShowDiamonds(const StorePurchaseData& pack, Label& text);
    static void ShowLives(const StorePurchaseData& pack, SceneObject& lives, Label& text);  // whole hours
    // The price, also when the purchase service tells another one, and that it is this entry that is bought for it.
    static void ShowPrice(const std::shared_ptr<StorePurchaseData>& pack, Label& text, Button& button,
                          Subscriptions& clicks);
};
