#pragma once

#include <string>

// What rankings call a player. Who has no name, or one in a script that our fonts lack, is called by the id.
std::string PlayerName(const std::string& name, const std::string& playerId);
