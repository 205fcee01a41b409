#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "board/config/RecordEvent.h"
#include "foundation/types/ElementType.h"

enum class GoalsType {
    Combinations = 0,
    RemoveBlockers = 1,
    CatchDropdownElements = 2,
    CollectItems = 3,
    RemoveJelly = 4,
    SpreadJelly = 5,
    TriggerElements = 6,
};

enum class CompletionType { TurnBased = 0, Timed = 1 };

// What to remove or collect, and how many of it.
class RemoveTaskConfigData {
public:
    ElementType element = ElementType::Simple;
    ElementType additionalElement = ElementType::Empty;  // the other one of a combination
    uint8_t color = 0;                                   // of simple pieces
    int count = 1;
    bool isStatic = false;     // as many as the board begins with
    bool isSpawnable = false;  // and as many as come in later

    RecordEvent ChangeEvent;

    void SetElement(ElementType type);
    void SetAdditionalElement(ElementType type);
    void SetColor(uint8_t newColor);
    void SetCount(int newCount);
    bool HasAdditional() const { return additionalElement != ElementType::Empty; }

    bool operator==(const RemoveTaskConfigData& other) const;  // the same thing to remove, however many

    static void Fields(auto& field, auto& task) {
        field("E", task.element);
        field("AE", task.additionalElement);
        field("C", task.color);
        field("CNT", task.count);
        field("IST", task.isStatic);
        field("ISP", task.isSpawnable);
    }
};

// When a level is won, and how long it may take.
class GoalsConfigData {
public:
    GoalsType type = GoalsType::Combinations;
    CompletionType completion = CompletionType::TurnBased;
    int moves = 30;
    std::vector<std::shared_ptr<RemoveTaskConfigData>> tasks;

    RecordEvent ChangeEvent;
    RecordEvent ChangeTaskEvent;

    void SetMoves(int value);  // at least one
    void SetCompletionType(CompletionType newType);
    void SetGoalType(GoalsType newType);  // without tasks
    void RemoveTask(const std::shared_ptr<RemoveTaskConfigData>& data);
    // In place of the task on the same element and colour, or behind all others.
    void UpdateTask(std::shared_ptr<RemoveTaskConfigData> data);

    static void Fields(auto& field, auto& goals) {
        field("T", goals.type);
        field("CM", goals.completion);
        field("MS", goals.moves);
        field("TS", goals.tasks);
    }
};
