#pragma once

#include <vector>

#include "engine/base/TimeSpan.h"
#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"

class Button;
class CanvasGroup;
class Label;
class ParticleSystem;
class Slider;

// An apple's place: it grows there, can be tapped, or lies in the bowl.
class FeedingSnack : public Component {
public:
    enum class State { NonActive, Active, Collected };

    std::vector<Ref<SceneObject>> stateObjects;  // what shows, by the state
    Ref<Button> collectButton;

    void Show(State state) const;
    SceneObject& Apple() const { return *stateObjects[static_cast<size_t>(State::Active)]; }
};

// What the shop has of the feeding event: the apples for one feeding, the bowl that they are collected in, and how many
// feedings are still to come before the gift.
class FeedingStorePart : public Component {
public:
    static constexpr int kNone = -1;

    Ref<SceneObject> feedingPartObject;  // all of it
    std::vector<Ref<FeedingSnack>> snacks;
    std::vector<Ref<SceneObject>> snacksInBowl;  // one for each
    Ref<SceneObject> appleFallEndPoint;
    float startAppleHeightOnBowl = -106;  // sunk into the bowl, where it isn't seen
    float collectedAppleHeightOnBowl = 21.1f;
    Ref<Label> foodPartsCounter;
    Ref<Label> timer;
    Ref<CanvasGroup> timerGroup;
    Ref<Slider> foodCounter;  // feedings
    Ref<Label> foodCountInfo;
    Ref<SceneObject> giftTransform;
    Ref<ParticleSystem> clickParticle;

    Event<> OnStartCollectingApple;
    Event<> OnAppleCollected;

    void SetActive(bool active) const { feedingPartObject->SetActive(active); }
    // Feedings for the gift and those done; apples collected for the next one, and the number of the one that can be
    // tapped, from 1, or kNone. An apple that is on its way to the bowl isn't collected then.
    void Init(int maxFoodCount, int collectedFood, int collectedFoodParts, int activeFoodPart);
    void UpdateTimer(TimeSpan left) const;

    // After a feeding: the apples are gone, then new ones and the time until the first come, and the feeding is
    // counted.
    void InitApplesWithTimerAppearance() const;
    void PlayApplesWithTimerAppearance(int collectedFood) const;

protected:
    void OnWake() override;

private:
    void StartFoodFlyAnimation();
    void UpdateFoodParts(int collectedFoodParts, int activeFoodPart) const;
    void OnFallen();

    int activeFoodPart_ = kNone;
    Tween collecting_;
};
