#pragma once

#include <string>

#include "engine/base/Date.h"

// How long something still lasts, as the whole game writes it: whole days, or hours, minutes and seconds on the last
// one.
std::string TimeLeftText(TimeSpan left);
// As a clock that always ticks: "51:04:09".
std::string HoursLeftText(TimeSpan left);
