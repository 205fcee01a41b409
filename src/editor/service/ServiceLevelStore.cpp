/*
 * Turns saving, deleting and loading a level into commands to the service and passes their outcome
 * to the caller's answer; the level must be owned by a shared_ptr, since the command shares it.
 */
#include "editor/service/ServiceLevelStore.h"

#include <utility>

#include "board/config/DBLevelData.h"
#include "editor/dialogs/ConfirmRedactorPasswordDialog.h"
#include "editor/service/LevelQueries.h"
#include "editor/store/DBStorageData.h"
#include "views/UIManager.h"

bool ServiceLevelStore::IsPrivate() const { return storage_.IsPrivate(); }

void ServiceLevelStore::ConfirmPassword(std::function<void()> confirmed) {
    UIManager::OpenDialog<ConfirmRedactorPasswordDialog>()->ConfirmEvent.Add(nullptr, std::move(confirmed));
}

void ServiceLevelStore::Save(DBLevelData& level, std::function<void(std::optional<int>)> answer) {
    auto command = std::make_shared<SaveLevelToDB>(level.shared_from_this());
    // Holds the command by reference: it owns the event, so a shared_ptr to it in here would keep
    // it alive for ever.
    command->CompleteEvent.Add(nullptr, [&save = *command, answer = std::move(answer)](bool isSuccess) {
        answer(isSuccess ? std::optional(save.DbId()) : std::nullopt);
    });
    command->Execute();
}

void ServiceLevelStore::Delete(DBLevelData& level, std::function<void(bool)> answer) {
    // There is nothing to ask the service, so the answer runs before this returns.
    if (level.LevelID() == -1) return answer(true);
    auto command = std::make_shared<DeleteLevelFromDB>(level.shared_from_this());
    command->CompleteEvent.Add(nullptr, std::move(answer));
    command->Execute();
}

void ServiceLevelStore::Load(DBLevelData& level, std::function<void()> answer) {
    if (level.LevelID() == -1) return answer();
    auto command = std::make_shared<LoadLevelFromDB>(level.shared_from_this());
    // The answer also comes after a failure, and isn't told of it.
    command->CompleteEvent.Add(nullptr, [answer = std::move(answer)](bool) { answer(); });
    command->Execute();
}
