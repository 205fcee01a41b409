#pragma once

#include <optional>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "foundation/types/Point.h"

class Canvas;
class ClipPlayer;
class Label;

// Points that rise from a cell where a piece was removed.
class ScoreTextAnimation : public Component {
public:
    static constexpr const char* SCORE_TEXT_ANIMATION_PATH = "Prefabs/Effects/UI/ScoreTxtAnim";
    static constexpr const char* TEXT_ANIM_NAME = "AddScore";
    static constexpr float SCORE_ANIM_PAUSE = 0.35f;  // seconds between two texts of one cell

    Ref<ClipPlayer> textAnimation;
    std::vector<Ref<Label>> scoreText;  // looks to choose from
    Ref<Canvas> canvas;

    static void ShowScoreAnimation(int score, std::optional<Point> point);
    void ShowAnimation(int score, Point point, int textId);  // back in its pool at its end

private:
    Routine PlayAndHide();
};
