#pragma once

// The tutorial that leads a new player from the map into the next level. It is over when the player has seen the dialog
// of that level, or skips it.
class FirstLevelTip {
public:
    static bool IsDue();
    static bool ShowOnMap();  // false when it isn't due
};
