#pragma once

#include <memory>

#include "screens/announce/BaseAnnounceDialog.h"

class LocationData;
class TMPTextAnimation;

// All goals are met. It closes when its text has come and gone.
class LevelCompletedAnnounceDialog : public BaseAnnounceDialog<std::shared_ptr<LocationData>> {
public:
    Ref<TMPTextAnimation> anim;

    float ShowTime() const override { return 10; }
    void Close() override;

protected:
    void OnEnable() override;
    void OnDisable() override { text_.End(); }
    void OnShowBegin() override;
    void OnShowEnd() override;

private:
    Subscriptions text_;
};
