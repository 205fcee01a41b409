/*
 * Registers the test views as components; NoteDialog alone names a part that it needs, its button.
 */
#include "views/Views.h"

#include "engine/scene/ComponentType.h"

COMPONENT(TownScreen, BaseScreen);
COMPONENT(HarborScreen, BaseScreen);
COMPONENT(LevelRedactorScreen, BaseScreen);
COMPONENT(CoveringScreen, BaseScreen);
COMPONENT(CounterPanel, BasePermanentView);
COMPONENT(MovingDialog, BaseDialog);
COMPONENT(NoteDialog, BaseDialog).Needs("button", &NoteDialog::button);
