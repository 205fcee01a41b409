#pragma once

#include <map>
#include <string>

#include "engine/base/Log.h"
#include "engine/scene/Ref.h"

// The elements of one kind that are on, by their keys. Of two with the same key the last one counts.
template <class Element>
class TippedElements {
public:
    void Add(Element& element) { elements_[element.elementKey] = element; }
    void Remove(const Element& element) { elements_.erase(element.elementKey); }
    Element* Find(const std::string& key) const {
        auto found = elements_.find(key);
        if (found != elements_.end() && found->second) return found->second.Get();
        Log::Info("No {} tipped element on scren", key);
        return nullptr;
    }

private:
    std::map<std::string, Ref<Element>> elements_;
};
