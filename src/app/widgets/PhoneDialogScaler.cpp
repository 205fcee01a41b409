/*
 * Multiplies the scale that the object already has, once at its start.
 */
#include "app/widgets/PhoneDialogScaler.h"

#include "data/SettingsData.h"
#include "engine/scene/ComponentType.h"

void PhoneDialogScaler::OnStart() {
    if (!SettingsData::IsPad()) Place().SetLocalScale(Place().LocalScale() * 1.2f);
}

COMPONENT(PhoneDialogScaler, Component);
