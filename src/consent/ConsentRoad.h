#pragma once

#include "engine/scene/Routine.h"

// What has to be settled before the game sends anything or shows advertisements. The first screen runs it, each time
// that it shows, and waits for its end:
//
//     co_yield ConsentRoad::Run();
class ConsentRoad {
public:
    // The player accepts the privacy policy; the region is looked up; advertisements begin; and where it is needed, the
    // player chooses them.
    static Routine Run();

private:
    static Routine FindRegion();
};
