#pragma once

#include "engine/scene/Component.h"

// Dialogs are a fifth larger on phones, where everything is smaller than on a tablet. No template has it yet: dialogs
// have UprightPlaces.
class PhoneDialogScaler : public Component {
protected:
    void OnStart() override;
};
