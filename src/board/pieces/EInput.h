#pragma once

#include <optional>
#include <vector>

#include "board/pieces/ElementContextBehaviour.h"
#include "board/turn/LevelMemory.h"
#include "engine/scene/Event.h"
#include "foundation/types/BoosterType.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class SwipeListener;

// What the player does with a piece: a swipe asks for a swap, a tap selects or swaps with the selected neighbour, a
// double tap sets off a bomb, and while a booster is being used a tap says where. Each accepted gesture becomes a
// command on the level's queue, or a call of the boosters controller.
class EInput : public ElementContextBehaviour {
public:
    struct LevelState {
        bool isBlocked = false;        // nothing on the board answers
        bool isFirstSwapClick = true;  // the next tap of the swap booster only selects
    };
    static LevelState& OfLevel() { return LevelMemory::Of<LevelState>(); }

    bool isEnabled = true;
    bool swipeEnabled = true;  // can be swapped, and so selected
    bool doubleClickEnabled = false;
    std::optional<std::vector<Point>> movePoints;  // the only cells that a swipe may go to
    std::vector<BoosterType> acceptableBoosters;

    EInput();

    bool IsEnabled() const { return isEnabled; }
    void SetIsEnabled(bool enabled) { isEnabled = enabled; }

    virtual bool AcceptBooster(BoosterType boosterType);

    void OnSwipe(Vec3 direction);
    bool CanSwipe(Point from, Point to) const;
    bool CanMoveTo(Point to) const;
    bool TryUseSwapBooster(Point from, Point to);
    virtual void OnClick();
    void SelectThisElement();
    void OnDoubleClick();
    void TryUseBooster();

    void OnCycleStart(bool success) override;
    void OnCycleEnd() override;
    void OnAdd() override;
    void OnSetUp() override;
    void OnTake() override;

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

    virtual void OnClickAction() {}
    virtual void OnDoubleClickAction() {}
    virtual void OnSwipeAction() {}

    Ref<SwipeListener> swipe_;
    bool cycleStarted_ = false;  // a move that counts is being played out

private:
    static Element* Selected();  // the piece that the player has tapped before, or none
    static void Deselect();
    void Select();

    void Refuse(Point step) const;
    bool AcceptsHere(BoosterType boosterType);
    bool CoveringPiecesAccept(BoosterType boosterType) const;

    Subscriptions gestures_;
    std::vector<BoosterType> kindBoosters_;
    bool kindSwipeEnabled_ = true;
};
