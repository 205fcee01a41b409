#pragma once

#include <algorithm>
#include <memory>
#include <typeinfo>
#include <vector>

// Lists of pointers, plain or owning, to objects of different kinds. Nothing uses it yet.
class ListUtils {
public:
    template <class Base, class Derived>
    static void AddSubclassRangle(std::vector<Base>& list, const std::vector<Derived>& listToAdd) {
        list.insert(list.end(), listToAdd.begin(), listToAdd.end());
    }
    // Derived kinds go, too.
    template <class Kind, class Pointer>
    static void RemoveElementsOfType(std::vector<Pointer>& list) {
        std::erase_if(list, [](const Pointer& element) { return dynamic_cast<const Kind*>(std::to_address(element)); });
    }

    // Exactly this kind: a derived one doesn't count.
    template <class Pointer>
    static bool ContainType(const std::vector<Pointer>& list, const std::type_info& type) {
        return GetElementByType(list, type) != Pointer();
    }
    template <class Pointer>
    static Pointer GetElementByType(const std::vector<Pointer>& list, const std::type_info& type) {
        auto isOfType = [&](const Pointer& element) {
            const auto* object = std::to_address(element);
            return object && typeid(*object) == type;
        };
        auto found = std::find_if(list.begin(), list.end(), isOfType);
        return found == list.end() ? Pointer() : *found;
    }
};
