/*
 * Declares the list of cells beside a sock and the questions that the match filter asks of it.
 */
#pragma once

#include <vector>

#include "board/pieces/Coordinator.h"
#include "foundation/types/ElementType.h"

struct MatchResult;

// Knows the cells beside the sock, where it collects.
class CollectorSockCoordinator : public Coordinator {
public:
    const std::vector<Point>& InfluencePoints() const { return influencePoints_; }
    bool HasInfluenceOnPoint(Point point) const;
    bool HasInfluenceOnMatch(const MatchResult& match) const;
    // HasInfluenceOnPoint doesn't look at the type of the piece, so ConsumePoint asks for it here.
    bool IsManagedType(ElementType type) const { return type == ElementType::Simple; }

    void OnAdd() override;
    void OnTake() override;

protected:
    void PointAdded(Point point) override;

private:
    std::vector<Point> influencePoints_;
};
