/*
 * Keeps a list of claimed colours in which a repeated claim adds nothing, so one release frees the
 * colour.
 */
#include "rules/level/RestrictionsController.h"

#include <algorithm>

void RestrictionsController::ColorBombRestrict(int color) {
    if (std::ranges::find(colorBombKillColors_, color) == colorBombKillColors_.end())
        colorBombKillColors_.push_back(color);
}

void RestrictionsController::ColorBombRelease(int color) { std::erase(colorBombKillColors_, color); }
