/*
 * Looks up whether a color is enabled in a level.
 */
#include "editor/checks/BaseRestriction.h"

bool BaseRestriction::HasColor(const LevelConfigData& level, int color) {
    const std::vector<bool>& enabled = level.colors.enabledColors;
    // A negative color becomes a huge index, and so counts as absent too.
    return static_cast<size_t>(color) < enabled.size() && enabled[static_cast<size_t>(color)];
}
