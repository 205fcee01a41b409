/*
 * Fills a console row from a message and redraws it when the message's count changes. UpdateData
 * must come before ShowAdditionalContent, which reads the message it stored. A press on the button
 * only raises OnMore with the row itself; ConsoleTab decides whether to open it and keeps the
 * height that is returned.
 */
#include "debug/console/LogItem.h"

#include <fmt/format.h>

#include <utility>

#include "debug/panel/DebugColors.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/utils/Culture.h"
#include "foundation/utils/DateText.h"

COMPONENT(LogItem, TableItem)
    .Needs("messageText", &LogItem::messageText)
    .Needs("traceText", &LogItem::traceText)
    .Needs("countText", &LogItem::countText)
    .Needs("icon", &LogItem::icon)
    .Needs("moreButton", &LogItem::moreButton)
    .Needs("additionalContent", &LogItem::additionalContent);

namespace {

std::string Prefix(LogKind type) {
    switch (type) {
        case LogKind::Error:
            return "[Error] ";
        case LogKind::Assert:
            return "[Assert] ";
        case LogKind::Exception:
            return "[Exception] ";
        default:
            return "";
    }
}

}  // namespace

void LogItem::OnWake() {
    moreButton->OnClick.Add(this, [this] { OnMore(*this); });
}

void LogItem::UpdateData(std::shared_ptr<LogData> data, bool showCount) {
    data_ = std::move(data);
    countText->Object().SetActive(showCount);
    // Rows are reused, so this one first stops listening to the message it showed before.
    counting_.End();
    counting_ = data_->ChangeCountEvent.Add(this, [this] { UpdateView(); });
    UpdateView();
}

void LogItem::UpdateView() {
    // Only the first line: an exception "a\nb" shows as "[Exception] a". Without a line break find
    // gives npos, and substr takes the whole message.
    messageText->text = Prefix(data_->Type()) + data_->Message().substr(0, data_->Message().find('\n'));
    messageText->color = icon->color = DebugColors::GetColor(data_->Type());
    countText->text = std::to_string(data_->Count());
}

float LogItem::ShowAdditionalContent(bool show) {
    additionalContent->SetActive(show);
    if (!show) return 0;
    // The row cuts long messages, and leaves out what errors begin with.
    std::string name = data_->Name() == data_->Message() || data_->Name().empty() ? "" : data_->Name() + ": ";
    // An error split into "Load" and "disk full" is put together again here.
    traceText->text = fmt::format("{}{}\n{}[{}]", name, data_->Message(), data_->StackTrace(),
                                  *FormatDate(data_->Time(), "dd.MM.yyyy HH:mm:ss", Culture::kInvariant));
    Transform& place = additionalContent->transform;
    // The height is measured from the text just set, so the text has to come first.
    place.SetSize({place.Size().x, traceText->PreferredHeight() + 16});
    return place.Size().y;
}
