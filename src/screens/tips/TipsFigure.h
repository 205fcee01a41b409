#pragma once

#include <string>

#include "engine/scene/SceneObject.h"

class Armature;

// The lark that explains a tutorial. It is on an object of its own, which dialogs put where they need it.
class TipsFigure : public Component {
public:
    static constexpr const char* ANIM_IN = "InTips";
    static constexpr const char* ANIM_IDLE = "IdleTips";
    static constexpr const char* ANIM_OUT = "OutTips";

    Ref<Armature> animation;

    void Come(const std::string& position) const;  // named as in ScreenPlace; from the right it looks to the left
    void Leave() const;

    static bool IsHere() { return here_ > 0; }

protected:
    void OnEnable() override { ++here_; }
    void OnDisable() override { --here_; }

private:
    inline static int here_ = 0;
};
