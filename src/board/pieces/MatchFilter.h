#pragma once

#include <vector>

#include "board/pieces/ElementContextBehaviour.h"
#include "foundation/types/Point.h"

struct MatchResult;

// Lets a piece claim matches and removals near it. Every match and every removal asks all filters on the board.
class MatchFilter : public ElementContextBehaviour {
public:
    static std::vector<Ref<MatchFilter>> AllOnBoard();  // in the order of the grid's pieces

    virtual bool CouldBeMatched() const { return true; }  // the cell beneath
    virtual bool HasInfluenceOnMatch(const MatchResult&) const { return false; }
    virtual bool HasInfluenceOnPoint(Point) const { return false; }
    virtual void ConsumeMatch(const MatchResult& match);
    virtual bool ConsumePoint(Element&) { return false; }  // true when it has taken the piece

    void OnAdd() override;
    void OnRemove() override;
};

// Honey keeps the piece under it out of matches.
class HoneyMatchFilter : public MatchFilter {
public:
    bool CouldBeMatched() const override { return false; }
    bool HasInfluenceOnMatch(const MatchResult& match) const override;
    bool HasInfluenceOnPoint(Point point) const override;
};
