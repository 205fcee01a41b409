#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "foundation/types/ElementType.h"

class Image;
class InputField;
class Label;

// One bomb of the dialog about random pieces.
class RandomRedactorItem : public Component {
public:
    Ref<InputField> odds;
    Ref<Label> labelText;
    Ref<Image> image;

    void Initialize(ElementType type, const OrderedMap<ElementType, int>& weights);
    ElementType Type() const { return type_; }
    int Probability() const;

protected:
    void OnWake() override;

private:
    ElementType type_ = ElementType::RowBomb;
};
