#pragma once

#include <vector>

#include "views/BaseScreen.h"

class ClipPlayer;

// A story in pictures, each with its own motion, that ends on the map. Who has won a level may skip it.
class StoryScreen : public BaseScreen {
public:
    Ref<ClipPlayer> animationBgIn;  // what lies behind the pictures comes first
    std::vector<Ref<ClipPlayer>> animationItems;
    Ref<ClipPlayer> animationSkip;
    Ref<ClipPlayer> animationNext;
    Ref<Button> btnSkip;
    Ref<Button> btnNext;

protected:
    void OnWake() override;
    void OnShowEnd() override;

private:
    Routine Tell();
    void ShowButtons() const;
    void OnNextClick();
    static void LoadNextScreen();

    bool showNext_ = false;        // the player has seen enough of this picture
    bool animationEnded_ = false;  // all were shown
};
