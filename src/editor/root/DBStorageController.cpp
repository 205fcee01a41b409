/*
 * Forwards each request of the hub browser to the one storage model. No state is kept here, so it
 * makes no difference which instance the calls go through.
 */
#include "editor/root/DBStorageController.h"

#include "editor/root/RedactorModels.h"

bool DBStorageController::IsPrivate() { return Models().dbStorage.IsPrivate(); }
void DBStorageController::SetIsPrivate(bool isPrivate) { Models().dbStorage.SetIsPrivate(isPrivate); }

void DBStorageController::Initialize() { Models().dbStorage.Initialize(); }
void DBStorageController::Refresh() { Models().dbStorage.Refresh(); }

void DBStorageController::ChangeCurrentHub(const std::string& name, int levelPackNum) {
    Models().dbStorage.ChangeCurrentHub(name, levelPackNum);
}

void DBStorageController::SaveAll() { Models().dbStorage.SaveAll(); }
