#pragma once

#include "engine/draw/Sprite.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Pointer.h"

// What the game shows until its levels can be played: a winter evening, a few pieces that change places when they are
// dragged onto each other, and a greeting.
class FirstScene : public Component {
public:
    static void Open();

    Ref<SceneObject> board;
    Ref<SceneObject> greeting;
    int columns = 7;
    int rows = 5;

    void ShowGreeting();
    void HideGreeting();

protected:
    void OnWake() override;

private:
    void MakeCell(int x, int y);
};

// A piece that follows the finger and goes home when it is let go, or to the place of the piece that it is let go over.
class DraggedPiece : public Component, public PointerListener {
public:
    Vec3 home;

    void GoHome(float seconds);

    unsigned ListensTo() const override { return Press | Drag; }
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;

private:
    DraggedPiece* Below() const;
};
