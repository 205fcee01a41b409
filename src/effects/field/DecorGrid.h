/*
 * Keeps references to decoration pieces in the order they were added, and compares them by
 * address. Add doesn't look for duplicates, while Remove drops every entry of the given piece.
 */
#pragma once

#include <algorithm>
#include <vector>

#include "board/pieces/Element.h"

// The decorations of the running level's board: pieces that play doesn't know.
class DecorGrid {
public:
    const std::vector<Ref<Element>>& Elements() const { return elements_; }
    void Add(Element& element) { elements_.emplace_back(element); }
    void Remove(const Element& element) {
        std::erase_if(elements_, [&](const Ref<Element>& one) { return one == &element; });
    }
    bool Contains(const Element& element) const {
        return std::ranges::any_of(elements_, [&](const Ref<Element>& one) { return one == &element; });
    }

    // T can be a subclass of Element or an interface that some pieces have. Where the cast gives
    // null the piece is left out, so the result holds no null pointers.
    template <class T>
    std::vector<T*> FindAssembliesOfType() const {
        std::vector<T*> found;
        for (const Ref<Element>& element : elements_)
            if (T* one = dynamic_cast<T*>(element.Get())) found.push_back(one);
        return found;
    }

private:
    std::vector<Ref<Element>> elements_;
};
