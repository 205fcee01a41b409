#pragma once

#include <functional>
#include <vector>

#include "board/pieces/ElementContextBehaviour.h"
#include "engine/draw/Picture.h"
#include "engine/scene/Event.h"

class Sprite;

// Draws a piece by its type and an index: colour, hit points left or size.
class ERenderer : public ElementContextBehaviour {
public:
    Event<> OnSortingOrderChange;  // after every write

    bool gravityDependent = false;        // turns with the level's gravity when added
    bool moveDirectionDependent = false;  // turns with the gravity of its own cell when added
    bool defaultSpriteIsVisible = true;   // what every life on the board begins with

    Sprite* SpriteRenderer();
    Transform* RendererTransform();
    virtual void SetSpriteRenderer();

    virtual int SortingOrder();
    virtual void SetSortingOrder(int order);

    bool IsSpriteEnabled() const { return isSpriteEnabled_; }
    void SetIsSpriteEnabled(bool enabled);
    // The sprite stays hidden until the condition has been true once.
    void AddVisibilityCondition(std::function<bool()> condition);
    void UpdateVisibility();

    void UpdateColor();
    void UpdateHp();
    virtual void UpdateSize();
    virtual void UpdateDirection();
    void UpdateDirectionOnGravity();
    void UpdateDirectionOnMoveDirection();

    void OnAdd() override;
    void OnSetUp() override;

protected:
    void OnStart() override;
    void OnFrame() override;
    void OnDisable() override;

    std::vector<std::function<bool()>> visibilityConditions_;
    bool isSpriteEnabled_ = true;
    Ref<Sprite> spriteRenderer_;

private:
    void ShowIfThere(int index);

    PicturePtr templatePicture_;  // of kinds that the game has no other picture of
};

// Of a piece that shows its direction by its animations alone.
class FireFliesRenderer : public ERenderer {
public:
    void UpdateDirection() override {}
};
