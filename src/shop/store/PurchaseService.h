#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/scene/Event.h"

enum class PurchaseFailureReason {
    UserCancelled,
    DuplicateTransaction,
    PurchasingUnavailable,
    ExistingPurchasePending,
    ProductUnavailable,
    PaymentDeclined,
    Unknown,
};

// What the service is told of a product. All of ours can be bought again and again.
struct StoreProductMetadata {
    std::string id;
    double price = 0;  // in dollars
};

// A price as the player's store has it.
struct LocalizedPrice {
    std::string text;  // "$4.99", "4,99 €", "₩6,500"
    double value = 0;
    std::string isoCurrencyCode;
    std::string usualText;  // on other days, when this is a deal; empty when the store doesn't tell
};

struct PurchasedProduct {
    std::string id;
    std::optional<LocalizedPrice> price;  // none when the service doesn't know the product any more
    std::string transactionId;
};

// Takes real money. All that it tells comes in later frames. A purchase that was paid and isn't finished is reported
// again at each start of the service.
class PurchaseService {
public:
    virtual ~PurchaseService() = default;

    Event<> OnInitialized;
    Event<> OnInitializeFailed;
    Event<const std::string&> OnPurchaseStarted;  // its own screen comes over the game
    Event<const PurchasedProduct&> OnPurchaseSucceeded;
    Event<PurchaseFailureReason> OnPurchaseFailed;

    // Again when there are further products; it reports each time.
    virtual void Initialize(const std::vector<StoreProductMetadata>& products) = 0;
    virtual bool IsInitialized() const = 0;
    virtual std::optional<LocalizedPrice> PriceOf(const std::string& productId) const = 0;
    virtual void Buy(const std::string& productId) = 0;
    virtual void Finish(const std::string& transactionId) = 0;  // the player has what was paid for

    static std::shared_ptr<PurchaseService> OfThisDevice();
};
