#pragma once

#include <string>
#include <vector>

#include "engine/base/Vec.h"
#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"

class Canvas;
class Control;

// What a tutorial can raise above itself and point at. It needs a canvas of its own.
class TippedElement : public Component {
public:
    std::string elementKey;
    Vec3 tapOffset;               // of the hand, in the world
    bool moveBackIgnore = false;  // stays raised afterwards
    std::vector<Ref<Control>> disableElementsOnStart;
    std::vector<Ref<Control>> enableElementsOnStart;
    std::vector<Ref<Control>> disableElementsOnEnd;
    std::vector<Ref<Control>> enableElementsOnEnd;

    Event<> ActionProvided;  // the player has used it

    Vec3 TapPosition() const { return Place().Position() + tapOffset; }
    virtual void MoveUp(int order);
    virtual void MoveBack();

protected:
    void OnWake() override;

private:
    Ref<Canvas> canvas_;
};
