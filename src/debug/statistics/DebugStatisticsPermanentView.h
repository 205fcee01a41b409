#pragma once

#include "views/BasePermanentView.h"

// The statistics' rows over the running game.
class DebugStatisticsPermanentView : public BasePermanentView {};
