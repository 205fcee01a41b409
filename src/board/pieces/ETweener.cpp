/*
 * Moves the piece's transform with tweens and brings it back to its cell. Ways wait in a queue:
 * AddWay starts the first, PlayWay makes one sequence of it, and EndWay snaps to its last point,
 * then plays the next way or bounces. Ways and slides first end the bounce, hint, push and jump,
 * which would write to the same transform. Pushes and jumps move by relative amounts and settle in
 * ComeHome. The rules' cell, element->point, is read here but not changed.
 */
#include "board/pieces/ETweener.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "board/armour/BaseArmor.h"
#include "board/armour/PieceSounds.h"
#include "board/config/LocConfig.h"
#include "board/grid/DirectionsConfig.h"
#include "board/grid/GridTimeTable.h"
#include "board/grid/LocationGrid.h"
#include "board/model/LocModel.h"
#include "board/pieces/Directioner.h"
#include "board/pieces/ERenderer.h"
#include "board/pieces/Element.h"
#include "board/turn/LevelMemory.h"
#include "effects/view/SortingHelper.h"
#include "engine/draw/Sprite.h"
#include "foundation/utils/SpriteRendererExtensions.h"
#include "rules/level/Location.h"

namespace {

// Pieces of other types get an empty sequence from JumpInDirection.
constexpr std::array<ElementType, 10> kAffectableTypes = {
    ElementType::Simple,     ElementType::SimpleBlocker, ElementType::Jelly,     ElementType::Passable,
    ElementType::AreaBomb,   ElementType::BombBooster,   ElementType::ColorBomb, ElementType::FlyBomb,
    ElementType::ColumnBomb, ElementType::RowBomb};

// How a piece leans while it slides to the side.
constexpr Vec3 kLeanLeft{-25, -15, 0};
constexpr Vec3 kLeanRight{-25, 15, 0};

// In steps.
constexpr float kPushTime = 0.25f;
constexpr float kBounceTime = 0.24f;

constexpr float kHintTime = 5.5f;

constexpr float kBounceDistance = 0.1f;  // in cells
constexpr float kSquash = 0.06f;         // after a fall of one cell
constexpr float kRippleTime = 0.08f;     // from one column to the next, in steps

constexpr Vec3 kFullScale{1, 1, 1};

// Tweens are found by these numbers. All hints share one, every piece has one of each of the others.
constexpr int kHintId = 100000;
// The counters start 100000 apart, so the numbers of one sort don't run into the next until that
// many tweeners have woken. A piece draws its numbers on waking and keeps them through its lives
// in the pool.
int nextMoveId = 100100;
int nextBounceId = 200100;
int nextExplosionId = 300100;
int nextJumpId = 400100;

// Kept in LevelMemory rather than in a tweener, so one pause holds for the hints of all pieces.
struct Hints {
    bool paused = false;
};

float SecondsOfTick() { return GridTimeTable::TICK_DURATION * LocConfig::StepTime(); }

// Killing a tween leaves the piece where it was caught; going to 0 first puts it back where the
// tween began.
void RewindTweens(int id) {
    for (Tween& tween : Tween::Find(id)) tween.GoTo(0);
}

}  // namespace

void ETweener::OnWake() {
    ElementContextBehaviour::OnWake();
    // Scale tweens multiply this value, so a template that isn't of scale 1 keeps its proportions.
    defaultScale_ = Place().LocalScale();
    moveSequenceId_ = nextMoveId++;
    bounceId_ = nextBounceId++;
    explosionSequenceId_ = nextExplosionId++;
    jumpSequenceId_ = nextJumpId++;
}

void ETweener::SetIntermidiatePosition(Point point) {
    // The same cell twice raises no event.
    if (point == intermidiatePosition_) return;
    intermidiatePosition_ = point;
    OnIntermidietePositionChange(*element);
    if (!WasSpawned || !Loc().grid->Contains(point)) return;
    // Cleared before the event, so entering is told once for each spawn, and listeners already see
    // the piece as arrived.
    WasSpawned = false;
    OnEnterOnField(*element);
}

void ETweener::ApplyPosition() {
    Place().SetLocalPosition(Home());
    // Written directly, so a snap raises no event.
    intermidiatePosition_ = element->point;
    Rest();
}

void ETweener::ApplyPosition(float duration, Ease ease) { MoveTo(duration, element->point, ease); }

void ETweener::MoveTo(float duration, Point point, Ease ease) {
    StopBounce();
    EndShoves();
    Rise();
    isSliding_ = true;
    // If a second slide starts before the first ends, slides_ is 2 when slide 1 completes. Slide 1
    // then leaves the flag and the sorting order to slide 2, but still raises its own event.
    int slide = ++slides_;
    Tween::MoveLocal(Place(), point.ToVector(), duration).SetEase(ease).OnComplete([this, slide] {
        if (slide == slides_) {
            isSliding_ = false;
            Rest();
        }
        OnMoveCompleteEvent(*element);
    });
}

void ETweener::AddWay(MoveWay way) {
    Rise();
    waysQueue_.push_back(std::move(way));
    // A way added behind others is started by EndWay when its turn comes.
    if (waysQueue_.size() == 1) PlayWay();
}

void ETweener::PlayWay() {
    const MoveWay& way = waysQueue_.front();
    // EndWay takes the way out of the queue, so the reference must not be used after this call.
    if (way.Count() == 0) return EndWay();
    const MovePoint& start = way[0];
    // A start outside the field is where a new piece has to appear. On the field the motion goes
    // on from where the piece is drawn now.
    if (!Loc().grid->IsOnField(start.position)) Place().SetLocalPosition(start.position.ToVector());
    StopBounce();
    EndShoves();

    // With a start at tick 12 and the timetable at 10 the piece waits two ticks. A start already
    // past gives no wait, and the segments keep their full length.
    int ticksToStart = start.tick - Loc().model->gridTimeTable->GetCurrentTick();
    Sequence whole = Sequence::Create();
    whole.Interval(SecondsOfTick() * static_cast<float>(std::max(0, ticksToStart)));
    // Told before the wait is over, not when the motion begins.
    SetIntermidiatePosition(start.position);
    Sequence segments = Segments(way);
    if (WasSpawned && way.Count() > 1)
        AppearIn(segments, SecondsOfTick() * static_cast<float>(way[1].tick - start.tick));
    whole.Append(segments);
    whole.SetId(moveSequenceId_).OnComplete([this] { EndWay(); });
}

// The segments of a way as one motion, which gathers speed over its whole length.
Sequence ETweener::Segments(const MoveWay& way) {
    // The pieces inside are linear and the ease lies on the whole, so the speed doesn't drop at
    // each cell. Ticks 0, 2 and 3 give a segment of two ticks at time 0 and one of a single tick
    // after it.
    Sequence segments = Sequence::Create();
    segments.SetEase(Ease::InSine);
    Vec3 upright = Upright();
    float time = 0;
    bool leaning = false;
    for (int i = 1; i < way.Count(); ++i) {
        Point to = way[i].position;
        float duration = SecondsOfTick() * static_cast<float>(way[i].tick - way[i - 1].tick);
        segments.Insert(time,
                        Tween::MoveLocal(Place(), to.ToVector(), duration).SetEase(Ease::Linear).OnComplete([this, to] {
                            SetIntermidiatePosition(to);
                        }));
        // The first segment sets the scale in any case, as an earlier motion may have left
        // another. Later ones do so just where the multiplier changes.
        if (i == 1 || way[i].scaleMult != way[i - 1].scaleMult)
            segments.Insert(time,
                            Tween::Scale(Place(), defaultScale_ * way[i].scaleMult, duration).SetEase(Ease::Linear));
        int sideways = to.x - way[i - 1].position.x;
        if (sideways != 0) {
            Vec3 lean = sideways > 0 ? kLeanRight : kLeanLeft;
            segments.Insert(time, Tween::Rotate(Place(), upright + lean, duration / 2));
        }
        leaning = leaning || sideways != 0;
        // The lean takes the first half of a sideways segment and is held while the way goes on
        // sideways. It ends in the second half of the next straight segment, or of the last one. A
        // way of a single sideways segment leans and straightens within it.
        if (leaning && (sideways == 0 || i == way.Count() - 1)) {
            segments.Insert(time + duration / 2, Tween::Rotate(Place(), upright, duration / 2));
            leaning = false;
        }
        time += duration;
    }
    return segments;
}

// Not seen until it crosses the edge of the board.
void ETweener::AppearIn(Sequence& segments, float seconds) {
    // Shares of the first segment: if that lasts one second, the piece is invisible until 0.4 and
    // fully seen at 0.9.
    constexpr float kUnseen = 0.4f;
    constexpr float kSeen = 0.9f;
    SetAlpha(0);
    for (Sprite* sprite : Object().GetAllInChildren<Sprite>(Search::All))
        segments.Insert(seconds * kUnseen, Tween::Fade(*sprite, 1, seconds * (kSeen - kUnseen)));
}

void ETweener::SetAlpha(float alpha) {
    for (Sprite* sprite : Object().GetAllInChildren<Sprite>(Search::All)) sprite->SetAlpha(alpha);
}

void ETweener::EndWay() {
    // StopAllTweeners may have emptied the queue.
    if (waysQueue_.empty()) return;
    // Taken out before the next way starts, because PlayWay reads the front, and kept here because
    // Bounce still needs the points.
    MoveWay way = std::move(waysQueue_.front());
    waysQueue_.pop_front();
    if (way.Count() > 0) Place().SetLocalPosition(way[way.Count() - 1].position.ToVector());
    // Ways that follow each other run on without a bounce between them; the last one bounces.
    if (!waysQueue_.empty()) return PlayWay();
    // Bounce reads the last two points, so a way of one point can't have one.
    if (way.Count() > 1)
        Bounce(way);
    else
        Rest();
}

// How many columns lie between the piece and the middle of the board, seen along the fall.
float ETweener::ColumnsFromMiddle(Point fall) const {
    const LocationGrid& grid = *Loc().grid;
    bool sideways = fall.x != 0;
    auto size = static_cast<float>(sideways ? grid.SizeY() : grid.SizeX());
    // With nine columns the middle is 4, so column 0 is 4 away. With eight it is 3.5, and columns
    // 3 and 4 are both 0.5 away.
    return std::abs(static_cast<float>(sideways ? element->point.y : element->point.x) - (size - 1) / 2);
}

// The longer the fall, the further and longer. What lands together bounces from the middle outwards.
void ETweener::Bounce(const MoveWay& way) {
    Point last = way[way.Count() - 1].position;
    Point fall = last - way[way.Count() - 2].position;
    // The last segment counts as 1, and earlier ones count if they have the same step. Five points
    // straight down give 4.
    int cells = 1;
    for (int i = 1; i < way.Count() - 1; ++i)
        if (way[i].position - way[i - 1].position == fall) ++cells;
    // The small powers keep long falls in bounds: four cells make the time about 1.32 times as
    // long and the overshoot 1.41 times as far, and double the squash.
    float d = kBounceTime * LocConfig::StepTime() * std::pow(static_cast<float>(cells), 0.2f);
    Vec3 end = last.ToVector();
    Vec3 over = fall.ToVector() * (kBounceDistance * std::pow(static_cast<float>(cells), 0.25f));
    float squash = kSquash * std::sqrt(static_cast<float>(cells));
    // Pressed along the fall and widened by half as much across it. Four cells downwards give a
    // squash of 0.12, so 1.06 wide and 0.88 high.
    Vec3 squashed = fall.x != 0 ? Vec3{1 - squash, 1 + squash / 2, 1} : Vec3{1 + squash / 2, 1 - squash, 1};
    // Just the first phase is stretched by the distance from the middle: two columns add 0.16 of a
    // step. The later phases keep their length, so the delay carries through the whole bounce.
    float landing = d + kRippleTime * LocConfig::StepTime() * ColumnsFromMiddle(fall);

    isBouncing_ = true;
    PlayFallDownSound();
    auto move = [&](Vec3 to, float time, Ease ease) { return Tween::MoveLocal(Place(), to, time).SetEase(ease); };
    auto scale = [&](Vec3 to, float time) {
        return Tween::Scale(Place(), defaultScale_ * to, time).SetEase(Ease::Linear);
    };
    Sequence bounce = Sequence::Create();
    // Past the cell, back, past it again by 0.3 of the distance, and back to rest: landing plus 4d
    // in all.
    bounce.Append(move(end + over, landing, Ease::OutQuad)).Join(scale(squashed, landing));
    bounce.Append(move(end, d, Ease::Linear)).Join(scale(kFullScale, d));
    bounce.Append(move(end + over * 0.3f, 1.5f * d, Ease::Linear)).Join(scale({1, 0.98f, 1}, 1.5f * d));
    bounce.Append(move(end, 1.5f * d, Ease::OutQuad)).Join(scale(kFullScale, 1.5f * d));
    bounce.SetId(bounceId_).OnComplete([this] {
        Rest();
        isBouncing_ = false;
    });
}

void ETweener::StopBounce() {
    if (!isBouncing_) return;
    // Goes to the end, not the beginning, so that the next motion starts from the cell and at full
    // scale.
    for (Tween& bounce : Tween::Find(bounceId_)) bounce.GoTo(bounce.Length());
    Tween::Kill(bounceId_);
    isBouncing_ = false;
}

void ETweener::ApplyExplosionForce(Vec2 force) {
    // A way has its own timetable, and a push on top would take the piece off its course.
    if (IsAnimatingWay()) return;
    // Stops the hints of all pieces, and no new one starts until RestartHintTweeners.
    if (HintPlayed) PauseHintTweeners();
    StopBounce();
    float d = kPushTime * LocConfig::StepTime();
    Vec3 way = force * LocConfig::kCellSize;
    Sequence::Create()
        .Append(Tween::MoveBy(Place(), way, d).SetEase(Ease::OutCubic))
        .Append(Tween::MoveBy(Place(), -way, d).SetEase(Ease::Linear))
        .SetId(explosionSequenceId_)
        .OnComplete([this] { ComeHome(); });
}

Sequence ETweener::JumpInDirection(Vec2 direction, float timeScale) {
    bool held = element->armor && element->armor->isLocked;
    // Callers get an empty sequence rather than none, so they can go on using the result.
    if (held || std::ranges::find(kAffectableTypes, element->type) == kAffectableTypes.end()) return Sequence::Create();
    constexpr float kShrunk = 0.95f;
    constexpr float kReach = 0.1f;
    Sprite* sprite = element->renderer ? element->renderer->SpriteRenderer() : nullptr;
    // Shrinking about a point a tenth off the centre is what shifts the piece towards the
    // direction.
    Vec2 anchor = SpriteRendererExtensions::Half() + direction * kReach;
    Vec3 shift =
        SpriteRendererExtensions::LocalDeltaPosition(sprite ? sprite->Size() : Vec2(), {kShrunk, kShrunk}, anchor);
    // At normal speed 0.35 seconds away and 0.4 back.
    float away = BaseJumpTime() * 0.7f / timeScale;
    float back = BaseJumpTime() * 0.8f / timeScale;
    Sequence jump = Sequence::Create();
    jump.Append(Tween::MoveBy(Place(), shift, away)).Join(Tween::Scale(Place(), defaultScale_ * kShrunk, away));
    jump.Append(Tween::MoveBy(Place(), -shift, back)).Join(Tween::Scale(Place(), defaultScale_, back));
    jump.SetId(jumpSequenceId_).OnComplete([this] { ComeHome(); });
    return jump;
}

void ETweener::StopJump() {
    // Takes the piece back to where the jump began, while EndShoves leaves it where it was caught.
    RewindTweens(jumpSequenceId_);
    Tween::Kill(jumpSequenceId_);
}

// Pushes and jumps add up with each other. A move to a place goes on from where they have brought the piece.
void ETweener::EndShoves() {
    if (HintPlayed) KillHintTweeners();
    HintPlayed = false;
    Tween::Kill(explosionSequenceId_);
    // A jump cut short leaves the piece shrunk, so its scale has to be eased back. A push doesn't
    // touch the scale.
    if (Tween::Find(jumpSequenceId_).empty()) return;
    Tween::Kill(jumpSequenceId_);
    Tween::Scale(Place(), defaultScale_, kPushTime * LocConfig::StepTime());
}

// What a move to a place has swallowed of a shove is missing on its way back.
void ETweener::ComeHome() {
    // While a way, a bounce or a slide has the piece, a snap would tear it from its course, and
    // those set its place at their end.
    if (!IsAnimatingWay() && !isBouncing_ && !isSliding_) Place().SetLocalPosition(Home());
}

Sequence ETweener::AnimateHint(Point direction, bool main) {
    // This also ends the loop, since each round starts the next through this method.
    if (LevelMemory::Of<Hints>().paused) return Sequence::Create();
    float reach = main ? 0.16f : 0.08f;
    // 1.1 steps. A round has three such phases, waiting, going out and coming back, so 3.3 steps.
    float phase = kHintTime * LocConfig::StepTime() * 0.2f;
    Point way = direction.Abs();
    // Narrower along the axis of the hint: the main piece has a reach of 0.16 and shrinks to 0.904
    // there.
    Vec3 squeezed(1 - 0.6f * reach * static_cast<float>(way.x), 1 - 0.6f * reach * static_cast<float>(way.y), 1);
    Sequence hint = Sequence::Create();
    hint.Interval(phase);
    hint.Append(Tween::MoveLocal(Place(), Home() + direction.ToVector() * reach, phase).SetEase(Ease::Linear));
    hint.Join(Tween::Scale(Place(), defaultScale_ * squeezed, phase).SetEase(Ease::Linear));
    hint.Append(Tween::MoveLocal(Place(), Home(), phase).SetEase(Ease::Linear));
    hint.Join(Tween::Scale(Place(), defaultScale_, phase).SetEase(Ease::Linear));
    // The sequence returned covers one round; the next round is a new one under the same id.
    hint.SetId(kHintId).OnComplete([this, direction, main] { AnimateHint(direction, main); });
    HintPlayed = true;
    return hint;
}

void ETweener::KillHintTweeners() {
    RewindTweens(kHintId);
    Tween::Kill(kHintId);
}

void ETweener::PauseHintTweeners() {
    KillHintTweeners();
    LevelMemory::Of<Hints>().paused = true;
}

void ETweener::RestartHintTweeners() { LevelMemory::Of<Hints>().paused = false; }

// Shares the id of the hints, so ending those ends this too and takes the scale back.
void ETweener::AnimateSelect(float duration, float scale) {
    Sequence::Create()
        .Append(Tween::Scale(Place(), defaultScale_ * scale, duration).SetEase(Ease::Linear))
        .Append(Tween::Scale(Place(), defaultScale_, duration).SetEase(Ease::Linear))
        .SetId(kHintId);
}

void ETweener::StopAllTweeners() {
    // Emptied first, so that no waiting way can start while the tweens are ended.
    waysQueue_.clear();
    KillHintTweeners();
    for (int id : {moveSequenceId_, bounceId_, explosionSequenceId_, jumpSequenceId_}) Tween::Kill(id);
    Tween::Kill(Object());
    isBouncing_ = false;
    isSliding_ = false;
    HintPlayed = false;
    // A piece stopped while it was appearing would stay half transparent.
    if (WasSpawned) SetAlpha(1);
    Place().SetLocalScale(defaultScale_);
    if (element->directioner) Place().SetLocalAngles(Upright());
    Place().SetLocalPosition(Home());
}

Point ETweener::GetClosestPoint() const {
    // The cell where the piece is drawn, which can differ from element->point during a motion. The
    // layer is that of the rules.
    return Point::FromVector(Place().LocalPosition()).ToLayer(element->point.layer);
}

Tween ETweener::ScaleTo(Vec3 scale, float time, Ease ease) { return Tween::Scale(Place(), scale, time).SetEase(ease); }

void ETweener::RotateToDirection(Directions direction, float duration, std::function<void()> onComplete) {
    Transform* sprite = element->renderer ? element->renderer->RendererTransform() : nullptr;
    // Without a sprite onComplete isn't called.
    if (!sprite) return;
    Tween::Rotate(*sprite, GetRotationByDirection(direction), duration).OnComplete(std::move(onComplete));
}

Vec3 ETweener::GetRotationByDirection(Directions direction) { return {0, 0, static_cast<float>(direction) * -90}; }

void ETweener::SetRotation(Directions direction) {
    if (element->renderer)
        if (Transform* sprite = element->renderer->RendererTransform())
            sprite->SetLocalAngles(GetRotationByDirection(direction));
}

// How the piece stands when it doesn't lean. A sprite of its own object turns that; one below it turns by itself.
Vec3 ETweener::Upright() const {
    // When the sprite sits on the piece's own object, straightening to zero after a lean would
    // wipe out its direction.
    bool turned = element->directioner && element->renderer && element->renderer->RendererTransform() == &Place();
    return turned ? GetRotationByDirection(element->directioner->direction) : Vec3();
}

float ETweener::BaseJumpTime() { return 0.5f / LocConfig::timeScale; }

void ETweener::Rest() {
    if (element->renderer) element->renderer->SetSortingOrder(SortingHelper::GetSortingOrder(element->point.layer));
}

void ETweener::Rise() {
    if (element->renderer) element->renderer->SetSortingOrder(SortingHelper::GetSortingOrder(element->point.layer, 1));
}

Vec3 ETweener::Home() const { return element->point.ToVector(); }

void ETweener::OnRemove() {
    ElementContextBehaviour::OnRemove();
    // Set without an event. The element's point is already kNowhere here, so StopAllTweeners puts
    // the piece on that point, and the position is cleared after it.
    intermidiatePosition_ = Element::kNowhere;
    StopAllTweeners();
    Place().SetLocalPosition({});
    // Cleared last, because StopAllTweeners reads it to decide whether to restore the alpha.
    WasSpawned = false;
}
