/*
 * Collects score messages and shows them page by page, counted back from the newest. The static
 * functions work on the instance that OnWake stored and do nothing without one. Messages are
 * gathered even while the list is hidden, and Show works out the visible range afresh each time.
 */
#include "debug/ScoreLogger.h"

#include <fmt/ranges.h>

#include <algorithm>

#include "board/model/Score.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

COMPONENT(ScoreLogger, Component)
    .Needs("text", &ScoreLogger::text)
    .Needs("prevButton", &ScoreLogger::prevButton)
    .Needs("nextButton", &ScoreLogger::nextButton)
    .Field("messagesOnPage", &ScoreLogger::messagesOnPage);

Ref<ScoreLogger> ScoreLogger::instance_;

void ScoreLogger::OnWake() {
    instance_ = this;
    // Page numbers grow towards older lines, so the previous button adds one.
    prevButton->OnClick.Add(this, [this] { Turn(1); });
    nextButton->OnClick.Add(this, [this] { Turn(-1); });
    score_ += Score::LogEvent.Add(this, &AddMessage);
    Hide();
}

void ScoreLogger::SetVisibility(bool visible) {
    if (!instance_) return;
    instance_->isVisible_ = visible;
    instance_->page_ = 1;
    if (visible)
        instance_->Show();
    else
        instance_->Hide();
}

void ScoreLogger::AddMessage(const std::string& message) {
    if (!instance_) return;
    instance_->messages_.push_back(message);
    if (instance_->isVisible_) instance_->Show();
}

void ScoreLogger::Clear() {
    if (!instance_) return;
    instance_->messages_.clear();
    instance_->page_ = 1;
    // The wish to be visible isn't touched, so AddMessage can bring the list back.
    instance_->Hide();
}

void ScoreLogger::Turn(int pages) {
    page_ += pages;
    Show();
}

void ScoreLogger::Show() {
    Object().SetActive(true);
    auto count = static_cast<int>(messages_.size());
    // With 25 messages and 10 to a page, page 1 covers indexes 15 to 24, page 2 covers 5 to 14,
    // and page 3 the remaining 0 to 4.
    int end = count - messagesOnPage * (page_ - 1);
    int begin = std::max(end - messagesOnPage, 0);
    text->text =
        fmt::format("{}", fmt::join(messages_.begin() + begin, messages_.begin() + std::max(end, begin), "\n"));
    // On that third page begin is 0, so there is nothing older to turn to.
    prevButton->Object().SetActive(begin > 0);
    nextButton->Object().SetActive(page_ > 1);
}

void ScoreLogger::Hide() {
    Object().SetActive(false);
    text->text.clear();
}
