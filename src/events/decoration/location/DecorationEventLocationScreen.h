#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Vec.h"
#include "screens/road/WorldScreen.h"
#include "views/BaseScreen.h"

class AddHummersAnimation;
class Armature;
class DecorationEventModel;
class FireworksAnimation;
class Label;
class ObjectToUpdate;
class Slider;
class Template;
class TextTranslator;

// The place that the player restores: its objects with their signs, the chest that hammers fill, and the way to the
// next level. It shows what it is given and tells what the player wants; the event's states do the rest.
class DecorationEventLocationScreen : public BaseScreen, public WorldScreen {
public:
    Ref<Button> backButton;
    Ref<Button> playButton;
    Ref<TextTranslator> levelNumber;
    Ref<SceneObject> playPart;
    Ref<SceneObject> noMoreLevels;     // stands there instead when all chests are open
    std::vector<Ref<Armature>> larks;  // on both; they cheer at what is repaired
    std::vector<Ref<ObjectToUpdate>> objectsToUpdate;
    Ref<SceneObject> progressPart;  // the bar with its chest
    Ref<Label> hummersCountOnProgress;
    Ref<Slider> hummersProgress;
    std::vector<Ref<SceneObject>> chests;  // pictures of them, in turn
    Ref<SceneObject> chestTransform;       // where they stand
    Ref<AddHummersAnimation> addHummersAnimation;
    std::shared_ptr<Template> rewardParticleTemplate;
    Ref<FireworksAnimation> fireworks;  // once all is restored

    Event<> MapLoadEvent;
    Event<> LevelLoadEvent;
    Event<const std::string&> UpdateEvent;  // the name of an object

    WorldType World() const override { return WorldType::decoration; }

    void Show(const DecorationEventModel& model);

    // Those that were won appear and fly to their panel, and then they fill the bar.
    void SetupHummersAnimation(int hummersToAdd, Vec3 targetPosition, std::function<void()> onComplete);
    void FadeOutHummersAdd(int currentHummers, int hummersToAdd, int maxHummers, std::function<void()> onEnd);

protected:
    void OnWake() override;
    void OnFrame() override;
    void OnBackButton() override { MapLoadEvent(); }

private:
    void SetChestProgress(int currentHummers, int maxHummers) const;
    void ShowFireworks() const;
    void OnRepaired() const;

    bool isWhole_ = false;
};
