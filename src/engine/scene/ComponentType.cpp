/*
 * Holds one table of all registered component types and answers lookups by name or by C++ type.
 * Register fills it, mostly while static objects are being built; the member lookups then start at
 * one type and follow `base` through the table until a base isn't registered. A type must
 * therefore not be registered as its own base, or that walk would not end.
 */
#include "engine/scene/ComponentType.h"

#include <deque>
#include <unordered_map>

#include "engine/base/Log.h"

namespace {

struct TypeTable {
    std::deque<ComponentType> types;  // addresses stay
    // The keys view the names inside `types`, so an entry must neither move nor change its name
    // once it is registered.
    std::unordered_map<std::string_view, ComponentType*> byName;
    std::unordered_map<std::type_index, ComponentType*> byType;
};

// Built at the first call, because registrations run from static initialisers of several source
// files, whose order isn't fixed.
TypeTable& Table() {
    static TypeTable table;
    return table;
}

template <class Item>
const Item* FindNamed(const std::vector<Item>& items, std::string_view name) {
    for (const Item& item : items)
        if (item.name == name) return &item;
    return nullptr;
}

}  // namespace

ComponentType& ComponentType::Register(ComponentType type) {
    TypeTable& table = Table();
    ComponentType& kept = table.types.emplace_back(std::move(type));
    // emplace keeps the entry that is already there, so the first type of a name stays the one
    // found by name; the second can still be found by its C++ type.
    if (!table.byName.emplace(kept.name, &kept).second) Log::Error("Two component types are named {}.", kept.name);
    table.byType.emplace(kept.type, &kept);
    return kept;
}

const ComponentType* ComponentType::Find(std::string_view name) {
    auto found = Table().byName.find(name);
    return found == Table().byName.end() ? nullptr : found->second;
}

const ComponentType* ComponentType::Find(std::type_index type) {
    auto found = Table().byType.find(type);
    return found == Table().byType.end() ? nullptr : found->second;
}

std::vector<const ComponentType*> ComponentType::All() {
    std::vector<const ComponentType*> all;
    for (const ComponentType& type : Table().types) all.push_back(&type);
    return all;
}

const ComponentType::Field* ComponentType::FindField(std::string_view field) const {
    // The type's own fields come before those of its bases, so a derived field hides a base field
    // of the same name.
    for (const ComponentType* type = this; type; type = Find(type->base))
        if (const Field* found = FindNamed(type->fields, field)) return found;
    return nullptr;
}

const ComponentType::Method* ComponentType::FindMethod(std::string_view method) const {
    for (const ComponentType* type = this; type; type = Find(type->base))
        if (const Method* found = FindNamed(type->methods, method)) return found;
    return nullptr;
}

const ComponentType::Number* ComponentType::FindNumber(std::string_view number) const {
    for (const ComponentType* type = this; type; type = Find(type->base))
        if (const Number* found = FindNamed(type->numbers, number)) return found;
    return nullptr;
}

bool ComponentType::NeedsFields() const {
    for (const ComponentType* type = this; type; type = Find(type->base))
        for (const Field& field : type->fields)
            if (field.needed) return true;
    return false;
}

// Nearest type first. A name that both a type and its base declare appears twice here, unlike in
// FindField.
std::vector<const ComponentType::Field*> ComponentType::AllFields() const {
    std::vector<const Field*> all;
    for (const ComponentType* type = this; type; type = Find(type->base))
        for (const Field& field : type->fields) all.push_back(&field);
    return all;
}
