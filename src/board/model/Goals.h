#pragma once

#include "board/config/GoalsConfigData.h"
#include "board/turn/LocController.h"
#include "foundation/types/ElementType.h"

class Element;

// One thing that the level asks for. What is done is read from the level's progress each time.
class IGoal : public LocController {
public:
    GoalsType goalType = GoalsType::Combinations;
    int total = 0;

    virtual int Current() const = 0;  // can be more than the total
    float Progress() const;           // up to 1

    virtual ElementType Target() const { return ElementType::Null; }            // the pieces it is about
    virtual bool CountsPiece(const Element& /*piece*/) const { return false; }  // whose removal is shown at the goal
};

// Pieces of a colour. Every kind of piece that has the colour counts, but only simple ones fly to the goal.
class RemoveSimpleGoal : public IGoal {
public:
    int color = 0;

    void Initialize(int goalColor, int goalTotal);
    int Current() const override;
    ElementType Target() const override { return ElementType::Simple; }
    bool CountsPiece(const Element& piece) const override;
};

class RemoveByTypeGoal : public IGoal {
public:
    ElementType type = ElementType::Empty;

    void Initialize(ElementType goalElement, int goalTotal);
    int Current() const override;
    ElementType Target() const override { return type; }
    bool CountsPiece(const Element& piece) const override;
};

// Bombs swapped with each other. Line bombs count whichever way they lie.
class SwipeBombsGoal : public IGoal {
public:
    ElementType type1 = ElementType::Empty;
    ElementType type2 = ElementType::Empty;

    void Initialize(ElementType firstType, ElementType secondType, int goalTotal);
    int Current() const override { return current_; }
    void OnStep() override;

private:
    int current_ = 0;  // as of the last fall
};

// Pieces that are switched on and stay on the board.
class TriggersGoal : public IGoal {
public:
    ElementType elementType = ElementType::Empty;

    TriggersGoal() { goalType = GoalsType::TriggerElements; }
    void Initialize(ElementType goalElement, int goalTotal);
    int Current() const override;
    ElementType Target() const override { return elementType; }
};
