#pragma once

#include <optional>
#include <string>
#include <utility>

#include "engine/ui/Label.h"
#include "foundation/localisation/Language.h"
#include "views/binding/Listeners.h"

// Shows a value in a text such as "x {0}", at once, and follows it while the view is shown.
template <class T>
class ActiveText : public DataListener<T> {
public:
    ActiveText(ActiveData<T>& data, Label& text, std::string format)
        : DataListener<T>(data, [this](const T&) { OnDataUpdate(); }),
          data_(data),
          text_(text),
          format_(std::move(format)) {
        OnDataUpdate();
    }

private:
    void OnDataUpdate() {
        if (text_) text_->text = Language::Fill(format_, {data_.Value()});
    }

    ActiveData<T>& data_;
    Ref<Label> text_;
    std::string format_;
};

// Shows a number that doesn't change any more. 0 leaves the text as it is. Nothing uses it yet.
class IntToText : public BaseViewController {
public:
    IntToText(std::optional<int> data, Label& field, const std::string& format) {
        if (data.value_or(0) != 0) field.text = Language::Fill(format, {*data});
    }
};
