/*
 * Keeps a list of saved boards and an index into it; stepping through them also moves the count of
 * cycles by one.
 */
#include "board/grid/UndoRedo.h"

#include "board/model/LocModel.h"
#include "board/model/LocProgress.h"
#include "data/AppConfig.h"
#include "engine/input/Input.h"
#include "engine/ui/InputField.h"
#include "rules/level/Location.h"

void UndoRedo::OnCycleEnd() {
    history_.push_back(HistoryExtentions::Save(Loc()));
    i_ = history_.size() - 1;
}

void UndoRedo::Undo() {
    // The index is unsigned, so going below 0 would wrap around; the first saved board is the
    // furthest back.
    if (i_ > 0) Show(i_ - 1, -1);
}

void UndoRedo::Redo() {
    if (i_ + 1 < history_.size()) Show(i_ + 1, 1);
}

void UndoRedo::Show(size_t index, int cycles) {
    i_ = index;
    ActiveData<int>& count = Loc().model->progress->cycles;
    count.SetValue(count.Value() + cycles);
    HistoryExtentions::Read(Loc(), history_[i_]);
}

void UndoRedo::OnFrame() {
    // While a text field is active, Z and X are left to typing.
    if (!AppConfig::CHEATS_ENABLED || InputField::Current()) return;
    if (Input::WentDown(Key::Z)) Undo();
    if (Input::WentDown(Key::X)) Redo();
}
