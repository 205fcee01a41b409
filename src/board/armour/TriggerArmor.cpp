/*
 * Leads direct, wave and forced hits to Trigger, which acts only once until OnTake clears the
 * flag. It changes the picture, vibrates, scores, starts the activation animation and refreshes
 * the goals. These hits report success even on a piece that is already lit.
 */
#include "board/armour/TriggerArmor.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppView.h"
#include "app/VibrationController.h"
#include "board/armour/PieceSounds.h"
#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "board/model/Score.h"
#include "board/pieces/ERenderer.h"
#include "board/pieces/Element.h"
#include "data/AppSoundsConfig.h"
#include "effects/bones/DragonBonesAnimator.h"
#include "engine/draw/Sprite.h"
#include "rules/level/LevelScreen.h"
#include "rules/level/Location.h"

void TriggerArmor::OnAdd() {
    BaseArmor::OnAdd();
    TurnOnSprite(0);
}

void TriggerArmor::OnTake() {
    BaseArmor::OnTake();
    isTriggered_ = false;
}

void TriggerArmor::TurnOnSprite(int index) {
    Sprite* sprite = element->renderer ? element->renderer->SpriteRenderer() : nullptr;
    if (sprite) sprite->SetPicture(App::View().GetElementSprite(element->type, index));
}

bool TriggerArmor::Dirrect(ElementType origin, std::optional<Point>) {
    Trigger(origin);
    return true;
}

bool TriggerArmor::Wave(ElementType origin, std::optional<Point>) {
    Trigger(origin);
    return true;
}

bool TriggerArmor::ForceKill(ElementType origin) {
    Trigger(origin);
    return true;
}

void TriggerArmor::Trigger(ElementType origin) {
    if (isTriggered_) return;
    // Set before the calls below, so that a hit they might cause returns at once.
    isTriggered_ = true;
    constexpr int kLit = 1;
    TurnOnSprite(kLit);
    App::Controllers().vibrationController->Vibrate();
    if (scored) Loc().model->score->HitElement(element->type, Hp(), origin);

    DragonBonesAnimator& animator = DragonBonesAnimator::Instance();
    auto* activation = animator.ShowTriggerActivation(
        element->type, element->point, InThisLife([this] {
            // The idle animation takes over from here, and the sprite shows only if it couldn't be
            // started.
            ShowSprite(!DragonBonesAnimator::Instance().ShowTriggerIdle(element->type, element->point));
        }));
    // A Lighter hides its sprite as soon as the activation has started; other types keep theirs
    // until the callback above.
    if (element->type == ElementType::Lighter) {
        PlayPieceSound(&ElementsSounds::lighterActivation);
        ShowSprite(!activation);
    }
    if (destroyStatisticEnabled) ++Loc().model->progress->totalTriggeredElements[element->type];
    // Comes after the count, so that goals that read it see the new total.
    LevelScreen::Current().RefreshGoals();
}
