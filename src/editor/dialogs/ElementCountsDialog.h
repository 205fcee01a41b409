#pragma once

#include <vector>

#include "editor/dialogs/BaseRedactorDialog.h"
#include "engine/base/OrderedMap.h"
#include "foundation/types/ElementType.h"

class Image;
class ItemsGenerator;

// A kind of piece and its number: a row of the dialog below.
class ElementCountItem : public Component {
public:
    Ref<Image> icon;

    void Initialize(ElementType type, int count);
    ElementType Type() const { return type_; }
    virtual int Count() const = 0;

protected:
    virtual void ShowCount(int count) = 0;

private:
    ElementType type_ = ElementType::Empty;
};

// Asks for the number of each bomb, and of what else has one already.
class ElementCountsDialog : public BaseRedactorDialog {
public:
    using Counts = OrderedMap<ElementType, int>;

    Event<const Counts&> OnSelectEvent;  // without those of 0
    Ref<ItemsGenerator> generator;

    void Initialize(const Counts& counts);

protected:
    void OnConfirm() override;

private:
    std::vector<ElementCountItem*> items_;
};
