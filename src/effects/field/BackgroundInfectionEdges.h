/*
 * Changes the base's rules so that an edge piece shows only next to an infected neighbour;
 * elsewhere the outer corner takes its place.
 */
#pragma once

#include "effects/field/CellWithOuterEdgesBase.h"

// The outline of the infected background. What appears fades in.
class BackgroundInfectionEdges : public CellWithOuterEdgesBase {
protected:
    bool Test(Point testPoint) override;
    bool OuterCondition(bool, bool test1, bool test2) override { return !test1 && !test2; }
    // With only the side neighbour infected this shows and the outer corner doesn't; with none
    // infected it is the other way round.
    bool HorizontalEdgesCondition(bool test0, bool test1, bool test2) override { return test2 && !test0 && !test1; }
    bool VerticalEdgesCondition(bool test0, bool test1, bool test2) override { return test1 && !test0 && !test2; }
    void SetActiveElement(SceneObject& element, bool value) override;
};
