#pragma once

#include <memory>

#include "rules/turn/ChainCommand.h"

struct CompleteLevelData;

// What is shown of a finished level, beside the queue: by now that may have stopped.
class ShowLevelCompleteCommand : public ChainAsyncCommand {
public:
    static void Show(const std::shared_ptr<CompleteLevelData>& result);  // of the running level
};

// The result of a won level, or the offer to play a lost one again.
class ShowLevelCompleteDialogCommand : public LocContext, public ICommand {
public:
    explicit ShowLevelCompleteDialogCommand(std::shared_ptr<CompleteLevelData> completeData)
        : completeData_(std::move(completeData)) {}
    Routine Execute() override;

private:
    void OfferRetry() const;
    static void GoToLevelMap(const CompleteLevelData& completeData);  // or back to the editor

    std::shared_ptr<CompleteLevelData> completeData_;
};
