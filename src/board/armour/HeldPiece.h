#pragma once

#include <functional>

#include "engine/scene/Ref.h"

class Element;

// The piece that a cover keeps in its place: it takes no hits and doesn't fall. It is gone once that life of it is
// over, although the object may be back on the board as another piece.
class HeldPiece {
public:
    Element* Get() const;

    void Hold(Element& piece);
    void Remember(Element& piece);  // something else holds it already
    void Forget() { piece_ = nullptr; }
    void KeepLocked();
    // Lets it fall again, and forgets it. It takes hits again when the pieces have fallen, or when the answer is
    // called, whichever comes first.
    std::function<void()> SetFree();

    static bool IsAnyoneFreed();  // and refuses hits until then
    static void LetFreedTakeHits();

private:
    Ref<Element> piece_;
    int life_ = 0;
};
