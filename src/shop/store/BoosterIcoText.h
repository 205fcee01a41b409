#pragma once

#include "engine/scene/Component.h"
#include "foundation/types/BoosterType.h"

class Label;
struct StorePurchaseData;

// A booster of a pack, and how many.
class BoosterIcoText : public Component {
public:
    BoosterType boosterType{};
    Ref<Label> textCount;

    void SetValue(int count);
    void Show(const StorePurchaseData& pack);  // hides itself when the pack has none of it
};
