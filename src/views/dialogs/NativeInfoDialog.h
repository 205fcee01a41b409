#pragma once

#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "views/BaseDialog.h"
#include "views/dialogs/NativeDialogButton.h"

class DialogOverlay;
class TextTranslator;

struct NativeInfoDialogData {
    std::string title;
    std::string description;
    bool isUseBackButton = false;  // the back key, or a tap beside the dialog, closes it
    bool useTranslation = false;   // title, description and captions are keys
    std::vector<NativeDialogButtonData> buttons;

    void AddButton(std::string caption, std::function<void()> action, bool dialogAutoClose) {
        buttons.push_back({std::move(caption), std::move(action), dialogAutoClose});
    }
};

// Looks like one of the system, over all others; what it says and its buttons are given.
class NativeInfoDialog : public DataContextDialog<NativeInfoDialogData> {
public:
    static constexpr int SORTING_ORDER = 32001;

    Ref<DialogOverlay> overlayComponent;
    std::shared_ptr<Template> buttonPrefab;
    Ref<SceneObject> buttonsContainer;
    Ref<TextTranslator> titleText;
    Ref<TextTranslator> description;

protected:
    void OnShowBegin() override;
    void OnInitialize() override;
    void OnBackButton() override;
};
