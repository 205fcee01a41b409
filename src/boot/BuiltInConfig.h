#pragma once

#include "engine/base/Json.h"

// The configuration of a game without a backend, from a file of its assets. It has the form in which a backend answers,
// except that the awesome deal, as live events do, comes back each week, and the decoration event each month.
Json ReadBuiltInConfig();
