#pragma once

#include "views/dialogs/ConfirmDialog.h"

// A question of the event. Nothing opens it yet: ConfirmDialogController asks there, too.
class DecorationEventConfirmDialog : public ConfirmDialog {};
