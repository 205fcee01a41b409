#pragma once

#include <memory>
#include <vector>

#include "engine/scene/Ref.h"

class BackCellsGrid;
class CellErrorView;
class CellSelectorView;
class DecorGrid;
class Effector;
class ElementsAnimator;
class GridPositioner;
class HintCellView;
class LocationBackground;
class PoolsCache;
class TipsDialog;

// What the running level shows. Pieces, effects and the level's own components come from the pools and live under their
// container.
struct ViewGroup {
    Ref<GridPositioner> gridPositioner;
    std::shared_ptr<PoolsCache> elementsPool;
    std::shared_ptr<Effector> effector;
    std::shared_ptr<DecorGrid> decorGrid;
    std::shared_ptr<BackCellsGrid> backCellsGrid;
    Ref<CellSelectorView> selectorView;
    Ref<CellErrorView> cellErrorView;
    std::vector<Ref<HintCellView>> hintViews;
    Ref<TipsDialog> tipDialog;
    Ref<LocationBackground> background;
    std::shared_ptr<ElementsAnimator> elementsAnimator;

    ViewGroup();
    ~ViewGroup();
};
