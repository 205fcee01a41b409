#pragma once

#include "Output.h"

// localization.xml, the table of all that players read, from one file for each part of the game. A key that stands
// twice and a text that lacks a language are errors.
void MakeTexts(const fs::path& sources, Output& output);
