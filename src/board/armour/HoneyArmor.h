#pragma once

#include "board/armour/BaseArmor.h"
#include "board/armour/HeldPiece.h"

// Honey holds the piece that it was poured over until the honey is gone.
class HoneyArmor : public BaseArmor {
public:
    Element* BelowElement() const { return below_.Get(); }

    void DestroySelf(ElementType origin) override;

    void OnAdd() override;
    void OnRemove() override;
    void OnTake() override;

protected:
    void OnFrame() override;

    bool Dirrect(ElementType origin, std::optional<Point> startPoint) override;
    bool Wave(ElementType origin, std::optional<Point> startPoint) override;

private:
    void Release();

    HeldPiece below_;
};
