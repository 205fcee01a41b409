/*
 * Lets the player choose one of several options from a list that opens above the view. Open lays
 * an invisible button over the root canvas, raises it and the list, and fills the list with copies
 * of an item; Close takes all that away again. A chosen item goes through SetValue, which raises
 * OnChange, while waking, new options and the template's value go through ShowValue, which
 * doesn't.
 */
#include "engine/ui/Dropdown.h"

#include <algorithm>

#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"

namespace {

void RaiseAbove(SceneObject& object, const Canvas& root, int by) {
    auto& canvas = object.GetOrAdd<Canvas>();
    canvas.SetOwnSorting(true);
    canvas.SetLayer(root.Layer());
    canvas.SetOrder(root.Order() + by);
}

}  // namespace

void Dropdown::OnWake() {
    if (list) list->SetActive(false);
    ShowValue(value_);
}

void Dropdown::OnDisable() {
    Control::OnDisable();
    // The cover lies under the root canvas and not under this object, so it would stay behind and
    // catch touches.
    Close();
}

void Dropdown::SetOptions(std::vector<std::string> options) {
    // Items on show carry numbers that belong to the old options.
    Close();
    options_ = std::move(options);
    ShowValue(value_);
}

void Dropdown::SetValue(int value) {
    int before = value_;
    ShowValue(value);
    // Compared after the clamping: with 3 options, 9 becomes 2 and raises nothing if 2 was chosen
    // before.
    if (value_ != before) OnChange.Raise(value_);
}

void Dropdown::ShowValue(int value) {
    int last = options_.empty() ? value : static_cast<int>(options_.size()) - 1;  // the options may come later
    value_ = std::clamp(value, 0, std::max(0, last));
    if (caption) caption->text = options_.empty() ? "" : options_[static_cast<size_t>(value_)];
}

void Dropdown::OnPointerClick(const PointerEvent&) {
    if (!Usable()) return;
    if (IsOpen())
        Close();
    else
        Open();
}

void Dropdown::Open() {
    auto* canvas = Object().GetInParents<Canvas>(Search::All);
    if (IsOpen() || !list || !items || !item || !canvas) return;
    Canvas& root = canvas->Root();
    SceneObject& outside = SceneObject::Create("Outside", &root.Object());
    outside.transform.Stretch();
    outside.Add<Image>().color = Color::Clear();
    outside.Add<Button>().OnClick.Add(this, [this] { Close(); });
    outside_ = outside;
    list->SetActive(true);
    // Above whatever else the view has raised a little.
    RaiseAbove(outside, root, 1);
    // One above the cover, so that the items get their touches while those beside the list fall on
    // the cover and close it.
    RaiseAbove(*list, root, 2);
    Fill();
}

void Dropdown::Fill() {
    SceneObject* chosen = nullptr;
    for (size_t i = 0; i < options_.size(); ++i) {
        SceneObject& one = item->Copy(items.Get());
        int number = static_cast<int>(i);
        if (auto* text = one.GetInChildren<Label>(Search::All)) text->text = options_[i];
        if (SceneObject* mark = one.Find("Chosen")) mark->SetActive(number == value_);
        if (number == value_) chosen = &one;
        if (auto* button = one.GetInChildren<Button>(Search::All))
            button->OnClick.Add(this, [this, number] {
                // Closed first, so that handlers of OnChange find the list shut and may set new
                // options.
                Close();
                SetValue(number);
            });
    }
    // Done at once, so that the copies have their places before the view scrolls to the chosen
    // one.
    Layout::Update(*list);
    if (auto* scroll = list->GetInChildren<ScrollView>(); scroll && chosen) scroll->ScrollTo(*chosen);
}

void Dropdown::Close() {
    if (!IsOpen()) return;
    outside_->Destroy();
    outside_ = nullptr;
    // Takes every child of `items`, so the item that is copied must not lie in there itself.
    for (SceneObject* one : items->Children()) one->Destroy();
    list->SetActive(false);
}

COMPONENT(Dropdown, Control)
    .Needs("list", &Dropdown::list)
    .Needs("items", &Dropdown::items)
    .Needs("item", &Dropdown::item)
    .Field("caption", &Dropdown::caption)
    .Field("options", &Dropdown::SetOptions)
    .Field("value", &Dropdown::ShowValue);
