/*
 * Changes the goals and their tasks and tells the listeners. Edits of single values fire
 * ChangeEvent, edits of the task list ChangeTaskEvent, and SetGoalType both, as it also empties
 * the list. Setters fire even when the value stays the same.
 */
#include "board/config/GoalsConfigData.h"

#include <algorithm>
#include <utility>

void RemoveTaskConfigData::SetElement(ElementType type) {
    // Resets the field that the new type doesn't use: operator== tells simple pieces apart by
    // colour and others by additionalElement.
    if (type == ElementType::Simple)
        additionalElement = ElementType::Empty;
    else
        color = 0;
    element = type;
    ChangeEvent();
}

void RemoveTaskConfigData::SetAdditionalElement(ElementType type) {
    additionalElement = type;
    ChangeEvent();
}

void RemoveTaskConfigData::SetColor(uint8_t newColor) {
    color = newColor;
    ChangeEvent();
}

void RemoveTaskConfigData::SetCount(int newCount) {
    count = newCount;
    ChangeEvent();
}

bool RemoveTaskConfigData::operator==(const RemoveTaskConfigData& other) const {
    if (element != other.element) return false;
    return element == ElementType::Simple ? color == other.color : additionalElement == other.additionalElement;
}

void GoalsConfigData::SetMoves(int value) {
    moves = std::max(value, 1);
    ChangeEvent();
}

void GoalsConfigData::SetCompletionType(CompletionType newType) {
    completion = newType;
    ChangeEvent();
}

void GoalsConfigData::SetGoalType(GoalsType newType) {
    type = newType;
    tasks.clear();
    ChangeEvent();
    ChangeTaskEvent();
}

void GoalsConfigData::RemoveTask(const std::shared_ptr<RemoveTaskConfigData>& data) {
    // Compares pointers, so an equal task in another object stays.
    std::erase(tasks, data);
    ChangeTaskEvent();
}

void GoalsConfigData::UpdateTask(std::shared_ptr<RemoveTaskConfigData> data) {
    // Unlike operator==, this ignores additionalElement: a ColorBomb with a RowBomb gives way to a
    // ColorBomb with a FlyBomb if the colours match. Entries are dereferenced, so none may be
    // null.
    auto same = std::ranges::find_if(
        tasks, [&](const auto& task) { return task->element == data->element && task->color == data->color; });
    if (same == tasks.end())
        tasks.push_back(std::move(data));
    else
        *same = std::move(data);
    ChangeTaskEvent();
}
