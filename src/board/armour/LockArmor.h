#pragma once

#include "board/armour/BaseArmor.h"
#include "board/armour/HeldPiece.h"

// A lock catches whatever piece arrives in its cell and holds it until the lock is opened.
class LockArmor : public BaseArmor {
public:
    Element* BelowElement() const { return below_.Get(); }

    void OnRemove() override;
    void OnTake() override;

protected:
    void OnFrame() override;

    bool Dirrect(ElementType origin, std::optional<Point> startPoint) override;
    bool Wave(ElementType, std::optional<Point>) override { return false; }

private:
    Element* Arrived() const;  // another piece than the one held
    void Release();

    HeldPiece below_;
};
