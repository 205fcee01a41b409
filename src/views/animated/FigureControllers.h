#pragma once

#include "engine/scene/Component.h"

class Animator;

// The figures that live in dialogs. Buttons and clips call what they are to do. No template has one yet.
class FigureController : public Component {
protected:
    void OnWake() override;
    void Set(const char* trigger) const;

private:
    Ref<Animator> animator_;
};

class CatAnimationController : public FigureController {
public:
    void SetDailyBonusIdle() { Set("DailyBonusIdle"); }
};

class DearAnimationController : public FigureController {
public:
    void SetLevelUpState() { Set("levelUpDialog"); }
    void SetTipsDialog();
    void SetRateUsDialog() { Set("rateUsDialog"); }
    void SetDearIn() { Set("dearIn"); }
    void SetDearOut() { Set("dearOut"); }
};

class ElfAnimationController : public FigureController {
public:
    void SetPrefail() { Set("Prefail"); }
};

class SantaAnimationController : public FigureController {
public:
    void SetSantaIn() { Set("santaIn"); }
    void SetSantaIdle();
    void SetSantaOut() { Set("santaOut"); }
};
