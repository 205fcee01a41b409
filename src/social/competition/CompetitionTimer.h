#pragma once

#include <string>

#include "engine/base/Date.h"

// Of the competition's dialogs: until the end by the backend's clock, "51:04:09". Empty when that is over.
std::string CompetitionTimeLeft(const Date& end);
