#pragma once

#include "debug/panel/TableItem.h"

class Label;

// Measures something, and tells it twice a second wherever a template has it.
class StatisticItem : public TableItem {
public:
    float updateInterval = 0.5f;
    Ref<Label> statisticText;

protected:
    void OnStart() override;
    void OnFrame() override;
    virtual void OnInterval() = 0;

    int frames_ = 0;
    float accum_ = 0;  // of the rates of all these frames

private:
    float timeleft_ = 0;
};

class FpsStatistic : public StatisticItem {
protected:
    void OnInterval() override;
};

class MemoryStatistic : public StatisticItem {
protected:
    void OnInterval() override;
};

class TexturesStatistic : public StatisticItem {
protected:
    void OnInterval() override;
};
