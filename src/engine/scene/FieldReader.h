/*
 * Chooses by the field's C++ type how its text is read. Simple types parse the text themselves,
 * references look up objects from `from`, shared pointers load resources, and lists and maps split
 * the text and hand each part to the reader of their element type. A type without a matching
 * specialisation doesn't compile as a field.
 */
#pragma once

#include <concepts>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/EnumNames.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Rect.h"
#include "engine/scene/Resources.h"
#include "engine/scene/SceneObject.h"

// Turns a template's texts into values. `from` is the object whose component has the field: references are paths from
// there ("Body/Icon", "../Title", "." for itself), assets are paths of resources, lists are separated by ";" and maps
// are lists of "key=value". Other types take part by specialising FieldReader.
template <class T>
struct FieldReader;

namespace field_text {
std::string_view Trim(std::string_view text);
std::vector<std::string_view> Split(std::string_view text, char separator);  // trimmed; nothing for an empty text
// On failure `out` may already hold the numbers before the bad one.
bool Numbers(std::string_view text, float* out, size_t count);               // separated by blanks; exactly so many
SceneObject* Resolve(SceneObject& from, std::string_view path);
}  // namespace field_text

template <>
struct FieldReader<bool> {
    static bool Read(std::string_view text, SceneObject& from, bool& out);
};
template <>
struct FieldReader<std::string> {
    static bool Read(std::string_view text, SceneObject& from, std::string& out);
};
template <>
struct FieldReader<Vec2> {
    static bool Read(std::string_view text, SceneObject& from, Vec2& out);
};
template <>
struct FieldReader<Vec3> {
    static bool Read(std::string_view text, SceneObject& from, Vec3& out);
};
template <>
struct FieldReader<Rect> {
    static bool Read(std::string_view text, SceneObject& from, Rect& out);
};
template <>
struct FieldReader<Color> {
    static bool Read(std::string_view text, SceneObject& from, Color& out);
};

// bool is arithmetic too, but its full specialisation wins over this one. All numbers pass through
// a float, which holds whole numbers exactly up to 16777216.
template <class T>
    requires(std::is_arithmetic_v<T>)
struct FieldReader<T> {
    static bool Read(std::string_view text, SceneObject&, T& out) {
        float number = 0;
        if (!field_text::Numbers(text, &number, 1)) return false;
        out = static_cast<T>(number);
        // Refuses what the type can't hold: "2.5" for an int is cut to 2, which differs from 2.5,
        // so the result is false.
        return static_cast<float>(out) == number;
    }
};

template <class T>
    requires(std::is_enum_v<T>)
struct FieldReader<T> {
    static bool Read(std::string_view text, SceneObject&, T& out) {
        auto value = ParseEnum<T>(field_text::Trim(text));
        if (value) out = *value;
        return value.has_value();
    }
};

// Fails if the path leads nowhere, and also if the object is there but has no T. An empty text
// fails as well.
template <class T>
struct FieldReader<Ref<T>> {
    static bool Read(std::string_view text, SceneObject& from, Ref<T>& out) {
        SceneObject* object = field_text::Resolve(from, text);
        if (!object) return false;
        if constexpr (std::same_as<T, SceneObject>)
            out = object;
        else
            out = object->Get<T>();
        return static_cast<bool>(out);
    }
};

template <class T>
struct FieldReader<std::shared_ptr<T>> {
    static bool Read(std::string_view text, SceneObject&, std::shared_ptr<T>& out) {
        text = field_text::Trim(text);
        // Unlike a reference, an asset may be left empty and is then null; only a path that
        // doesn't load is an error.
        if (text.empty()) {
            out = nullptr;
            return true;
        }
        // The field may point to a const type, while the resource is asked for by its plain type.
        out = Resources::Load<std::remove_const_t<T>>(std::string(text));
        return out != nullptr;
    }
};

// Items go through their own reader, so "1 2; 3 4" makes two Vec2. Lists of lists can't be written
// this way: the outer one takes every ";", leaving one item to each inner list.
template <class T>
struct FieldReader<std::vector<T>> {
    static bool Read(std::string_view text, SceneObject& from, std::vector<T>& out) {
        out.clear();
        for (std::string_view item : field_text::Split(text, ';')) {
            T value{};
            if (!FieldReader<T>::Read(item, from, value)) return false;
            out.push_back(std::move(value));
        }
        return true;
    }
};

// The first "=" divides an item, so a value may contain more of them but a key may not: "a=b=c"
// gives "a" the value "b=c".
template <class K, class V>
struct FieldReader<OrderedMap<K, V>> {
    static bool Read(std::string_view text, SceneObject& from, OrderedMap<K, V>& out) {
        out = {};
        for (std::string_view item : field_text::Split(text, ';')) {
            size_t equals = item.find('=');
            K key{};
            V value{};
            // Only the outer ends of an item are trimmed, so a string key keeps a blank that
            // stands before the "=".
            if (equals == std::string_view::npos || !FieldReader<K>::Read(item.substr(0, equals), from, key) ||
                !FieldReader<V>::Read(item.substr(equals + 1), from, value))
                return false;
            // A repeated key takes its last value.
            out[key] = std::move(value);
        }
        return true;
    }
};
