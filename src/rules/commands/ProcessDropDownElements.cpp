/*
 * Compares drop-downs with baskets of both kinds and force-kills those that stand on one. A
 * collection is shown as an effect at the basket, which hides its own sprite meanwhile. When at
 * least one was taken, the command waits a step and queues gravity to fill the emptied cells, then
 * reports completion.
 */
#include "rules/commands/ProcessDropDownElements.h"

#include <algorithm>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/VibrationController.h"
#include "board/armour/BaseArmor.h"
#include "board/armour/DropDownColumnBasketAnimator.h"
#include "board/config/LocConfig.h"
#include "board/grid/LocationGrid.h"
#include "board/grid/SearchExtentions.h"
#include "board/pieces/Directioner.h"
#include "board/pieces/ERenderer.h"
#include "effects/bones/DragonBonesAnimator.h"
#include "rules/commands/GravityCommand.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"

Routine ProcessDropDownElements::Execute() {
    using enum ElementType;
    const LocationGrid& grid = *Loc().grid;
    std::vector<Ref<Element>> baskets = SearchExtentions::FindElements(grid, {DropDownColumnBasket});
    for (const Ref<Element>& basket : SearchExtentions::FindElements(grid, {DropDownColumnBasketOnField}))
        baskets.push_back(basket);
    bool collected = false;
    for (const Ref<Element>& piece : SearchExtentions::FindElements(grid, {DropDown, DropDownAlternative})) {
        // Only x and y are compared, so a basket on another layer than the piece still counts.
        auto reached = std::ranges::find_if(
            baskets, [&](const Ref<Element>& basket) { return basket->point.EqualXY(piece->point); });
        if (reached != baskets.end() && Collect(*piece, **reached)) collected = true;
    }
    if (collected) {
        co_yield Seconds{LocConfig::StepTime()};
        Loc().queue->AddIfNotRepeat(std::make_shared<GravityCommand>(), StepQueuePriority::Automatch);
    }
    isCompleted_ = true;
}

// False for one that a cover holds. The effect shows the basket, too.
bool ProcessDropDownElements::Collect(Element& dropDownElement, Element& basket) {
    // Read before the hit, as the effect needs the type that the piece had until then.
    ElementType collected = dropDownElement.type;
    if (!dropDownElement.armor->Hit(basket.type, HitType::ForceKill)) return false;
    basket.renderer->SetIsSpriteEnabled(false);
    auto* animator = dynamic_cast<DropDownColumnBasketAnimator*>(basket.animator.Get());
    if (animator) animator->PauseAnimation();
    App::Controllers().vibrationController->Vibrate();
    // Passed to the effect to bring the basket back. A DropDownColumnBasket gets just its
    // animation again, the one on the field its sprite as well.
    auto back = basket.armor->InThisLife([animator, &basket] {
        if (animator) animator->PlayAnimation();
        if (basket.type != ElementType::DropDownColumnBasket) basket.renderer->SetIsSpriteEnabled(true);
    });
    DragonBonesAnimator::Instance().ShowDropDownCollect(basket.point, collected, basket.directioner->direction,
                                                        basket.type, back);
    return true;
}
