/*
 * Selects the whole text in the frame in which typing begins, found by comparing with the state of
 * the previous frame.
 */
#include "editor/widgets/SelectsAll.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/InputField.h"

COMPONENT(SelectsAll, Component);

void SelectsAll::OnFrame() {
    auto& input = *Get<InputField>();
    bool began = input.Typing() && !isTyping_;
    isTyping_ = input.Typing();
    if (began) input.SelectText(0, static_cast<int>(input.Text().size()));
}
