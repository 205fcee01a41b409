/*
 * Joins a label to a single action, which receives the id of the clicked link.
 */
#pragma once

#include <functional>
#include <string>
#include <utility>

#include "engine/scene/Component.h"
#include "engine/ui/Pointer.h"

class Label;

// A text whose links can be tapped.
class TMP_ClickableText : public Component, public PointerListener {
public:
    void SetTextWithLinks(const std::string& formattedText);
    // A later call replaces the earlier action; an empty one leaves clicks with a warning in the
    // log.
    void SetLinkAction(std::function<void(const std::string& id)> onTextLinkClick) {
        action_ = std::move(onTextLinkClick);
    }

    unsigned ListensTo() const override { return Click; }
    void OnPointerClick(const PointerEvent& event) override;

private:
    std::function<void(const std::string& id)> action_;
};
