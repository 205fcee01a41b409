#pragma once

#include "Legend.h"
#include "Output.h"

// Levels/levels.xml, which the game plays, from one file for each level: levels/007-seals.txt is level 7. A file
// has settings, and maps that are drawn over one another, the upper row first:
//
//     colours heart leaf star gem
//     moves 20
//     goal 12 heart                    so many pieces of a colour, or of a kind: goal 3 AreaBomb
//     goal all IceWallBlocker          as many as the board begins with; `every` counts those that fall in, too
//     falls DropDown total 3 field 1 every 6 12
//                                      what comes from above among the simple pieces: so many in all, so many at once,
//                                      with so many others between two of them
//     gifts FlyBomb 1 RowBomb 2        what is in each surprise box
//     chances FlyBomb 3 ColorBomb 1    what each ? of the board becomes, and how often for one of the others
//     chances at 4 0 FlyBomb 1         the same for the one there, by column and row from 0, from the upper left;
//                                      gifts can be given so, too
//     stars 9000 2.5                   points for the first star, and how many times as many for the third
//     hard                             players are warned
//     difficulty 4                     for designers alone
//     variant 1                        only for that group of players
//     gravity left                     where pieces fall, unless the map `gravity` says something else
//
//     board
//     . o o o .
//     o o I2 o o
//
// levels/world1 and levels/world2 have the levels of live events, from 1 on, in the same form.
//
// levels/legend.txt tells the maps and their symbols. Behind a symbol may stand hit points and where the piece looks:
// J3> or C^. In every map . is nothing, and on the board that is a hole.
void MakeLevels(const fs::path& sources, Output& output);

inline constexpr int kIdsOfWorld = 10000;  // the id of a level is its number and so many for each world before its own

// One of these files, as level files hold it. Without a legend the one beside it holds, or the one a folder further up.
std::string ReadLevelText(const fs::path& file, fs::path legend = {});
std::string ReadLevelText(const std::string& drawing, const std::string& name, const Legend& legend);
