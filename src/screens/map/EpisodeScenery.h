#pragma once

#include <array>
#include <string>

#include "engine/draw/Picture.h"
#include "engine/scene/SceneObject.h"

class Sprite;

// The place of an episode behind a screen: its picture, its landmark, and what moves there. It fills any window; in an
// upright one, sky and ground go on above and below the picture.
class EpisodeScenery : public Component {
public:
    Ref<Sprite> background;   // what belongs to the place stands below it
    PicturePtr tallPicture;   // in windows that are far higher than wide; may be missing
    float narrowest = 760;    // units of the picture that a window shows at least
    float narrowestWide = 0;  // and one that isn't upright

    // What stands and moves at that place, if anything does. Without a picture the shown one stays.
    void Show(const std::string& place, PicturePtr picture);

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    void Fit();
    void ChoosePicture();
    void Extend();

    Ref<SceneObject> place_;
    std::array<Ref<Sprite>, 2> beyond_;  // above and below
    bool isTall_ = false;
    Vec2 fittedTo_;
};
