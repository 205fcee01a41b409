#pragma once

#include <functional>
#include <vector>

#include "board/turn/IAsyncCommand.h"
#include "board/turn/LocContext.h"
#include "foundation/types/Point.h"

// A new parasite takes a cell, at the moment that its creation effect names.
class CreateParasiteElementCommand : public LocContext, public IAsyncCommand {
public:
    static constexpr const char* DB_EVENT_NAME = "Add_stroke";

    CreateParasiteElementCommand(Point parasitePoint, std::function<void()> endCallback)
        : parasitePoint_(parasitePoint), endCallback_(std::move(endCallback)) {}

    bool IsCompleted() const override { return isCompleted_; }
    Routine Execute() override;

private:
    void TakeCell();

    Point parasitePoint_;
    std::function<void()> endCallback_;
    bool isCompleted_ = false;
    bool taken_ = false;
};

// Several at once; goes on when the first of them stands.
class CreateFewParasitesCommand : public LocContext, public ICommand {
public:
    CreateFewParasitesCommand(std::vector<Point> parasitePoints, std::function<void()> onEndAction)
        : parasitePoints_(std::move(parasitePoints)), onEndAction_(std::move(onEndAction)) {}

    Routine Execute() override;

private:
    std::vector<Point> parasitePoints_;
    std::function<void()> onEndAction_;
};
