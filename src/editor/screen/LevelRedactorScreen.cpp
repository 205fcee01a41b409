#include "editor/screen/LevelRedactorScreen.h"

#include "engine/scene/ComponentType.h"

COMPONENT(LevelRedactorScreen, BaseView);
