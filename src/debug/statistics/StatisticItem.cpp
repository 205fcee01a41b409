/*
 * Shows frame rate, memory use and texture count in rows that refresh at an interval. The base
 * class counts the time down in OnFrame, sums up the frame rates and calls OnInterval of the
 * subclass, then clears the sums for the next interval. OnInterval also runs once at the start,
 * before a frame has been counted.
 */
#include "debug/statistics/StatisticItem.h"

#include <fmt/format.h>

#include "debug/panel/DebugColors.h"
#include "engine/base/Heap.h"
#include "engine/draw/Texture.h"
#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"

COMPONENT(StatisticItem, TableItem)
    .Field("updateInterval", &StatisticItem::updateInterval)
    .Needs("statisticText", &StatisticItem::statisticText);
COMPONENT(FpsStatistic, StatisticItem);
COMPONENT(MemoryStatistic, StatisticItem);
COMPONENT(TexturesStatistic, StatisticItem);

namespace {

constexpr float kLowRate = 20;
constexpr float kGoodRate = 40;

// A rate of 19.9 gets the error color, 20 the warning color and 40 the good one.
const Color& ColorOf(float fps) {
    return fps < kLowRate    ? DebugColors::ErrorColor
           : fps < kGoodRate ? DebugColors::WarningColor
                             : DebugColors::GoodColor;
}

double Megabytes(size_t bytes) { return static_cast<double>(bytes) / (1 << 20); }

}  // namespace

void StatisticItem::OnStart() {
    timeleft_ = updateInterval;
    OnInterval();
}

void StatisticItem::OnFrame() {
    if (Clock::Delta() <= 0) return;  // nothing can be told of a game that stands still
    timeleft_ -= Clock::Delta();
    // Dividing the scale by the delta takes the time scale out of the rate: at scale 2, a delta of
    // 0.04 counts as 50 frames a second, not 25.
    accum_ += Clock::Scale() / Clock::Delta();
    ++frames_;
    if (timeleft_ > 0) return;
    // Must come before the sums are cleared, as FpsStatistic reads them.
    OnInterval();
    timeleft_ = updateInterval;
    accum_ = 0;
    frames_ = 0;
}

void FpsStatistic::OnInterval() {
    // The mean of the single rates: 20 and 60 give 40. The first call has no frames, so it must
    // not divide, and shows an empty text.
    float fps = frames_ > 0 ? accum_ / static_cast<float>(frames_) : 0;
    statisticText->text = frames_ > 0 ? fmt::format("{:.2f}", fps) : "";
    statisticText->color = ColorOf(fps);
}

void MemoryStatistic::OnInterval() {
    Heap::Use use = Heap::InUse();
    statisticText->text =
        fmt::format("Reserved [{:.2f} Mb]  Allocated [{:.2f} Mb]  Unused [{:.2f} Mb]", Megabytes(use.reserved),
                    Megabytes(use.allocated), Megabytes(use.reserved - use.allocated));
}

void TexturesStatistic::OnInterval() { statisticText->text = std::to_string(Texture::Count()); }
