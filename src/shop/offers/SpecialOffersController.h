#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "engine/scene/Routine.h"
#include "foundation/types/BaseController.h"

class AwesomeDealDialog;
struct CurrentDeal;
struct IAPSaleData;

// The awesome deal: one pack that the server sells cheaper for some time. The game shows it by itself once in each run;
// the player finds it on the map as long as it lasts.
class SpecialOffersController : public BaseController {
public:
    SpecialOffersController();

    std::shared_ptr<const IAPSaleData> GetCurrentAwesomeDeal() const;  // none when there is none for this player now

    // These open nothing, and answer none, without a deal. What the caller gives runs when the player closes the
    // dialog.
    AwesomeDealDialog* ShowAwesomeDealDialog(std::function<void()> closeAction, bool autoShown);  // once in each run
    AwesomeDealDialog* ShowPreferredSpecialOffer(std::function<void()> closeAction, bool autoShown);

    // After a lost level, once in each run. False, and the action runs at once, when there is nothing to show.
    bool ShowSpecialOfferOnDefeat(const std::function<void()>& closeAction);

    std::optional<CurrentDeal> DealOnRecord() const;  // the backend tells its purchases from others

    bool AwesomeDealWasShown() const { return awesomeDealWasShownInCurrentSession_; }

private:
    Routine WatchAvailability();

    bool awesomeDealWasShownInCurrentSession_ = false;
};
