#pragma once

#include <memory>

#include "shop/items/ItemTransaction.h"
#include "views/BaseDialog.h"

class ItemIconSelector;
class Label;
class TextTranslator;

// One item as a gift. It is granted as the dialog opens, and flies to its panel on the map.
class BatchDialog : public DataContextDialog<std::shared_ptr<ItemTransaction>> {
public:
    Ref<Label> giftCount;
    Ref<TextTranslator> giftName;
    Ref<TextTranslator> giftDescription;
    Ref<ItemIconSelector> boosterIcons;
    Ref<Button> thanksButton;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnBackButton() override { Close(); }

private:
    int Count() const;
    void Grant() const;
};
