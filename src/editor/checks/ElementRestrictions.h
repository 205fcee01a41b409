#pragma once

#include "editor/checks/BaseRestriction.h"

// A form can be filled: its colour comes in, or something of its colour stands on the board.
class FormElementRestriction : public BaseRestriction {
public:
    std::vector<std::string> GetRestrictions(const LevelConfigData& level) override;
};

// A random piece can become something.
class RandomElementRestriction : public BaseRestriction {
public:
    std::vector<std::string> GetRestrictions(const LevelConfigData& level) override;
};

// A level that is about jelly has some.
class JellyGoalRestriction : public BaseRestriction {
public:
    std::vector<std::string> GetRestrictions(const LevelConfigData& level) override;
};

// Where baskets wait, something drops into them.
class DropDownElementRestriction : public BaseRestriction {
public:
    std::vector<std::string> GetRestrictions(const LevelConfigData& level) override;
};

// Coloured pieces have a colour of the level. Designers may break this one: it isn't among those that are asked for.
class ColoredElementRestriction : public BaseRestriction {
public:
    std::vector<std::string> GetRestrictions(const LevelConfigData& level) override;
};

// Cannons have shots, and in one line no two face each other, or away from each other.
class StaticSpinShooterRestriction : public BaseRestriction {
public:
    std::vector<std::string> GetRestrictions(const LevelConfigData& level) override;
    std::vector<Point> GetFaultyCells(const LevelConfigData& level) override;
};

// The board comes to rest: not everything that comes in matches at once, or is collected at once.
class EndlessFallRestriction : public BaseRestriction {
public:
    std::vector<std::string> GetRestrictions(const LevelConfigData& level) override;
};
