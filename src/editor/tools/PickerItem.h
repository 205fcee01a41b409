#pragma once

#include <functional>
#include <utility>

#include "app/widgets/ButtonIndicator.h"
#include "editor/painting/ElementTool.h"

class Image;

// Something that a picker panel offers, lit while the selected tool paints so.
class BasePickerItem : public ButtonIndicator {
public:
    Ref<Image> itemImage;  // of what it would paint

    void UpdateTool(const ElementTool* tool);  // with the selected one, none for one that places no piece

protected:
    void OnWake() override;
    virtual void OnClick() = 0;
    // What the selected tool would be with this value.
    virtual ElementTool CorrectToolForItem(const ElementTool& tool) const = 0;
    virtual bool CheckToolIsEnabled(const ElementTool* tool) const = 0;  // whether its piece can have this value
    virtual bool IsOf(const ElementTool& tool) const = 0;                // whether it has

private:
    void Show(const ElementTool& tool) const;
};

template <class T>
class PickerItem : public BasePickerItem {
public:
    T pickerValue{};

    void SetClickAction(std::function<void(const T&)> action) { onClickAction_ = std::move(action); }

protected:
    void OnClick() override {
        if (onClickAction_) onClickAction_(pickerValue);
    }

private:
    std::function<void(const T&)> onClickAction_;
};
