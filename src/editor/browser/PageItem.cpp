/*
 * Draws a page button, with its state told by the background color alone.
 */
#include "editor/browser/PageItem.h"

#include <string>

#include "engine/scene/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

COMPONENT(PageItem, Component)
    .Needs("pageNumText", &PageItem::pageNumText)
    .Needs("bg", &PageItem::bg)
    .Field("activeColor", &PageItem::activeColor)
    .Field("unactiveColor", &PageItem::unactiveColor);

void PageItem::Init(int pageNum) {
    pageNum_ = pageNum;
    pageNumText->text = std::to_string(pageNum);
    // Begins unlit; the container then lights the page its hub is on.
    SetActive(false);
}

void PageItem::SetActive(bool active) const { bg->color = active ? activeColor : unactiveColor; }
