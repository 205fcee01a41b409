/*
 * Pairs a kind of piece with a weight that the designer types.
 */
#pragma once

#include "engine/scene/Component.h"
#include "foundation/types/ElementType.h"

class Image;
class InputField;
class Label;

// One line of the dialog about random pieces.
class RandomRedactorItem : public Component {
public:
    Ref<InputField> odds;
    Ref<Label> labelText;
    Ref<Image> image;

    void Initialize(ElementType type, int weight);
    ElementType Type() const { return type_; }
    // Comes from the text field; no copy is kept in the row.
    int Probability() const;

protected:
    void OnWake() override;

private:
    // Only a placeholder until Initialize sets the kind.
    ElementType type_ = ElementType::RowBomb;
};
