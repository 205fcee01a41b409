#pragma once

#include <cstddef>
#include <cstdint>
#include <typeinfo>

// As dynamic_cast, for what is asked many times a frame: that one compares the names of whole families of classes.
// Where a class lies inside another never changes, so each answer is found once and remembered.
template <class T, class From>
T* CastTo(From* from) {
    constexpr ptrdiff_t kIsNone = PTRDIFF_MIN;
    struct Answer {
        const std::type_info* type;
        ptrdiff_t offset;
    };
    static Answer known[256];

    const std::type_info& type = typeid(*from);
    uintptr_t address = reinterpret_cast<uintptr_t>(&type) / alignof(std::type_info);
    Answer& answer = known[(address ^ address >> 8) % 256];
    if (answer.type != &type) {
        T* found = dynamic_cast<T*>(from);
        answer = {&type, found ? reinterpret_cast<const char*>(found) - reinterpret_cast<const char*>(from) : kIsNone};
    }
    if (answer.offset == kIsNone) return nullptr;
    return reinterpret_cast<T*>(reinterpret_cast<uintptr_t>(from) + static_cast<uintptr_t>(answer.offset));
}
