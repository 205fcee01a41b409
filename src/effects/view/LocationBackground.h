#pragma once

#include <string>
#include <vector>

#include "board/turn/LocContextBehaviour.h"
#include "engine/draw/Picture.h"
#include "engine/scene/Event.h"
#include "engine/ui/Pointer.h"

class Camera;
class Sprite;

// The picture behind the board. It covers whatever the camera sees.
class LocationBackground : public LocContextBehaviour, public PointerListener {
public:
    static Event<> OnBackgroundClick;  // a tap beside everything else

    std::vector<std::string> sprites;     // pictures by episode; only the one that shows is loaded
    std::vector<Ref<SceneObject>> lives;  // what moves there, of the episodes in turn
    Ref<Sprite> bgRenderer;

    void Init(int episode, Camera* viewMainCamera);  // episodes count from 1; the last picture is for all later ones
    void UpdateBackground(PicturePtr picture);
    void SetScale(float parentScale);  // the board's, which the background is part of
    void CheatChangeBG();              // the next picture

    unsigned ListensTo() const override { return Click; }
    void OnPointerClick(const PointerEvent&) override { OnBackgroundClick(); }

private:
    void Show(size_t sprite);

    Ref<Camera> bgCamera_;
};
