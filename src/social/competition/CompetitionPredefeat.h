#pragma once

#include <string>

#include "engine/scene/SceneObject.h"

class ClipPlayer;
class Label;

// What a lost level would make of the points that a piece brings.
class CompetitionPredefeat : public Component {
public:
    Ref<Label> currentText;
    Ref<Label> lossText;
    Ref<SceneObject> currentElements;
    Ref<SceneObject> lossElements;
    Ref<ClipPlayer> animation;
    std::string entryClip;
    std::string exitClip;

    void Show(int element, int currentMultiplier, int nextMultiplier);
    void Hide();

protected:
    void OnWake() override { Object().SetActive(false); }
};
