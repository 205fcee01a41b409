#pragma once

#include "engine/scene/SceneObject.h"

class Label;
class PlayerFace;

namespace Models {
struct LeaderBoardData;
}

// A player on the friends strip.
class LeaderBoardUserBox : public Component {
public:
    Ref<Label> playerName;
    Ref<Label> playerScore;
    Ref<Label> playerNumber;
    Ref<PlayerFace> avatar;
    Ref<SceneObject> frameOfPlayer;  // tells the own box from the others

    void Init(const Models::LeaderBoardData& leader) const;
};
