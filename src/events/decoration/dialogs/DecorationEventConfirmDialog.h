#pragma once

#include "views/dialogs/ConfirmDialog.h"

// A question of the event.
class DecorationEventConfirmDialog : public ConfirmDialog {};
