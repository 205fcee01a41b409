#pragma once

#include <memory>

#include "views/BaseScreen.h"

class ILevelData;

// One level, and what edits it.
class LevelRedactorScreen : public DataContextScreen<std::shared_ptr<ILevelData>> {};
