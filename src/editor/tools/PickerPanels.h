#pragma once

#include <functional>
#include <vector>

#include "app/App.h"
#include "editor/root/LevelRedactor.h"
#include "editor/tools/PickerItems.h"
#include "engine/scene/SceneObject.h"

class NumField;

// Offers values for what the selected tool paints; all panels together make the tool. It shows itself for pieces that
// can have such values, and begins anew with its default for one that can't have the chosen one.
template <class T, class V>
class BasePickerPanel : public Component {
public:
    T GetPickerValue(ElementType type, T fallback) {
        if (!IsPanelActive(type) || !V::Fits(type, selectedPickerValue_)) selectedPickerValue_ = DefaultSelectedValue();
        return IsPanelActive(type) ? selectedPickerValue_ : fallback;
    }

protected:
    virtual T DefaultSelectedValue() const { return {}; }
    virtual bool IsPanelActive(ElementType type) const = 0;

    void OnWake() override {  // overrides call it
        selectedPickerValue_ = DefaultSelectedValue();
        for (V* item : Object().template GetAllInChildren<V>(Search::All)) {
            item->SetClickAction([this](const T& value) { ChangeValue(value); });
            items_.emplace_back(item);
        }
        App::Redactor()->models.tools.SelectEvent.Add(this, [this](const ElementTool* tool) { ChangeTool(tool); });
    }
    virtual void ChangeTool(const ElementTool* tool) {
        const bool isActive = IsPanelActive(tool ? tool->type : ElementType::Null);
        Object().SetActive(isActive);
        for (const Ref<V>& item : items_) item->UpdateTool(tool);
        if (!isActive) selectedPickerValue_ = DefaultSelectedValue();
    }
    void ChangeValue(const T& value) {
        selectedPickerValue_ = value;
        App::Redactor()->controllers.tools.OnChangeElementTool();
    }
    int ItemsCount() const { return static_cast<int>(items_.size()); }

private:
    std::vector<Ref<V>> items_;
    T selectedPickerValue_{};
};

class ColorPickerPanel : public BasePickerPanel<uint8_t, ColorPickerItem> {
public:
    static constexpr uint8_t kRandomColor = 255;

protected:
    void OnWake() override;
    bool IsPanelActive(ElementType type) const override;
};

// Until one is chosen, a piece has the hit points of its item. Where there may be more of them than there are items,
// the number is typed.
class CountPickerPanel : public BasePickerPanel<int, CountPickerItem> {
public:
    Ref<SceneObject> tiles;  // the items
    Ref<NumField> field;

protected:
    void OnWake() override;
    bool IsPanelActive(ElementType type) const override;
    void ChangeTool(const ElementTool* tool) override;

private:
    int most_ = 0;
    bool isShowing_ = false;
};

class DirectionPickerPanel : public BasePickerPanel<Directions, DirectionPickerItem> {
protected:
    void OnWake() override;
    bool IsPanelActive(ElementType type) const override;
};

class SizePickerPanel : public BasePickerPanel<ComplexElementType, SizePickerItem> {
protected:
    void OnWake() override;
    ComplexElementType DefaultSelectedValue() const override { return ComplexElementType::ComplexElement_1x1; }
    bool IsPanelActive(ElementType type) const override;
};

// Always there. With it a screen begins with simple pieces.
class ElementPickerPanel : public BasePickerPanel<ElementPickerData, ElementPickerItem> {
protected:
    void OnWake() override;
    void OnEnable() override;
    bool IsPanelActive(ElementType) const override { return true; }
};
