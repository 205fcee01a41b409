#pragma once

#include <vector>

#include "board/turn/LocController.h"
#include "engine/scene/Event.h"
#include "rules/parasite/ParasiteArea.h"

class Element;

// Lets every area of parasites eat a piece beside it at the end of each cycle, unless it has lost one since the last.
class ParasiteController : public LocController {
public:
    const std::vector<ParasiteArea>& InfectedAreas() const { return infectedAreas_; }

    void OnBeginPlay() override;
    void OnEndPlay() override;
    void OnCycleEnd() override;

private:
    struct Growth {
        Point point;
        ParasiteArea area;  // as it was, with the new cell
    };
    void OnParasiteKill(Element& parasite);
    // The parts into which an area has fallen; none when it still holds together.
    static std::vector<ParasiteArea> FindNewSeparatedArea(const std::vector<Point>& pointsToCheck);
    void Merge(const std::vector<Growth>& grown);

    std::vector<ParasiteArea> infectedAreas_;
    bool firstTime_ = true;
    Subscription kills_;
};
