#pragma once

#include <string>
#include <vector>

#include "engine/base/Color.h"
#include "engine/draw/Picture.h"
#include "engine/scene/SceneObject.h"

class Image;

// A player's picture at Facebook. Who has none gets a drawn face, and always the same.
class PlayerFace : public Component {
public:
    std::vector<Color> colors;
    std::vector<PicturePtr> faces;
    Ref<Image> plate;
    Ref<Image> drawn;
    Ref<Image> photo;

    void Show(const std::string& playerId, const std::string& facebookId);
    void ShowPhoto(const PicturePtr& picture) const;

private:
    std::string facebookId_;
};
