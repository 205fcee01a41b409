#pragma once

#include <memory>
#include <vector>

#include "effects/combinations/TwoBombsExplosionCommand.h"
#include "effects/explosions/INeedColor.h"
#include "engine/scene/Event.h"

class AnimateSpawnCommand;

// A colour bomb with a bomb of another kind: the simple pieces of the most common colour become such bombs, and then
// all of them explode.
class ColorGyperExplosionCommand : public TwoBombsExplosionCommand, public INeedColor {
public:
    // With a reaction given, that one is counted in place of this.
    explicit ColorGyperExplosionCommand(const GyperExplosionCommand* countReaction = nullptr);

    void Initialize(Element& element1, Element& element2) override;

    int Color() const override { return color_; }
    void SetColor(int color) override { color_ = color; }

protected:
    Routine Explode() override;

private:
    void ClearCommandData();
    Routine MoveTogether();
    Routine HitTargets();
    void HitSimple(Point point, bool isUnlocked, bool needInfect);
    void Convert(Point point, bool needInfect);
    ElementType GetSpawnType() const;
    bool IsConverting() const;
    void OnSpawnComplete(Element& element);
    Routine ExplodeBombs();

    Ref<Element> colorElement_;
    Ref<Element> otherElement_;
    ElementType otherType_ = ElementType::Empty;
    int color_ = -1;
    const GyperExplosionCommand* countReaction_;
    bool animComplete_ = false;
    std::vector<Ref<Element>> bombs_;  // to explode at the end, in this order
    std::vector<std::shared_ptr<AnimateSpawnCommand>> animatedSpawnCommands_;
    Subscriptions spawns_;
};
