#pragma once

#include "screens/tips/TippedElement.h"

class Button;

// Something on a screen or in a dialog that tutorials can point at, by its key, while it is on:
//
//     <Canvas/>
//     <Button/>
//     <UITippedElement elementKey="PlayLevel" actionButton="."/>
class UITippedElement : public TippedElement {
public:
    float tapAngle = 0;                      // of the hand, in degrees
    Ref<Button> actionButton;                // clicking it is using the element
    float delayBetweenActionCall = 0;        // seconds from the click until the tutorial goes on
    std::vector<Ref<Canvas>> moveUpObjects;  // raised with it, one order above

    static UITippedElement* GetElement(const std::string& key);  // none, with a log line, when it isn't on screen

    Vec3 TapRotation() const { return {0, 0, tapAngle}; }
    void MoveUp(int order) override;
    void MoveBack() override;
    Routine ProvideAction();

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    Subscription click_;
};
