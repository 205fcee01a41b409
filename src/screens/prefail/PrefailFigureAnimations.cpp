/*
 * Swaps the sad figure for an animated one that flies up and down, then calls back.
 * ShowBuyMovesAnimation starts a routine that launches each tween and then sleeps as long as it
 * lasts, so the steps are kept together by their durations and not by a signal from the tweens.
 */
#include "screens/prefail/PrefailFigureAnimations.h"

#include <utility>

#include "effects/bones/DragonBonesAnimation.h"
#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"

COMPONENT(PrefailFigureAnimations, Component)
    .Needs("characterAnimation", &PrefailFigureAnimations::characterAnimation)
    .Needs("sadFigure", &PrefailFigureAnimations::sadFigure)
    .Field("traceAnimation", &PrefailFigureAnimations::traceAnimation)
    .Needs("characterTopPosition", &PrefailFigureAnimations::characterTopPosition)
    .Needs("characterBottomPosition", &PrefailFigureAnimations::characterBottomPosition)
    .Field("upDuration", &PrefailFigureAnimations::upDuration)
    .Field("downDuration", &PrefailFigureAnimations::downDuration)
    .Field("traceDelay", &PrefailFigureAnimations::traceDelay);

namespace {

void PlayOnce(DragonBonesAnimation& figure) {
    figure.Object().SetActive(true);
    figure.Init();
    figure.ShowAnimation(false);
}

}  // namespace

void PrefailFigureAnimations::ShowBuyMovesAnimation(std::function<void()> finishAction) {
    Start(BuyMoves(std::move(finishAction)));
}

// The callback is taken by value because the routine goes on after its caller has returned; a
// reference would dangle.
Routine PrefailFigureAnimations::BuyMoves(std::function<void()> finishAction) const {
    sadFigure->SetActive(false);
    PlayOnce(*characterAnimation);
    Transform& figure = characterAnimation->Place();
    Tween::Move(figure, characterTopPosition->transform.Position(), upDuration).SetEase(Ease::OutCubic).InRealTime();
    co_yield RealSeconds{upDuration};
    Tween::Move(figure, characterBottomPosition->transform.Position(), downDuration)
        .SetEase(Ease::InCubic)
        .InRealTime();
    co_yield RealSeconds{traceDelay};
    if (traceAnimation) PlayOnce(*traceAnimation);
    // Waits for the rest of the fall. With the defaults the callback comes after 0.5 + 0.2 + 0.8 =
    // 1.5 seconds, the same as ShowDuration(); traceDelay must not exceed downDuration.
    co_yield RealSeconds{downDuration - traceDelay};
    if (finishAction) finishAction();
}
