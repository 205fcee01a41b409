#pragma once

#include <string>

#include "foundation/saved/LocalSaveObject.h"

// How long a live event's own lives are unlimited: the station's energy, the kitchen's hats.
class UnlimitedTime {
public:
    // Its end is kept in UTC. What older versions have under `key` itself is local time, and is taken over once.
    explicit UnlimitedTime(const std::string& key);

    bool Runs() const { return Left() > TimeSpan(); }
    TimeSpan Left() const;
    void Add(int minutes);  // -1 ends it

private:
    LocalSaveDateTime end_;
};
