#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Event.h"
#include "engine/ui/Control.h"

class Label;
class Template;

// Shows one of several texts; a tap opens the list of all. Its item template has a Button and a Label, and perhaps an
// object "Chosen" that marks the current one.
class Dropdown : public Control {
public:
    Dropdown() { give = 0; }

    Event<int> OnChange;
    Ref<Label> caption;
    Ref<SceneObject> list;   // seen while it is open
    Ref<SceneObject> items;  // inside the list
    std::shared_ptr<Template> item;

    const std::vector<std::string>& Options() const { return options_; }
    void SetOptions(std::vector<std::string> options);  // raises nothing
    int Value() const { return value_; }
    void SetValue(int value);   // raises OnChange when it differs
    void ShowValue(int value);  // raises nothing

    void Open();
    void Close();
    bool IsOpen() const { return static_cast<bool>(outside_); }

    unsigned ListensTo() const override { return Control::ListensTo() | Click; }
    void OnPointerClick(const PointerEvent& event) override;

protected:
    void OnWake() override;
    void OnDisable() override;

private:
    void Fill();

    std::vector<std::string> options_;
    int value_ = 0;
    Ref<SceneObject> outside_;  // catches the taps beside the open list
};
