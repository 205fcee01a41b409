#pragma once

#include "board/armour/BaseAnimator.h"
#include "engine/base/Vec.h"
#include "foundation/types/ComplexElementType.h"

class CollectorSockRenderer;

class CollectorSockAnimator : public BaseAnimator {
public:
    void PlayConsumeElementAnimation();
    Vec3 GetParticlesEndPosition() const;  // where collected pieces fly to, in the world

    bool ShowsPiece() const override { return static_cast<bool>(sockAnimation_); }

    void OnAdd() override;
    void OnRemove() override;

protected:
    void OnWake() override;

private:
    void AddIdleAnimation();
    void HideAnimation();
    void ShowExplosion();

    Animation sockAnimation_;
    Ref<CollectorSockRenderer> renderer_;
    ComplexElementType type_ = ComplexElementType::Null;  // the size that the animation has
    Vec3 position_;                                       // of the sock's own cell
};
