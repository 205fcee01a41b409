#pragma once

#include <string>

#include "editor/root/BaseRedactorController.h"
#include "editor/root/DBLevelsController.h"

// What the hub browser does with the levels that are stored.
class DBStorageController : public BaseRedactorController {
public:
    DBLevelsController levels;

    static bool IsPrivate();
    static void SetIsPrivate(bool isPrivate);
    static void Initialize();
    static void Refresh();
    static void ChangeCurrentHub(const std::string& name, int levelPackNum);
    static void SaveAll();
};
