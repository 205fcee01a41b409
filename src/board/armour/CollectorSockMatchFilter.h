#pragma once

#include "board/pieces/MatchFilter.h"

class CollectorSockAnimator;
class CollectorSockCoordinator;

// Claims what is removed beside the sock. Each piece flies there, and counts when it arrives.
class CollectorSockMatchFilter : public MatchFilter {
public:
    // Whether pieces are on their way to any sock. A level out of moves isn't decided before they have arrived; it is
    // looked at again then.
    static bool IsAnyFlying();

    bool HasInfluenceOnMatch(const MatchResult& match) const override;
    bool HasInfluenceOnPoint(Point point) const override;
    bool ConsumePoint(Element& piece) override;

    void OnAdd() override;

private:
    void PrimitiveFinishMove();

    Ref<CollectorSockAnimator> sockAnimator_;
    Ref<CollectorSockCoordinator> coordinator_;
};
