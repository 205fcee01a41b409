#pragma once

#include <functional>
#include <vector>

#include "board/turn/LocController.h"
#include "engine/scene/Event.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class Element;

// The time between the last goal and the win. When the player has seen that the goals are met, each move that is left
// makes a bomb of a simple piece; then all bombs go off, and this again until nothing is left. It runs faster than
// play, faster still once the player taps, and can be skipped.
class CompleteModeController : public LocController {
public:
    // While somebody listens, he announces the completed level instead, and calls the action when that is done.
    static Event<Location&, std::function<void()>> OnLevelCompleted;

    void Initialize();
    void OnCycleEnd() override;
    void OnEndPlay() override;
    void OnQuit() override;  // the level is won: nothing of that is lost

private:
    using Pieces = std::vector<Ref<Element>>;

    void StartCompleteMode();
    static void CountTooManyMoves();
    void OnOverlayClick();
    void OnSkipClick();

    Routine Convert();
    Routine ConvertMoves();
    static float PauseBefore(int step);
    static Pieces FindConvertible();
    static Element* DrawPiece(Pieces& pieces);  // out of the list; none when nothing in it can become a bomb any more
    void MakeBomb(Element& piece);
    Routine SendBomb(Ref<Element> piece, ElementType type);
    void ReplacePiece(Element& piece, ElementType type);
    void PutBomb(Element& bomb);

    Routine LeaveBoard();

    static bool HasBombs();
    static void ExplodeBombs();
    static int MovesLeft();

    bool completeModeStarted_ = false;
    bool isFastConvertation_ = false;  // the player is in a hurry
    bool isConvertingMoves_ = false;
    bool destroyed_ = false;  // play has ended
    int flights_ = 0;         // bombs on their way
    float previousTimeScale_ = 1;
    Subscriptions clicks_;
};
