#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

class Label;

// Puts the letters of a text where as many zeros would stand, so that a counter doesn't tremble while it runs. No
// template has it yet.
class LetterSpacing : public Component {
protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    static void Align(Label& label);

    Subscriptions text_;
};
