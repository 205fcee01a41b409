#pragma once

#include <memory>
#include <string>

#include "editor/root/BaseRedactorController.h"

class DBHubData;
class DBLevelData;
class ILevelData;

// What designers do with one level.
class DBLevelsController : public BaseRedactorController {
public:
    using Level = std::shared_ptr<ILevelData>;

    // The number of the level that was edited last. The next new one gets it, too, unless the game needs another.
    static int LastLevelNum();
    static void SetLastLevelNum(int levelNum);

    static void Create(DBHubData& hub);      // and opens it, once it is stored
    static void Delete(const Level& level);  // asks before
    static void Edit(const Level& level);
    static void Play(const Level& level);  // as it is now, stored or not, unless the checks find faults
    static std::string SavedText(const DBLevelData& level);  // what to say of one that has just been stored
};
