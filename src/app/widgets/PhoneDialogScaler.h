#pragma once

#include "engine/scene/Component.h"

// Dialogs are a fifth larger on phones, where everything is smaller than on a tablet.
class PhoneDialogScaler : public Component {
protected:
    void OnStart() override;
};
