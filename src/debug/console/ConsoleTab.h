#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "debug/console/ConstraintsPanel.h"
#include "debug/console/LogItem.h"
#include "debug/panel/BaseDebugTab.h"

class Button;
class ScrollView;

// What was logged, one message below the other. There are rows only for those in view, however many there are.
class ConsoleTab : public BaseCreatorTab {
public:
    static constexpr const char* IGNORE_LOG_PREFIX = "!ignore_log!";  // marks what the console itself says

    Ref<ConstraintsPanel> constraintsPanel;
    Ref<InfoButton> recordButton;
    Ref<Button> clearButton;
    Ref<ScrollView> rows;
    float rowHeight = 56;

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnLateFrame() override { ShowRows(); }
    void Generate() override;

private:
    void OnRecordClick();
    void Add(const std::shared_ptr<LogData>& data);
    bool Shows(const LogData& data) const;
    void Clear();

    void ShowRows();
    LogItem* MakeRow(size_t number);
    void ChangeAdditionalContent(LogItem& row);
    void BringIntoView(size_t number);
    float Top(size_t number) const;  // how far below the first row it begins
    size_t RowAt(float distance) const;
    void UpdateHeight();

    ConstraintsFilter constraintsFilter_;
    std::vector<std::shared_ptr<LogData>> shown_;
    std::map<size_t, float> opened_;  // rows with their stack, and how much higher they are
    std::map<size_t, Ref<LogItem>> visible_;
    Subscriptions whileOn_;
};
