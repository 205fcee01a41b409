#pragma once

#include <string>
#include <vector>

#include "engine/base/Vec.h"
#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"

class Button;
class Canvas;
class Control;

// Something on a screen or in a dialog that tutorials can point at, by its key, while it is on. It needs a canvas of
// its own, which is raised above the tutorial; clicking the button counts as using it:
//
//     <Canvas/>
//     <Button/>
//     <UITippedElement elementKey="PlayButton" actionButton="."/>
class UITippedElement : public Component {
public:
    std::string elementKey;
    Vec3 tapOffset;      // of the hand, in the world
    float tapAngle = 0;  // of the hand, in degrees
    Ref<Button> actionButton;
    float delayBetweenActionCall = 0;  // seconds from the click until the tutorial goes on
    bool moveBackIgnore = false;       // stays raised afterwards
    std::vector<Ref<Control>> disableElementsOnStart;
    std::vector<Ref<Control>> enableElementsOnStart;
    std::vector<Ref<Control>> disableElementsOnEnd;
    std::vector<Ref<Control>> enableElementsOnEnd;
    std::vector<Ref<Canvas>> moveUpObjects;  // raised with it, one order above

    Event<> ActionProvided;

    static UITippedElement* GetElement(const std::string& key);  // none, with a log line, when it isn't on screen

    Vec3 TapPosition() const { return Place().Position() + tapOffset; }
    Vec3 TapRotation() const { return {0, 0, tapAngle}; }
    void MoveUp(int order);
    void MoveBack();
    Routine ProvideAction();

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    Ref<Canvas> canvas_;
    Subscriptions clicks_;
};
