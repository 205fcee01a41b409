#pragma once

#include "boot/Steps.h"

class ParseConfigData;

// Whom a new remote configuration concerns, in this order. Each feature reads its own entry.
Steps<const ParseConfigData&> ConfigOwners();
// And who goes on with what there was, when none can be fetched.
Steps<> OwnersWithoutConfig();
