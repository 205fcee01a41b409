#pragma once

#include <vector>

#include "board/model/Score.h"
#include "engine/scene/SceneObject.h"
#include "views/BaseViewItem.h"

class Image;

// One of the stars on the score's ring.
class GameProgressBarStarView : public Component {
public:
    Ref<SceneObject> activeState;
    Ref<SceneObject> inactiveState;
    float p = 0;  // place on the ring: 0 is at the bottom, and it goes round clockwise
    float r = 0;  // radius

    void ApplyPos() { ApplyRadialPosition(p, r); }
    void ApplyRadialPosition(float relativePosition, float radius);
    void SetState(bool active);
};

// The score as a ring that fills up, with the stars where they are won. It follows the score slowly, and never back.
class GameProgressBarView : public DataContextItem<Ref<Score>> {
public:
    Ref<Image> progressFill;
    float fillingSpeed = 0.05f;   // of the ring, in a second
    float minValue = 0;           // the fill of an empty bar
    float maxValueTrashhold = 0;  // kept free at the end
    float radius = 0;
    std::vector<Ref<GameProgressBarStarView>> stars;  // three

    void FireStar(int n);  // counted from 0
    int GetStarsProgress(float barProgress) const;
    float ProgressFillAmount() const { return 1 - 2 * minValue - maxValueTrashhold; }

protected:
    void OnStart() override;
    void OnInitialize() override;
    void OnFrame() override;

private:
    float lastFillAmount_ = 0;
    int lastStarsCount_ = 0;
};
