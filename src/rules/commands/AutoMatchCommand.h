#pragma once

#include <optional>
#include <vector>

#include "board/turn/IAsyncCommand.h"
#include "board/turn/LocContext.h"
#include "foundation/types/ElementType.h"
#include "rules/match/MatchResult.h"

// Turns matches into what they do: the cells are hit, and their neighbours; figures make their bombs; then the pieces
// fall. What falls asks for the next one, until nothing matches any more.
class AutoMatchCommand : public LocContext, public IAsyncCommand {
public:
    // Without a list it looks for matches itself when it runs.
    explicit AutoMatchCommand(std::optional<std::vector<MatchResult>> matches = {});

    bool IsCompleted() const override { return isCompleted_; }
    Routine Execute() override;

private:
    void ConsumeFiltered();  // what special pieces claim for themselves
    void MatchList();
    static void PrepareRemoval(const MatchResult& match, Point p);
    static void Match(const MatchResult& result);
    static std::optional<Point> GetSpawnPoint(const MatchResult& match);
    static ElementType GetElementType(const MatchResult& match);

    std::optional<std::vector<MatchResult>> matchesList_;
    bool isCompleted_ = false;
};
