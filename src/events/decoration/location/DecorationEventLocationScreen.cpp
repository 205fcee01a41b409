/*
 * Presents the event's location from a model and passes the player's wishes on as events. Show is
 * the one entry for the model's state: it sets the chest, the level and each object, which may
 * start repairs. The fireworks depend on isWhole_ and on running repairs, so they are checked both
 * in Show and after each repair. Won hammers go in two steps: SetupHummersAnimation makes them
 * fly, then FadeOutHummersAdd fills the bar and removes the number.
 */
#include "events/decoration/location/DecorationEventLocationScreen.h"

#include <algorithm>
#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "engine/skeleton/Armature.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "events/decoration/DecorationEventModel.h"
#include "events/decoration/location/AddHummersAnimation.h"
#include "events/decoration/location/ObjectToUpdate.h"
#include "events/decoration/location/RepairAnimation.h"
#include "foundation/localisation/TextTranslator.h"
#include "shop/store/StoreController.h"
#include "views/animated/FireworksAnimation.h"

COMPONENT(DecorationEventLocationScreen, BaseView)
    .Needs("backButton", &DecorationEventLocationScreen::backButton)
    .Needs("playButton", &DecorationEventLocationScreen::playButton)
    .Needs("levelNumber", &DecorationEventLocationScreen::levelNumber)
    .Needs("playPart", &DecorationEventLocationScreen::playPart)
    .Needs("noMoreLevels", &DecorationEventLocationScreen::noMoreLevels)
    .Needs("larks", &DecorationEventLocationScreen::larks)
    .Needs("objectsToUpdate", &DecorationEventLocationScreen::objectsToUpdate)
    .Needs("progressPart", &DecorationEventLocationScreen::progressPart)
    .Needs("hummersCountOnProgress", &DecorationEventLocationScreen::hummersCountOnProgress)
    .Needs("hummersProgress", &DecorationEventLocationScreen::hummersProgress)
    .Needs("chests", &DecorationEventLocationScreen::chests)
    .Needs("chestTransform", &DecorationEventLocationScreen::chestTransform)
    .Needs("addHummersAnimation", &DecorationEventLocationScreen::addHummersAnimation)
    .Needs("rewardParticleTemplate", &DecorationEventLocationScreen::rewardParticleTemplate)
    .Needs("fireworks", &DecorationEventLocationScreen::fireworks);

namespace {

constexpr float kFillSeconds = 0.7f;
constexpr int kPercent = 100;
constexpr float kMoodChanges = 0.15f;

}  // namespace

void DecorationEventLocationScreen::OnWake() {
    AddController(*backButton, [this] { MapLoadEvent(); });
    AddController(*playButton, [this] { LevelLoadEvent(); });
    for (const auto& object : objectsToUpdate) {
        // The object sends its own name along, so one handler serves all of them.
        object->UpdateEvent.Add(this, [this](const std::string& name) { UpdateEvent(name); });
        object->RepairedEvent.Add(this, [this] { OnRepaired(); });
    }
}

void DecorationEventLocationScreen::OnFrame() {
    BaseScreen::OnFrame();
    // Set in each frame of this screen, so that a value written elsewhere does not last while the
    // screen runs.
    App::Controllers().store->currentPurchaseLocation = StatisticLogLocations::DECO_SCREEN;
}

// Once all chests are full there is nothing more to win.
void DecorationEventLocationScreen::Show(const DecorationEventModel& model) {
    // Bar and play button are swapped as one for the notice that no levels are left.
    bool isMoreToWin = !model.AllHummersCollected();
    progressPart->SetActive(isMoreToWin);
    playPart->SetActive(isMoreToWin);
    noMoreLevels->SetActive(!isMoreToWin);
    levelNumber->ApplyTranslations({model.LevelPointer()});
    auto [current, needed] = model.GetCurrentHummersCount();
    SetChestProgress(current, needed);
    // Only the picture at the current chest's index is on; an index outside the list would switch
    // all of them off.
    for (int i = 0; i < static_cast<int>(chests.size()); ++i)
        chests[static_cast<size_t>(i)]->SetActive(i == model.GetCurrentChestIndex());
    // Each entry is offered to each object, and InitStage ignores entries with another name. The
    // order of the two lists therefore doesn't matter.
    for (const auto& data : model.GetObjectsData())
        for (const auto& object : objectsToUpdate) object->InitStage(data, model.LevelPointer(), model.HummersBank());
    // Comes after the objects are set, since InitStage may have started a repair that
    // ShowFireworks has to see.
    isWhole_ = model.AllObjectsUpdated();
    ShowFireworks();
}

// Not before the last repair is over.
void DecorationEventLocationScreen::ShowFireworks() const {
    // One running repair is enough to hold the fireworks back. OnRepaired asks again when a repair
    // reports its end.
    bool isRepairing =
        std::ranges::any_of(objectsToUpdate, [](const auto& object) { return object->repair->IsPlaying(); });
    fireworks->SetActive(isWhole_ && !isRepairing);
}

void DecorationEventLocationScreen::OnRepaired() const {
    // The repair that has just ended may have been the last one that held the fireworks back.
    ShowFireworks();
    for (const auto& lark : larks) {
        lark->FadeIn("Cheer", kMoodChanges, 2);
        // Queued behind the cheer, so the larks fall back to idling by themselves.
        lark->Queue("Idle");
    }
}

void DecorationEventLocationScreen::SetChestProgress(int currentHummers, int maxHummers) const {
    // The bar gets a share and the label whole percents, rounded down: 26 of 40 gives 0.65 and
    // "65%", 39 of 40 gives "97%". So "100%" appears only once the chest is full. maxHummers must
    // not be zero, as the next line divides whole numbers.
    hummersProgress->ShowValue(static_cast<float>(currentHummers) / static_cast<float>(maxHummers));
    // Multiplied before it is divided; 26 / 40 in whole numbers would be 0.
    hummersCountOnProgress->text = std::to_string(currentHummers * kPercent / maxHummers) + "%";
}

void DecorationEventLocationScreen::SetupHummersAnimation(int hummersToAdd, Vec3 targetPosition,
                                                          std::function<void()> onComplete) {
    addHummersAnimation->StartAnimation(hummersToAdd, targetPosition, std::move(onComplete));
}

void DecorationEventLocationScreen::FadeOutHummersAdd(int currentHummers, int hummersToAdd, int maxHummers,
                                                      std::function<void()> onEnd) {
    // The bar stops at a full chest: 30 + 27 of 40 counts from 30 to 40, and the other 17 are not
    // shown here.
    int filled = std::min(maxHummers, currentHummers + hummersToAdd);
    Tween::Number<int>(*this, currentHummers, filled, kFillSeconds, [this, maxHummers](int now) {
        // Each step goes through SetChestProgress, so bar and percents move together. The number
        // of won hammers fades only when the bar has stopped, and onEnd comes after that fade.
        SetChestProgress(now, maxHummers);
    }).OnComplete([this, onEnd = std::move(onEnd)] { addHummersAnimation->FadeOut(onEnd); });
}
