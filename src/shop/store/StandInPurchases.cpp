// The desktop has no shop for its games. This stand-in takes no money, and otherwise does what one would. It answers
//   bought       as the player decides (the usual)
//   cancelled    the player changes his mind
//   declined, duplicate, pending, missing, broken    the payment fails for that reason
//   late         the answer takes longer than anybody waits
//   unfinished   it was paid, but the game hears of it only at the next start
//   off, silent  the service can't be started; it doesn't answer

#include <algorithm>
#include <cmath>
#include <map>
#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "data/AppData.h"
#include "data/config/IAPSaleData.h"
#include "engine/base/Device.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/StandIn.h"
#include "foundation/localisation/Language.h"
#include "foundation/utils/Culture.h"
#include "foundation/utils/NumberText.h"
#include "shop/catalogue/StoreData.h"
#include "shop/items/ItemHelper.h"
#include "shop/offers/SpecialOffersController.h"
#include "shop/store/PurchaseService.h"
#include "views/dialogs/StandInDialog.h"

namespace {

constexpr const char* kShopService = "shop";
constexpr float kStartSeconds = 0.5f;
constexpr float kLateSeconds = 15;

// What a dollar is where the game's language is spoken, and how prices look there.
struct Market {
    const char* isoCurrencyCode;
    const char* before;
    const char* after;
    double rate;
    double step;   // prices are a multiple of it,
    double below;  // and so much less
    const char* format;
    Culture culture;
};
constexpr Culture WithMarks(std::string_view decimalPoint, std::string_view groupSeparator) {
    Culture culture;
    culture.decimalPoint = decimalPoint;
    culture.groupSeparator = groupSeparator;
    return culture;
}
constexpr Culture kPoints = WithMarks(",", ".");
constexpr Culture kBlanks = WithMarks(",", "\u00a0");
constexpr Market kDollars = {"USD", "$", "", 1, 0.01, 0, "N2", {}};
constexpr Market kEuros = {"EUR", "", "\u00a0€", 1, 0.01, 0, "N2", kPoints};
constexpr Market kReais = {"BRL", "R$\u00a0", "", 5, 1, 0.1, "N2", kPoints};
constexpr Market kWon = {"KRW", "₩", "", 1300, 100, 0, "N0", {}};
constexpr Market kYen = {"JPY", "¥", "", 150, 10, 0, "N0", {}};
constexpr Market kHryvnias = {"UAH", "", "\u00a0₴", 40, 10, 0.01, "N2", kBlanks};

// Languages without a case of their own pay in euros.
const Market& MarketOf(LanguagesList language) {
    switch (language) {
        case LanguagesList::Eng:
            return kDollars;
        case LanguagesList::Por:
            return kReais;
        case LanguagesList::Kor:
            return kWon;
        case LanguagesList::Jap:
            return kYen;
        case LanguagesList::Ukr:
            return kHryvnias;
        default:
            return kEuros;
    }
}

LocalizedPrice PriceIn(const Market& market, double dollars) {
    // Rounds to the nearest step, then takes off the small rest: 4.99 dollars are 24.95 in reais,
    // rounded to 25 and shown as 24.90; in won they are 6487, which becomes 6500.
    double value = std::round(dollars * market.rate / market.step) * market.step - market.below;
    std::string number = Number(value).ToText(market.format, market.culture).value_or("");
    return {market.before + number + market.after, value, market.isoCurrencyCode};
}

std::string WhatIs(const std::string& productId) {
    std::string text;
    StoreData::Entry entry = App::Models().store->GetDataById(productId);
    // A product that the catalogue lacks is shown by its id, so the screen still has a text.
    if (!entry) return productId;
    auto name = [&text](ItemType type, int count) {
        text += (text.empty() ? "" : ", ") + Language::Translate(ItemHelper::GetNameTranslation(type)) + "\u00a0" +
                ItemHelper::FormatItemCount(type, count, "");
    };
    for (const auto& [type, count] : entry->items) name(type, count);
    // These counts aren't fixed in the entry: each is worked out by its function at the moment the
    // text is made.
    for (const auto& [type, getter] : entry->itemsGetters) name(type, getter());
    return text;
}

// Its books are its own: they outlive whatever happens to the game.
struct Payment {
    std::string transactionId;
    std::string product;

    static void Fields(auto& field, auto& payment) {
        field("transactionId", payment.transactionId);
        field("product", payment.product);
    }
};

// The count of payments only grows, while unfinished holds those that Finish hasn't struck out
// yet.
struct Books {
    int payments = 0;
    std::vector<Payment> unfinished;

    static void Fields(auto& field, auto& books) {
        field("payments", books.payments);
        field("unfinished", books.unfinished);
    }

    static std::string File() { return Files::DataFolder() + "/shop.json"; }
    static Books Read() {
        Books books;
        if (auto text = Files::Read(File())) ReadJson(*text, books);
        return books;
    }
    void Write() const { Files::Write(File(), WriteJson(*this)); }
};

// A purchase runs from Buy through Ask, which opens the screen, to Answer, which gets the player's
// choice. A paid one is written down by Take, told by Deliver and struck out by Finish; until then
// a new start tells it again. The steps between go through posted functions, so that a caller has
// returned before an event reaches it. Each of them holds a Ref and checks it, because the service
// may be gone by then.
class StandInPurchases : public PurchaseService, public Referable {
public:
    void Initialize(const std::vector<StoreProductMetadata>& products) override {
        Note("initialize");
        // Nothing is posted, so neither success nor failure is told and IsInitialized stays as it
        // is.
        if (Is("silent")) return;
        Answers::PostAfter(kStartSeconds, [self = Ref<StandInPurchases>(this), products] {
            if (self) self->Start(products);
        });
    }
    bool IsInitialized() const override { return isInitialized_; }

    std::optional<LocalizedPrice> PriceOf(const std::string& productId) const override {
        auto product = prices_.find(productId);
        if (product == prices_.end()) return {};
        auto deal = App::Controllers().specialOffers->GetCurrentAwesomeDeal();
        const Market& market = MarketOf(Language::Type());
        LocalizedPrice usual = PriceIn(market, product->second);
        // Only the product of the current deal has two prices: the new one to pay, and the usual
        // one as text.
        if (!deal || deal->product != productId) return usual;
        LocalizedPrice price = PriceIn(market, deal->newPrice);
        price.usualText = usual.text;
        return price;
    }

    void Buy(const std::string& productId) override {
        Note("buy " + productId);
        // Ask makes its checks later, so a refusal, too, comes after Buy has returned.
        Answers::Post([self = Ref<StandInPurchases>(this), productId] {
            if (self) self->Ask(productId);
        });
    }

    void Finish(const std::string& transactionId) override {
        Note("finish " + transactionId);
        Books books = Books::Read();
        // An id that isn't in the books leaves the list as it is, also when a transaction is
        // finished twice.
        std::erase_if(books.unfinished, [&](const Payment& payment) { return payment.transactionId == transactionId; });
        books.Write();
    }

private:
    static void Note(std::string what) { StandIn::NoteAsked(kShopService, std::move(what)); }
    static bool Is(std::string_view answer) { return StandIn::Answer(kShopService, "bought") == answer; }
    // A device without network counts as off too. Start and Ask both check, since the network may
    // go between them.
    static bool IsOff() { return Device::NetworkReachable() == NetworkReach::None || Is("off"); }

    static std::optional<PurchaseFailureReason> Fault() {
        using enum PurchaseFailureReason;
        static const std::map<std::string, PurchaseFailureReason> kFaults = {{"declined", PaymentDeclined},
                                                                             {"duplicate", DuplicateTransaction},
                                                                             {"pending", ExistingPurchasePending},
                                                                             {"missing", ProductUnavailable},
                                                                             {"broken", Unknown}};
        auto fault = kFaults.find(StandIn::Answer(kShopService, ""));
        return fault == kFaults.end() ? std::nullopt : std::optional(fault->second);
    }

    void Start(const std::vector<StoreProductMetadata>& products) {
        if (IsOff()) return OnInitializeFailed();
        // Prices are added to those already known, so a later Initialize with further products
        // keeps the earlier ones.
        for (const StoreProductMetadata& product : products) prices_[product.id] = product.price;
        // Set before the event, so a listener that asks IsInitialized gets true.
        isInitialized_ = true;
        OnInitialized();
        // The loop runs over a copy read from the file, so a listener may call Finish and rewrite
        // the books meanwhile. The transaction in late_ is left out: its own timer delivers it,
        // and it would come twice.
        for (const Payment& payment : Books::Read().unfinished)
            if (payment.transactionId != late_) Deliver(payment);
    }

    void Ask(const std::string& productId) {
        if (IsOff()) return OnPurchaseFailed(PurchaseFailureReason::PurchasingUnavailable);
        // This must come before the price is read below, as PriceOf has a value just for products
        // in prices_.
        if (!prices_.contains(productId)) return OnPurchaseFailed(PurchaseFailureReason::ProductUnavailable);
        if (screen_) return OnPurchaseFailed(PurchaseFailureReason::ExistingPurchasePending);
        OnPurchaseStarted(productId);
        screen_ = StandInDialog::Ask({.title = "purchase_screen_title",
                                      .text = WhatIs(productId),
                                      .note = "purchase_screen_note",
                                      .price = PriceOf(productId)->text,
                                      .isLeft = Is("cancelled"),
                                      .closed = [self = Ref<StandInPurchases>(this), productId](bool isBought) {
                                          if (self) self->Answer(productId, isBought);
                                      }});
    }

    void Answer(const std::string& productId, bool isBought) {
        // Emptied first, so that the next Ask isn't refused as pending.
        screen_ = nullptr;
        std::optional<PurchaseFailureReason> fault = Fault();
        // The player's refusal outranks a failure that is set, so cancelling is reported as such
        // also under "declined".
        if (!isBought) fault = PurchaseFailureReason::UserCancelled;
        if (fault) {
            Answers::Post([self = Ref<StandInPurchases>(this), reason = *fault] {
                if (self) self->OnPurchaseFailed(reason);
            });
            return;
        }
        // Written down before the success is told: if the game ends in between, the next start
        // finds the payment.
        Payment payment = Take(productId);
        if (Is("unfinished")) return;
        if (Is("late")) late_ = payment.transactionId;
        Answers::PostAfter(Is("late") ? kLateSeconds : 0, [self = Ref<StandInPurchases>(this), payment] {
            if (!self) return;
            // From here on the payment is an ordinary unfinished one: if the game doesn't finish
            // it, the next Start tells it again.
            self->late_.clear();
            self->Deliver(payment);
        });
    }

    static Payment Take(const std::string& productId) {
        Books books = Books::Read();
        // The count is raised first and kept in the file, so the first id is "desktop-1" and a
        // restart goes on from the last number.
        Payment payment{"desktop-" + std::to_string(++books.payments), productId};
        books.unfinished.push_back(payment);
        books.Write();
        return payment;
    }

    // The price is none when the product of an old payment isn't among those given to Initialize
    // any more.
    void Deliver(const Payment& payment) {
        OnPurchaseSucceeded({payment.product, PriceOf(payment.product), payment.transactionId});
    }

    bool isInitialized_ = false;
    std::map<std::string, double> prices_;  // in dollars
    std::string late_;                      // a transaction that is told later
    Ref<StandInDialog> screen_;
};

}  // namespace

// Each call makes a new service without prices or a screen; only the books on disk are shared.
std::shared_ptr<PurchaseService> PurchaseService::OfThisDevice() { return std::make_shared<StandInPurchases>(); }
