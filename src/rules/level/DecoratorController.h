#pragma once

#include <memory>
#include <vector>

#include "board/turn/LocController.h"
#include "engine/scene/Event.h"
#include "foundation/types/ElementType.h"

class Element;
class TypeSpawnRestriction;

// Puts bubbles on simple pieces, among them those that come in from above, and takes them off again. Not on the event
// bus.
class DecoratorController : public LocController {
public:
    ElementType HasDecoration(const Element& element) const;  // Empty when there is none
    std::vector<Ref<Element>> AllDecors() const;              // the pieces that carry one
    void AddDecorationTo(ElementType decoration, Element& element);
    // How bubbles come in; without that they don't.
    void SetSpawnRestrictions(std::shared_ptr<TypeSpawnRestriction> restriction) {
        restriction_ = std::move(restriction);
    }

protected:
    void OnEnable() override;
    void OnDisable() override { spawns_.End(); }

private:
    struct Decorated {
        Ref<Element> element;
        int life;  // of the piece, which comes back from its pool without the bubble
        bool Holds() const;
    };
    bool CanAddBubble();
    void OnDestroyElement(Element& element);

    std::vector<Decorated> bubbles_;
    std::shared_ptr<TypeSpawnRestriction> restriction_;
    int skipNext_ = 0;
    Subscriptions spawns_;
};
