/*
 * Lets a button choose among four click sounds, and listens to it only while the component is
 * enabled.
 */
#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

enum class ClickSoundType { Click, PurchaseReal, PurchaseDiamonds, Upgrade };

// What its button sounds like.
class ClickSound : public Component {
public:
    ClickSoundType soundType = ClickSoundType::Click;

protected:
    void OnEnable() override;
    void OnDisable() override { clicks_.End(); }

private:
    void Play() const;

    // Must end with OnDisable, because the handler holds a bare pointer to this component.
    Subscriptions clicks_;
};
