/*
 * Lets the designer grow or shrink the level by one column or row per click: ChangeSize writes the
 * new size to the level, then UpdateView shows what the level holds.
 */
#include "editor/screen/SizePanel.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

COMPONENT(SizePanel, Component)
    .Needs("sizeText", &SizePanel::sizeText)
    .Needs("xIncrement", &SizePanel::xIncrement)
    .Needs("xDecrement", &SizePanel::xDecrement)
    .Needs("yIncrement", &SizePanel::yIncrement)
    .Needs("yDecrement", &SizePanel::yDecrement);

void SizePanel::OnWake() {
    xIncrement->OnClick.Add(this, [this] { ChangeSize({1, 0}); });
    xDecrement->OnClick.Add(this, [this] { ChangeSize({-1, 0}); });
    yIncrement->OnClick.Add(this, [this] { ChangeSize({0, 1}); });
    yDecrement->OnClick.Add(this, [this] { ChangeSize({0, -1}); });
}

void SizePanel::ChangeSize(Point step) {
    // The limits hold even if a click comes at the edge: 10 columns plus 1 make 11, which is
    // clamped back to 10.
    const Point size = LevelData().GetSize() + step;
    LevelData().SetSize(std::clamp(size.x, MIN_SIZE, MAX_SIZE), std::clamp(size.y, MIN_SIZE, MAX_SIZE));
    UpdateView();
}

void SizePanel::UpdateView() const {
    const Point size = LevelData().GetSize();
    sizeText->text = fmt::format("{}/{}", size.x, size.y);
    // At a limit, the button that would pass it is disabled.
    xIncrement->interactable = size.x < MAX_SIZE;
    xDecrement->interactable = size.x > MIN_SIZE;
    yIncrement->interactable = size.y < MAX_SIZE;
    yDecrement->interactable = size.y > MIN_SIZE;
}
