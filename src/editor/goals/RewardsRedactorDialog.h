#pragma once

#include <vector>

#include "editor/dialogs/BaseRedactorDialog.h"
#include "engine/base/OrderedMap.h"
#include "foundation/types/ElementType.h"

class Image;
class ItemsGenerator;
class NumField;

namespace editor {

// How many pieces of one kind come out of another.
class RewardPanel : public Component {
public:
    Ref<Image> icon;
    Ref<NumField> countField;

    void Initialize(ElementType type, int count);
    ElementType Type() const { return elementType_; }
    int Count() const;

private:
    ElementType elementType_ = ElementType::Empty;
};

}  // namespace editor

// What a piece of the board holds.
class RewardsRedactorDialog : public BaseRedactorDialog {
public:
    using Rewards = OrderedMap<ElementType, int>;

    Event<const Rewards&> OnSelectEvent;
    Ref<ItemsGenerator> generator;

    void Initialize(const Rewards& rewards);

protected:
    void OnConfirm() override;

private:
    std::vector<editor::RewardPanel*> panels_;
};
