/*
 * Builds a figure on the component's own object and plays it, with actions to run at the end. Init
 * asks the kind for its data, builds the armature and listens for its completion; the show, fade
 * and single-frame calls then go through Prepare, which sets scale and speed anew. Those calls
 * need a figure, so Init has to come first, while pausing, flipping and the queries do nothing or
 * give a default without one. OnComplete empties the list of actions and then hides the object if
 * it should.
 */
#include "effects/bones/DragonBonesAnimation.h"

#include <exception>
#include <utility>

#include "board/config/LocConfig.h"
#include "effects/animation/AnimationsConfig.h"
#include "effects/bones/DragonBonesAnimator.h"
#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/scene/ComponentType.h"
#include "engine/skeleton/Armature.h"

COMPONENT(DragonBonesAnimation, Component)
    .Field("initOnAwake", &DragonBonesAnimation::initOnAwake)
    .Field("customScale", &DragonBonesAnimation::customScale)
    .Field("randomStart", &DragonBonesAnimation::randomStart)
    .Field("hideOnComplete", &DragonBonesAnimation::hideOnComplete)
    .Field("autoStart", &DragonBonesAnimation::SetAutoStart)
    .Field("autoLoop", &DragonBonesAnimation::SetAutoLoop);

// A kind has to override this. Init calls it before it changes anything, so the error leaves the
// component uninitialized.
AnimationData DragonBonesAnimation::GetAnimationData() { throw Error("You should overload this method"); }

void DragonBonesAnimation::OnWake() {
    if (initOnAwake) Init();
}

void DragonBonesAnimation::OnDisable() {
    // Counts the times that the object itself was switched off; OnComplete compares the number.
    if (!Object().ActiveSelf()) ++timesPutAway_;
}

void DragonBonesAnimation::Init() {
    if (initialized_) {
        Log::Warning("Trying to init initialized Dragon Bones animation {}", Object().Name());
        return;
    }
    animationData = GetAnimationData();
    DragonBonesAnimator::Instance();  // has the catalogues
    armature_ = Object().GetOrAdd<Armature>();
    armature_->SetOfCanvas(IsUI());
    armature_->realTime = IgnoreTimeScale();
    // With customScale 1 GetScale gives 100, and 100 times 0.01 is 1.
    armature_->pixelSize = 0.01f;  // GetScale makes it a unit again
    // A missing figure is logged and another is built in its place, so that there is still an
    // animation whose end can call the waiting actions.
    if (!BuildFigure()) {
        Log::Exception(std::make_exception_ptr(Error("NO ANIMATION FOUND " + animationData.armatureData.armatureName +
                                                     ":" + animationData.animationName)),
                       Object().Name());
        constexpr const char* kDefault = "Simple_Destroying";
        animationData = {{AnimationsConfig::LocationAnimsData(),
                          AnimationsConfig::Folder + std::string("Elements/Simple/") + kDefault},
                         kDefault};
        BuildFigure();
    }
    // Listening begins before a possible automatic start, so that the end of that play is heard as
    // well.
    completions_ = armature_->Completed.Add(this, [this](const std::string&) { OnComplete(); });
    initialized_ = true;
    if (AutoStart()) ShowAnimation(AutoLoop());
}

bool DragonBonesAnimation::BuildFigure() {
    const ArmatureData& data = animationData.armatureData;
    return armature_->Build(data.bonesData.DataName, data.armatureName);
}

void DragonBonesAnimation::Clear() {
    if (!initialized_) return;
    initialized_ = false;
    // The subscription ends before the armature is emptied and let go. Afterwards Init may be
    // called again, with other data. Waiting actions aren't dropped here.
    completions_.End();
    armature_->Clear();
    armature_ = nullptr;
}

void DragonBonesAnimation::PlaceAt(std::optional<Vec2> position) {
    if (position) Place().SetLocalPosition(*position);
}

void DragonBonesAnimation::Prepare() {
    // Overwrites the scale at the start of a play, so a size set on the object from outside
    // doesn't last; customScale is the one to change.
    Place().SetLocalScale(GetScale());
    // The shorter a step of the board, the faster the figure: at half the normal step time the
    // speed is 2.
    armature_->speed = LocConfig::kNormalStepTime / LocConfig::StepTime();
}

void DragonBonesAnimation::Play(bool loop, std::function<void()> action) {
    Prepare();
    // Zero plays stands for endless. A random start lies between 0 and 1, otherwise the animation
    // begins at 0.
    armature_->Play(animationData.animationName, loop ? 0 : 1, randomStart ? Random::Range(0.f, 1.f) : 0);
    AddAction(std::move(action));
}

void DragonBonesAnimation::AddAction(std::function<void()> action) {
    // Empty actions are left out, so OnComplete can call what it finds without a test.
    if (action) oneShotCompleteActions_.push_back(std::move(action));
}

void DragonBonesAnimation::ShowAnimation(std::optional<Vec2> position, bool loop, std::function<void()> action) {
    PlaceAt(position);
    Play(loop, std::move(action));
}

void DragonBonesAnimation::ShowAnimation(Point point, bool loop, std::function<void()> action) {
    ShowAnimation(point.ToVector().XY(), loop, std::move(action));
}

void DragonBonesAnimation::ShowAnimation(bool loop, std::function<void()> action) { Play(loop, std::move(action)); }

void DragonBonesAnimation::ShowUIAnimation(std::optional<Vec2> anchoredPosition, bool loop,
                                           std::function<void()> action) {
    if (anchoredPosition) Place().SetAnchoredPosition(*anchoredPosition);
    Play(loop, std::move(action));
}

void DragonBonesAnimation::PlayOnce(int frameNumber, std::function<void()> action) {
    Prepare();
    // Begins at the given frame, so randomStart has no say here.
    armature_->PlayFromFrame(animationData.animationName, frameNumber, 1);
    AddAction(std::move(action));
}

void DragonBonesAnimation::GoToAndStop(int frameNumber) {
    Prepare();
    armature_->GoToAndStop(animationData.animationName, frameNumber);
}

void DragonBonesAnimation::FadeInAnimation(std::optional<Vec2> position, float fadeTime, bool loop,
                                           std::function<void()> action) {
    PlaceAt(position);
    Prepare();
    armature_->FadeIn(animationData.animationName, fadeTime, loop ? 0 : 1);
    AddAction(std::move(action));
}

void DragonBonesAnimation::FadeInAnimation(Point point, float fadeTime, bool loop, std::function<void()> action) {
    FadeInAnimation(point.ToVector().XY(), fadeTime, loop, std::move(action));
}

void DragonBonesAnimation::FadeInAnimation(float fadeTime, bool loop, std::function<void()> action) {
    // No position: the object fades in where it stands.
    FadeInAnimation(std::nullopt, fadeTime, loop, std::move(action));
}

void DragonBonesAnimation::PauseAnimation() { Pause(true); }

void DragonBonesAnimation::ResumeAnimation() { Pause(false); }

void DragonBonesAnimation::Pause(bool value) {
    if (!armature_) return;
    if (value)
        armature_->Stop();
    else
        armature_->Resume();
}

void DragonBonesAnimation::StopAnimation() {
    // Without a figure the object isn't switched off either.
    if (!armature_) return;
    armature_->Stop();
    Object().SetActive(false);
}

int DragonBonesAnimation::GetTotalFramesCount() const {
    return armature_ ? armature_->FrameCount(animationData.animationName) : 0;
}

int DragonBonesAnimation::SortingOrder() const { return armature_ ? armature_->Order() : -1; }

void DragonBonesAnimation::SetSortingOrder(int order) {
    if (!armature_) return;
    // The renderers found get one and the same number, whatever they had among themselves.
    for (auto* part : Object().GetAllInChildren<Renderer>(Search::All)) part->SetOrder(order);
}

void DragonBonesAnimation::SetAnimationName(const std::string& animationName) {
    // Takes effect with the next play; what runs now goes on. Init replaces the name again.
    animationData.animationName = animationName;
}

bool DragonBonesAnimation::ContainsAnimation(const std::string& animationName) const {
    return armature_ && armature_->Has(animationName);
}

void DragonBonesAnimation::FlipX(bool flip) {
    if (armature_) armature_->flipX = flip;
}

void DragonBonesAnimation::FlipY(bool flip) {
    if (armature_) armature_->flipY = flip;
}

Subscription DragonBonesAnimation::AddFrameEvent(const Referable* owner,
                                                 std::function<void(const std::string&)> listener) {
    // Without a figure the subscription is empty and the listener isn't kept, so this belongs
    // after Init.
    return armature_ ? armature_->FrameEvent.Add(owner, std::move(listener)) : Subscription();
}

// What the actions ask for waits for the next end. One of them may have put this away and somebody else have taken it
// up again.
void DragonBonesAnimation::OnComplete() {
    // Say the count is 3. An action switches the object off, which makes it 4, and a new user
    // switches it on again. As 3 is not 4, the object stays on for that user.
    int timesPutAway = timesPutAway_;
    for (const auto& action : std::exchange(oneShotCompleteActions_, {})) action();
    if (HideOnComplete() && timesPutAway == timesPutAway_) Object().SetActive(false);
}
