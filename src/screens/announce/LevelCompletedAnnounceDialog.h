/*
 * An announcement with a text animation that stays a little longer than the base's one second.
 */
#pragma once

#include <memory>

#include "screens/announce/BaseAnnounceDialog.h"

class LocationData;
class TMPTextAnimation;

// All goals are met.
class LevelCompletedAnnounceDialog : public BaseAnnounceDialog<std::shared_ptr<LocationData>> {
public:
    Ref<TMPTextAnimation> anim;

    float ShowTime() const override { return 1.4f; }
    void Close() override;

protected:
    void OnShowBegin() override;
    void OnShowEnd() override;
};
