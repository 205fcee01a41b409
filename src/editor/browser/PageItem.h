/*
 * Declares a page button that takes pointer clicks itself and passes itself to its listeners,
 * which can then ask for its PageNum().
 */
#pragma once

#include "engine/base/Color.h"
#include "engine/scene/Component.h"
#include "engine/scene/Event.h"
#include "engine/ui/Pointer.h"

class Image;
class Label;

class PageItem : public Component, public PointerListener {
public:
    Event<PageItem&> OnClick;
    Ref<Label> pageNumText;
    Ref<Image> bg;
    Color activeColor = Color::FromBytes(255, 235, 4);
    Color unactiveColor;

    void Init(int pageNum);
    int PageNum() const { return pageNum_; }
    void SetActive(bool active) const;

    unsigned ListensTo() const override { return Click; }
    void OnPointerClick(const PointerEvent&) override { OnClick(*this); }

private:
    /* 0 until Init; the container numbers its pages from 1. */
    int pageNum_ = 0;
};
