#pragma once

#include <vector>

#include "board/turn/ICommand.h"
#include "board/turn/LocContext.h"
#include "engine/scene/Event.h"
#include "rules/commands/FallWays.h"

class ETweener;
class Element;
struct GridNavigationComponent;

// Lets pieces fall and new ones come after them, until the board is full again. What comes of that follows at once, the
// next matches among it.
class GravityCommand : public LocContext, public ICommand {
public:
    // In a simulation the pieces are put in place at once, and nothing follows.
    explicit GravityCommand(bool simulation = false) : simulation_(simulation) {}

    Routine Execute() override;

private:
    void OnCellChanged(Point p);
    void CalculateGravity();
    static bool IsAnyoneMoving();
    static void QueueWhatFollows();

    void FallElements();
    void FallElement(const GridNavigationComponent& path, int startPos, int finalPos);
    void SpawnElement(const GridNavigationComponent& path, int finalPos);

    void DownStairsElements();
    Element* SlideIntoPath(const GridNavigationComponent& path, const std::vector<Element*>& moved);
    Element* SlideInto(Point hole, const std::vector<Element*>& moved);
    bool Slide(Element& element, Point hole);

    void SetArmorLocked(Element& element);
    void UnlockElementOnField(Element& element);
    void ClearSelfFromDelegates();

    bool simulation_;
    FallWays ways_;
    bool cellsChanged_ = true;  // by something else than the fall
    bool isCalculatingGravity_ = false;
    std::vector<Ref<ETweener>> spawnedTweeners_;  // that haven't come into the board yet
    Subscriptions subscriptions_;
};
