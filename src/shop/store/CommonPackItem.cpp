/*
 * Fills a shop item from its store entry and places its parts in one of two ways. Init sets
 * pictures, texts, boosters and price; Arrange only applies the places kept in tall or small and
 * doesn't read the entry.
 */
#include "shop/store/CommonPackItem.h"

#include <utility>

#include "app/widgets/Placing.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "shop/catalogue/StorePurchaseData.h"
#include "shop/store/BoosterIcoText.h"
#include "shop/store/PackTexts.h"

COMPONENT(CommonPackItem, Component)
    .Needs("captions", &CommonPackItem::captions)
    .Needs("piles", &CommonPackItem::piles)
    .Needs("captionText", &CommonPackItem::captionText)
    .Needs("diamondsText", &CommonPackItem::diamondsText)
    .Needs("lives", &CommonPackItem::lives)
    .Needs("livesText", &CommonPackItem::livesText)
    .Needs("boosterIcos", &CommonPackItem::boosterIcos)
    .Needs("purchaseButton", &CommonPackItem::purchaseButton)
    .Needs("purchasePriceText", &CommonPackItem::purchasePriceText)
    .Needs("tall", &CommonPackItem::tall)
    .Needs("small", &CommonPackItem::small);

void CommonPackItem::Init(std::shared_ptr<StorePurchaseData> entry) {
    // The entry must not be null. It is moved from here, so everything below has to read
    // PurchaseData.
    PurchaseData = std::move(entry);
    // Counts from zero: the third pack gets 2, shows the pictures at index 2 and takes the text
    // name_common_3.
    int number = static_cast<int>(PurchaseData->purchaseType) - static_cast<int>(StorePurchaseType::CommonPack1);
    // A number outside a list switches all its pictures off and never reads past its end.
    for (auto* pictures : {&captions, &piles})
        for (size_t i = 0; i < pictures->size(); ++i) (*pictures)[i]->SetActive(static_cast<int>(i) == number);
    captionText->text = Language::Translate("name_common_" + std::to_string(number + 1));
    PackTexts::ShowDiamonds(*PurchaseData, *diamondsText);
    PackTexts::ShowLives(*PurchaseData, *lives, *livesText);
    for (const Ref<BoosterIcoText>& icon : boosterIcos) icon->Show(*PurchaseData);
    PackTexts::ShowPrice(PurchaseData, *purchasePriceText, *purchaseButton, clicks_);
}

void CommonPackItem::Arrange(bool isTall) { Placing::Apply(isTall ? *tall : *small, Object()); }
