/*
 * Lists the messages that pass the constraints, with row objects only for the stretch in view.
 * Generate builds shown_ from the log and Add appends to it; each late frame ShowRows turns the
 * scroll position into row numbers, returns the rows that left and makes those that came. Top and
 * RowAt translate between a row's number and its distance from the top, counting the extra height
 * in opened_. Numbers are places in shown_, so Generate starts opened_ and visible_ afresh.
 */
#include "debug/console/ConsoleTab.h"

#include <algorithm>
#include <exception>

#include "debug/DebugTools.h"
#include "debug/panel/DebugColors.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"

COMPONENT(ConsoleTab, BaseCreatorTab)
    .Needs("constraintsPanel", &ConsoleTab::constraintsPanel)
    .Needs("recordButton", &ConsoleTab::recordButton)
    .Needs("clearButton", &ConsoleTab::clearButton)
    .Needs("rows", &ConsoleTab::rows)
    .Field("rowHeight", &ConsoleTab::rowHeight);

void ConsoleTab::OnWake() {
    DebugTools::Model()->isActiveLogger = true;
    recordButton->SetIsActive(true);
    recordButton->Button().OnClick.Add(this, [this] { OnRecordClick(); });
    clearButton->OnClick.Add(this, [] { DebugTools::Model()->logList.Clear(); });
    constraintsPanel->ChangeConstractionEvent.Add(this, [this] { Generate(); });
}

void ConsoleTab::OnEnable() {
    BaseCreatorTab::OnEnable();
    // The base has just called Generate, which took in whatever was logged while the tab was off;
    // from here on messages come one at a time.
    LogList& log = DebugTools::Model()->logList;
    whileOn_ += log.LogEvent.Add(this, [this](const auto& data) { Add(data); });
    whileOn_ += log.ClearEvent.Add(this, [this] { Generate(); });
}

void ConsoleTab::OnDisable() {
    whileOn_.End();
    visible_.clear();
    BaseCreatorTab::OnDisable();
}

void ConsoleTab::OnRecordClick() {
    recordButton->SetIsActive(!recordButton->IsActive());
    DebugTools::Model()->isActiveLogger = recordButton->IsActive();
}

void ConsoleTab::Generate() {
    Clear();
    constraintsPanel->UpdateCount();
    constraintsFilter_.constraint = constraintsPanel->GetConstraint();
    for (const auto& data : DebugTools::Model()->logList.GetList(constraintsFilter_.constraint.collapseActive))
        if (Shows(*data)) shown_.push_back(data);
    UpdateHeight();
    rows->SetPosition({0, 0});  // the newest are at the end
}

void ConsoleTab::Clear() {
    shown_.clear();
    opened_.clear();
    visible_.clear();
    items_.clear();
    itemsCreator->Clear();
}

bool ConsoleTab::Shows(const LogData& data) const {
    return data.Message().find(IGNORE_LOG_PREFIX) == std::string::npos && constraintsFilter_.IsVisible(data);
}

void ConsoleTab::Add(const std::shared_ptr<LogData>& data) {
    constraintsPanel->UpdateCount();
    if (!constraintsFilter_.NeedAdd(*data) || !Shows(*data)) return;
    // Measured before the new message makes the content higher. The list follows new messages only
    // from its end, or while all of it fits in the view, so a reader who scrolled up isn't sent
    // down.
    bool isAtEnd = rows->Position().y <= 0 || Top(shown_.size()) <= rows->Place().Size().y;
    shown_.push_back(data);
    UpdateHeight();
    if (isAtEnd) rows->SetPosition({0, 0});
}

float ConsoleTab::Top(size_t number) const {
    float top = rowHeight * static_cast<float>(number);
    for (auto [opened, height] : opened_)
        if (opened < number) top += height;
    return top;
}

// Relies on opened_ being in ascending order: each opened row that is passed takes its extra
// height off the distance. With rowHeight 56 and row 2 opened by 100, a distance of 300 is past
// that row's end at 268, becomes 200 and gives row 3. The result may lie beyond the last row,
// which ShowRows limits.
size_t ConsoleTab::RowAt(float distance) const {
    for (auto [opened, height] : opened_) {
        float top = rowHeight * static_cast<float>(opened);
        if (distance < top) break;
        if (distance < top + rowHeight + height) return opened;
        distance -= height;
    }
    return static_cast<size_t>(std::max(distance, 0.f) / rowHeight);
}

void ConsoleTab::UpdateHeight() {
    Transform& content = rows->content->transform;
    content.SetSize({content.Size().x, Top(shown_.size())});
}

void ConsoleTab::ShowRows() {
    float above = rows->content->transform.AnchoredPosition().y;
    size_t first = RowAt(above);
    size_t end = std::min(RowAt(above + rows->Place().Size().y) + 1, shown_.size());
    std::erase_if(visible_, [&](const auto& one) {
        bool isOut = one.first < first || one.first >= end;
        if (isOut) itemsCreator->Return(*one.second);
        return isOut;
    });
    for (size_t i = first; i < end; ++i) {
        Ref<LogItem>& row = visible_[i];
        if (!row) row = MakeRow(i);
        // Set on every frame, as a row opened or closed above moves those below it.
        if (row) row->Place().SetAnchoredPosition({0, -Top(i)});
    }
}

// What fails here must not be logged as a message that fails again.
LogItem* ConsoleTab::MakeRow(size_t number) {
    LogItem& row = itemsCreator->Create<LogItem>();
    try {
        row.SetColor(number % 2 == 0 ? DebugColors::EvenRowColor : DebugColors::OddRowColor);
        row.UpdateData(shown_[number], constraintsFilter_.constraint.collapseActive);
        row.ShowAdditionalContent(opened_.contains(number));
        // A reused row may still hold the handler from its last use.
        row.OnMore.Clear();
        row.OnMore.Add(this, [this](LogItem& pressed) { ChangeAdditionalContent(pressed); });
    } catch (const std::exception& error) {
        Log::Write(LogKind::Exception, std::string(IGNORE_LOG_PREFIX) + error.what());
    }
    // Returned even after a failure: the row then stays in visible_ and isn't made again on every
    // frame.
    return &row;
}

void ConsoleTab::ChangeAdditionalContent(LogItem& row) {
    auto found = std::ranges::find_if(visible_, [&](const auto& one) { return one.second == &row; });
    if (found == visible_.end()) return;
    size_t number = found->first;
    // erase tells how many entries it removed; none means that the row was closed and now opens.
    bool isOpen = opened_.erase(number) == 0;
    float height = row.ShowAdditionalContent(isOpen);
    if (isOpen) opened_[number] = height;
    UpdateHeight();
    if (isOpen) BringIntoView(number);
}

// As much of it as there is room for.
void ConsoleTab::BringIntoView(size_t number) {
    Transform& content = rows->content->transform;
    // In a view 400 high, row 10 at 560 with rowHeight 56, opened by 200, ends at 816, so the
    // content moves to at least 416. Top(number) is the limit, so a row higher than the view shows
    // its beginning.
    float above =
        std::min(std::max(content.AnchoredPosition().y, Top(number + 1) - rows->Place().Size().y), Top(number));
    rows->Stop();
    content.SetAnchoredPosition({content.AnchoredPosition().x, above});
}
