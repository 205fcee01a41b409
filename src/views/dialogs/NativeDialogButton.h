#pragma once

#include <functional>
#include <memory>
#include <string>

#include "views/BaseViewItem.h"

class BaseDialog;
class Button;
class Template;
class TextTranslator;

struct NativeDialogButtonData {
    std::string caption;
    std::function<void()> action;  // may be missing
    bool dialogAutoClose = false;  // after the action
};

// A button of a dialog that looks like one of the system.
class NativeDialogButton : public DataContextItem<NativeDialogButtonData> {
public:
    Ref<Button> button;
    Ref<TextTranslator> translator;

    static void Create(const Template& from, SceneObject& container, BaseDialog& dialog,
                       const NativeDialogButtonData& data, bool useTranslation);
};

// Shows a text as it stands, or the translation of a key.
void ShowText(TextTranslator& place, const std::string& text, bool isKey);
