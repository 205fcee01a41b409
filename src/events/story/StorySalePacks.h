#pragma once

#include <memory>
#include <optional>
#include <string_view>

#include "events/GameEventProgress.h"

struct StorePurchaseData;

// What uncovers the parts of the story. Who had bought something before the sale began is offered other packs.
class StorySalePacks {
public:
    static std::shared_ptr<StorePurchaseData> Get(const StorySaleGameEventProgress& sale, StorySaleProgressParts part);
    static std::optional<StorySaleProgressParts> FindPart(const StorySaleGameEventProgress& sale,
                                                          std::string_view productId);
};
