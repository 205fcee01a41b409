/*
 * Keeps a list of the pieces that carry a bubble, each with the armor life it had when the bubble
 * came, and ignores an entry once the piece is inactive or its life differs. Spawned simple pieces
 * must pass CanAddBubble before AddDecorationTo serves them, while a direct call of
 * AddDecorationTo skips those limits. The destroy action set on the armor leads to
 * OnDestroyElement, which drops the entry, returns the bubble to the pool and counts it.
 */
#include "rules/level/DecoratorController.h"

#include <algorithm>

#include "board/armour/BaseArmor.h"
#include "board/armour/PieceSounds.h"
#include "board/model/LocGoalsList.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/model/SpawnExtentions.h"
#include "board/model/TypeSpawnRestriction.h"
#include "board/pieces/Simple.h"
#include "data/AppSoundsConfig.h"
#include "effects/bones/ConfiguredDragonBonesAnimation.h"
#include "effects/bones/DragonBonesAnimator.h"
#include "effects/view/Bubble.h"
#include "effects/view/ViewGroup.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "foundation/pools/PoolsCache.h"
#include "rules/level/LevelScreen.h"
#include "rules/level/Location.h"

bool DecoratorController::Decorated::Holds() const {
    return element && element->Object().ActiveSelf() && element->armor->Life() == life;
}

void DecoratorController::OnEnable() {
    spawns_ += SpawnExtentions::OnSpawn.Add(this, [this](Element& element) {
        if (dynamic_cast<Simple*>(&element) && CanAddBubble()) AddDecorationTo(ElementType::Bubble, element);
    });
}

ElementType DecoratorController::HasDecoration(const Element& element) const {
    bool found =
        std::ranges::any_of(bubbles_, [&](const Decorated& one) { return one.element == &element && one.Holds(); });
    return found ? ElementType::Bubble : ElementType::Empty;
}

std::vector<Ref<Element>> DecoratorController::AllDecors() const {
    std::vector<Ref<Element>> all;
    for (const Decorated& one : bubbles_)
        if (one.Holds()) all.push_back(one.element);
    return all;
}

// The first piece that may have one gets it, then one in every so many.
bool DecoratorController::CanAddBubble() {
    if (!restriction_) return false;
    int there = static_cast<int>(AllDecors().size());
    if (there >= restriction_->maxOnField) return false;
    LocModel& model = *Loc().model;
    std::optional<int> wanted = model.goals ? model.goals->TotalToRemove(ElementType::Bubble) : std::nullopt;
    // Destroyed bubbles and those on the board together must stay below the goal: with 10 wanted,
    // 7 destroyed and 3 there, no more come. Without such a goal only maxOnField and the skipping
    // limit them.
    if (wanted && model.progress->totalDestroyedElements.Total(ElementType::Bubble) + there >= *wanted) return false;
    // From 0 the counter drops to -1, so the first candidate passes. After a draw of 3 it goes 2,
    // 1, 0: two candidates are passed over and the third gets a bubble. Candidates refused further
    // up don't count.
    if (--skipNext_ > 0) return false;
    skipNext_ = Random::Range(restriction_->config.minSkipItems, restriction_->config.maxSkipItems);
    return true;
}

void DecoratorController::AddDecorationTo(ElementType decoration, Element& element) {
    if (decoration != ElementType::Bubble) return;
    if (!dynamic_cast<Simple*>(&element)) {
        Log::Warning("Cannot add decoration to non simple element");
        return;
    }
    auto* bubble = dynamic_cast<Bubble*>(SpawnExtentions::GetElement(Loc(), decoration, 0, Directions::Up));
    if (!bubble) return;
    // OnDestroyElement later finds the bubble among the children of the piece, so it has to hang
    // there.
    bubble->SetParent(element);
    // Drops outdated entries, among them one left from an earlier use of this same piece.
    std::erase_if(bubbles_, [](const Decorated& one) { return !one.Holds(); });
    bubbles_.push_back({element, element.armor->Life()});
    element.armor->AddOnDestroyAction(this, [this](Element& piece) { OnDestroyElement(piece); });
    if (restriction_) restriction_->OnElementSpawned();
}

void DecoratorController::OnDestroyElement(Element& element) {
    // Erasing comes first and also decides: when no entry is left for the piece, a further call
    // ends here and the bubble isn't counted twice.
    if (std::erase_if(bubbles_, [&](const Decorated& one) { return one.element == &element; }) == 0) return;
    auto* bubble = element.Object().GetInChildren<Bubble>(Search::All);
    if (!bubble) return;
    bubble->Object().SetActive(false);
    Loc().view->elementsPool->ReturnToContainer(bubble->Object());
    PlayPieceSound(&ElementsSounds::bubbleDestroy);
    DragonBonesAnimator::Instance().ShowBubbleExplosion(element.point);
    Loc().model->progress->totalDestroyedElements.Increment(ElementType::Bubble);
    LevelScreen::Current().RefreshGoals();
}
