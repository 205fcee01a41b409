#pragma once

#include <memory>

#include "app/DiamondsCheck.h"
#include "engine/base/OrderedMap.h"
#include "foundation/types/ItemType.h"
#include "views/BaseDialog.h"

class Label;
class TextTranslator;
enum class UseDiamondsCallbackResult;
struct ItemTransaction;

// Sells a booster for diamonds, and hands it to the player at once. Without enough of them it leads to the shop.
class BuyBoosterDialog : public DataContextDialog<std::shared_ptr<ItemTransaction>> {
public:
    Ref<Button> closeButton;
    Ref<Button> buyButton;
    Ref<Label> price;
    Ref<TextTranslator> boosterName;
    Ref<Label> count;
    Ref<TextTranslator> boosterDescript;
    OrderedMap<ItemType, Ref<SceneObject>> boostersIcons;

    void Close() override;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnHideBegin() override;
    void OnBackButton() override { Close(); }

private:
    void OnBuyClick();
    void Pay();
    void OnBuyComplete(UseDiamondsCallbackResult result);

    DiamondsCheck diamondsCheck_;
};
