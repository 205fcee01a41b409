#pragma once

#include <memory>

#include "debug/console/LogData.h"
#include "debug/panel/TableItem.h"
#include "engine/scene/Event.h"

class Button;
class Image;
class Label;

// A message's row in the console. What lies below its first line shows on demand.
class LogItem : public TableItem {
public:
    Ref<Label> messageText;
    Ref<Label> traceText;
    Ref<Label> countText;
    Ref<Image> icon;
    Ref<Button> moreButton;
    Ref<SceneObject> additionalContent;

    const std::shared_ptr<LogData>& Data() const { return data_; }
    void UpdateData(std::shared_ptr<LogData> data, bool showCount);
    // How much higher the row is then.
    float ShowAdditionalContent(bool show);

    Event<LogItem&> OnMore;

protected:
    void OnWake() override;

private:
    void UpdateView();

    std::shared_ptr<LogData> data_;
    Subscription counting_;
};
