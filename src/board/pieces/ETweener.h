#pragma once

#include <deque>
#include <functional>

#include "board/pieces/ElementContextBehaviour.h"
#include "board/pieces/MoveWay.h"
#include "engine/base/Ease.h"
#include "engine/scene/Event.h"
#include "engine/tween/Sequence.h"
#include "foundation/types/Directions.h"
#include "foundation/types/Point.h"

// How a piece gets to where the rules have put it: snapped, slid, along ways in step with the fall timetable and with a
// bounce at their end, pushed by an explosion, jumping, wiggling for a hint. All durations are shares of the level's
// step time.
class ETweener : public ElementContextBehaviour {
public:
    Event<Element&> OnIntermidietePositionChange;  // has reached another cell of its way
    Event<Element&> OnEnterOnField;                // spawned above the board, has come down into it
    Event<Element&> OnMoveCompleteEvent;           // of MoveTo

    bool HintPlayed = false;
    bool WasSpawned = false;  // on its way into the board

    Point IntermidiatePosition() const { return intermidiatePosition_; }
    void SetIntermidiatePosition(Point point);

    void ApplyPosition();  // onto its cell at once
    void ApplyPosition(float duration, Ease ease);
    void MoveTo(float duration, Point point, Ease ease);

    void AddWay(MoveWay way);  // played after those before it
    bool IsAnimatingWay() const { return !waysQueue_.empty(); }

    void ApplyExplosionForce(Vec2 force);  // in cells
    Sequence JumpInDirection(Vec2 direction, float timeScale = 1);
    void StopJump();
    void StopBounce();

    // The wiggle of a hint, again and again. All pieces share one tween id.
    Sequence AnimateHint(Point direction, bool main);
    void RestartHintTween(Point direction, bool main) { AnimateHint(direction, main); }
    static void KillHintTweeners();
    static void PauseHintTweeners();
    static void RestartHintTweeners();  // starts none

    void AnimateSelect(float duration, float scale);
    void StopAllTweeners();

    Point GetClosestPoint() const;
    Tween ScaleTo(Vec3 scale, float time, Ease ease);
    Tween ScaleOut(float time) { return ScaleTo({0, 0, 0}, time, Ease::Linear); }

    virtual void RotateToDirection(Directions direction, float duration, std::function<void()> onComplete = {});
    static Vec3 GetRotationByDirection(Directions direction);
    void SetRotation(Directions direction);

    static float BaseJumpTime();  // seconds

    void OnRemove() override;

protected:
    void OnWake() override;

private:
    void PlayWay();
    Sequence Segments(const MoveWay& way);
    void AppearIn(Sequence& segments, float seconds);
    void SetAlpha(float alpha);  // of all that is seen of the piece
    void EndWay();
    void Bounce(const MoveWay& way);
    float ColumnsFromMiddle(Point fall) const;
    void EndShoves();
    void ComeHome();
    void Rest();  // drawn among the resting pieces
    void Rise();  // drawn above them
    Vec3 Home() const;
    virtual Vec3 Upright() const;

    std::deque<MoveWay> waysQueue_;  // the first is being played
    int moveSequenceId_ = 0;
    int bounceId_ = 0;
    int explosionSequenceId_ = 0;
    int jumpSequenceId_ = 0;
    Point intermidiatePosition_{-1, -1};
    Vec3 defaultScale_{1, 1, 1};
    bool isBouncing_ = false;
    bool isSliding_ = false;
    int slides_ = 0;
};
