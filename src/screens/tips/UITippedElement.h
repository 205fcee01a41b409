#pragma once

#include <string>
#include <vector>

#include "engine/base/Vec.h"
#include "engine/scene/Event.h"
#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"

class Canvas;
class Control;

// Something on a screen or in a dialog that tutorials can raise above themselves and point at, by its key, while it is
// on. It needs a canvas of its own:
//
//     <Canvas/>
//     <Button/>
//     <UITippedElement elementKey="PlayLevel" actionButton="."/>
class UITippedElement : public Component {
public:
    std::string elementKey;
    Vec3 tapOffset;                          // of the hand, as large as the element is drawn
    float tapAngle = 0;                      // in degrees, in the world
    Ref<Control> actionButton;               // a tap on it is using the element; may be a text field
    float delayBetweenActionCall = 0;        // seconds from the tap until the tutorial goes on
    std::vector<Ref<Canvas>> moveUpObjects;  // raised with it, one order above
    bool moveBackIgnore = false;             // stays raised afterwards
    std::vector<Ref<Control>> disableElementsOnStart;
    std::vector<Ref<Control>> enableElementsOnStart;
    std::vector<Ref<Control>> disableElementsOnEnd;
    std::vector<Ref<Control>> enableElementsOnEnd;

    Event<> ActionProvided;  // the player has used it

    // None, with a log line, when it isn't on screen. Of two with the same key the last one counts.
    static UITippedElement* GetElement(const std::string& key);

    Vec3 TapPosition() const { return Place().ToWorld(tapOffset); }
    Vec3 TapRotation() const { return {0, 0, tapAngle}; }
    void MoveUp(int order) const;
    void MoveBack() const;
    Routine ProvideAction();

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    Subscription click_;
};
