#pragma once

#include <string>

#include "engine/scene/Component.h"

class Button;
class Image;

// The picture of another of our games, which leads there. It isn't seen while there is none to show.
class PromoImageShower : public Component {
public:
    Ref<Image> GamePromoImage;
    Ref<Button> PromoButton;
    bool IsFSPromo = false;       // fills the screen; its owner gives the name and asks for the picture
    std::string DefinedGameName;  // empty: any

    void UpdateGamePromo();

    bool Active() const;  // whether it can be tapped
    void SetActive(bool active) const;

protected:
    void OnWake() override;

private:
    void OnClick() const;
};
