#pragma once

#include "engine/base/Color.h"
#include "views/BaseDialog.h"

class Armature;
class Image;

// The lark jumps up and praises a move. Its data is how great the move was. Nothing opens it yet: Compliment praises
// moves.
class MoveComplimentAnnounceDialog : public DataContextDialog<int> {
public:
    Ref<Armature> character;
    Ref<SceneObject> characterTopPosition;
    Ref<SceneObject> trace;  // that it leaves on its way down
    Ref<Image> darkImage;
    Color darkColor{0, 0, 0, 0.15f};
    float jumpDuration = 1;  // seconds, up as well as down

protected:
    void OnShowEnd() override;

private:
    Routine Jump();
};
