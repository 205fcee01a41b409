#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Pointer.h"

class BaseDialog;

// What lies around a dialog and closes it when it is tapped.
class DialogOverlay : public Component, public PointerListener {
public:
    void SetActive(bool active) { active_ = active; }

    unsigned ListensTo() const override { return Click; }
    void OnPointerClick(const PointerEvent& event) override;

protected:
    void OnWake() override;

private:
    Ref<BaseDialog> dialog_;
    bool active_ = true;
};
