#pragma once

#include <map>
#include <string>

#include "assets/Legend.h"

class LevelConfigData;

// A level as designers draw it, see assets/Levels.h: what ReadLevelText reads. Lines of the drawing that it has so far
// stay as they are, comments included, where they say the same. Throws, in a sentence for the designer, when it can't
// be drawn.
std::string DrawLevel(const LevelConfigData& level, const std::string& drawing, const Legend& legend);

// What a level is, by what it is about: "the goals", "the cell in column 3, row 0". Levels with the same facts are
// played alike.
std::map<std::string, std::string> FactsOf(const LevelConfigData& level);
