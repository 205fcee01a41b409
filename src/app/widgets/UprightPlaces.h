#pragma once

#include <string>
#include <utility>
#include <vector>

#include "app/widgets/Placing.h"
#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"

// Places objects otherwise in upright windows. Each child of `places` has the name of an object, or its path from here,
// and stands where that belongs then, and as much larger as it is itself. Where nearly square windows leave too little
// room above dialogs, they have places of their own.
class UprightPlaces : public Component {
public:
    static constexpr float kWidestUpright = 1.2f;  // width by height of the window
    static constexpr float kWidestTall = 0.85f;
    static bool IsUpright();
    static bool IsTablet();  // a little wider than high
    static bool IsTall();    // upright, and far from square

    Ref<SceneObject> places;
    Ref<SceneObject> squarePlaces;  // may be missing; without children all stands as in wide windows
    float squareFrom = kWidestTall;
    Ref<SceneObject> tabletPlaces;  // may be missing
    Event<> OnChange;

protected:
    void OnWake() override { Arrange(); }
    void OnFrame() override;

private:
    Ref<SceneObject> PlacesNow() const;
    void Arrange();

    Ref<SceneObject> now_;                                     // none in wide windows
    std::vector<std::pair<Ref<SceneObject>, Placing>> usual_;  // where they stand in other windows
};
