#pragma once

#include <array>
#include <concepts>
#include <limits>
#include <memory>
#include <nlohmann/json.hpp>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <utility>
#include <vector>

#include "engine/base/Date.h"
#include "engine/base/EnumNames.h"
#include "engine/base/OrderedMap.h"

// Keeps the order of keys, and whole numbers apart from fractions.
using Json = nlohmann::ordered_json;

// Records name their fields once, for reading and writing:
//
//     struct Task {
//         ElementType element = ElementType::Simple;
//         int count = 1;
//
//         static void Fields(auto& field, auto& task) {
//             field("E", task.element);
//             field("CNT", task.count);
//             field.OnlyWritten("IsSimple", task.element == ElementType::Simple);
//         }
//     };
//
// A derived record calls its base's Fields first. Fields are numbers, bools, texts, enumerations, dates, Json, records,
// and std::optional, smart pointers, std::vector, std::array and OrderedMap of these.
//
// Reading fills the record that it is given: what the text lacks, or has as null, stays as it was. Only an optional and
// a pointer become none by null. Lists and maps are replaced as a whole. Enumerations are read by number or name.
//
// Nothing here throws. What is wrong is told with its place ("Grid.CLS[3].T: a number was expected") in `error`, or is
// logged when the caller has none.

// None for text that isn't JSON or is nested more than 100 deep.
std::optional<Json> ParseJson(std::string_view text, std::string* error = nullptr);

// After a failure the record is filled in part: drop it.
template <class T>
bool ReadJson(std::string_view text, T& record, std::string* error = nullptr);
template <class T>
bool FromJson(const std::same_as<Json> auto& json, T& record, std::string* error = nullptr);

enum class JsonEnums { Numbers, Names };

template <class T>
Json ToJson(const T& record, JsonEnums enums = JsonEnums::Numbers);
template <class T>
std::string WriteJson(const T& record, JsonEnums enums = JsonEnums::Numbers);
// On one line, or with so many blanks for each level.
std::string JsonText(const Json& json, int indent = -1);

// The member of an object; none when it lacks it, has it as null, or is no object.
const Json* FindJson(const Json& json, std::string_view key);

// Records of several kinds behind a pointer to their base. The base says which kind a text holds, and lists them all:
//
//     struct Model {
//         using Kinds = JsonKinds<Model, LevelUpModel, StorySaleModel>;
//         static std::unique_ptr<Model> Create(const Json& object);  // empty, of the right kind; or none
//         virtual ~Model() = default;
//     };
template <class... Kinds>
struct JsonKinds {
    // Calls `visit` with the record as what it is; false when that isn't listed.
    template <class Base, class Visit>
    static bool As(Base& record, Visit visit) {
        return (AsOne<Kinds>(record, visit) || ...);
    }

private:
    template <class Kind, class Base, class Visit>
    static bool AsOne(Base& record, Visit& visit) {
        using Wanted = std::conditional_t<std::is_const_v<Base>, const Kind, Kind>;
        if (typeid(record) != typeid(Kind)) return false;
        visit(static_cast<Wanted&>(record));
        return true;
    }
};

namespace json_help {

template <class T, template <class...> class Template>
inline constexpr bool kIs = false;
template <class... Args, template <class...> class Template>
inline constexpr bool kIs<Template<Args...>, Template> = true;
template <class T>
inline constexpr bool kIsPointer = kIs<T, std::shared_ptr> || kIs<T, std::unique_ptr>;
template <class T>
inline constexpr bool kIsArray = false;
template <class T, size_t N>
inline constexpr bool kIsArray<std::array<T, N>> = true;

bool ReadWhole(const Json& json, int64_t min, uint64_t max, uint64_t& out);
bool ReadKeyNumber(std::string_view key, int64_t& out);
void Report(std::string_view place, const std::string& problem, std::string* error);
double Shortest(float value);  // 0.1f as 0.1, not as 0.10000000149011612
void Append(Json& object, std::string key, Json value);

}  // namespace json_help

// What `Fields` is called with while a record is read.
class JsonReader {
public:
    template <class T>
    void operator()(const char* key, T& value) {
        auto member = object_->find(key);
        if (problem_.empty() && member != object_->end() && !Read(*member, value)) At(std::string(".") + key);
    }
    template <class T>
    void OnlyWritten(const char*, const T&) {}

private:
    template <class T>
    friend bool FromJson(const std::same_as<Json> auto& json, T& record, std::string* error);

    template <class T>
    bool Read(const Json& json, T& value) {
        using namespace json_help;
        if constexpr (std::is_same_v<T, Json>) {
            value = json;
            return true;
        } else if constexpr (kIs<T, std::optional> || kIsPointer<T>) {
            return ReadNullable(json, value);
        } else if (json.is_null()) {
            return true;
        } else if constexpr (std::is_same_v<T, bool>) {
            if (!json.is_boolean()) return Expected("true or false");
            value = json.get<bool>();
            return true;
        } else if constexpr (std::is_enum_v<T>) {
            return ReadEnum(json, value);
        } else if constexpr (std::is_integral_v<T>) {
            return ReadInteger(json, value);
        } else if constexpr (std::is_floating_point_v<T>) {
            if (!json.is_number()) return Expected("a number");
            value = json.get<T>();
            return true;
        } else if constexpr (std::is_same_v<T, std::string>) {
            if (!json.is_string()) return Expected("a text");
            value = json.get_ref<const std::string&>();
            return true;
        } else if constexpr (std::is_same_v<T, Date>) {
            auto date = json.is_string() ? Date::ParseIso(json.get_ref<const std::string&>()) : std::nullopt;
            if (!date) return Expected("a date such as 2021-03-05T16:07:09Z");
            value = *date;
            return true;
        } else if constexpr (kIs<T, std::vector> || kIsArray<T>) {
            return ReadList(json, value);
        } else if constexpr (kIs<T, OrderedMap>) {
            return ReadMap(json, value);
        } else {
            return ReadRecord(json, value);
        }
    }

    template <class T>
    bool ReadNullable(const Json& json, T& value) {
        if (json.is_null()) {
            value = {};
            return true;
        }
        if constexpr (json_help::kIs<T, std::optional>) {
            if (!value) value.emplace();
            return Read(json, *value);
        } else {
            using Record = typename T::element_type;
            if constexpr (requires { typename Record::Kinds; }) {
                if (!json.is_object()) return Expected("an object");
                value = Record::Create(json);
                bool good = true;
                if (value && !Record::Kinds::As(*value, [&](auto& record) { good = ReadRecord(json, record); }))
                    return Expected("a listed kind of record");
                return good;
            } else {
                if (!value) value = T(new Record());
                return Read(json, *value);
            }
        }
    }

    template <class T>
    bool ReadInteger(const Json& json, T& value) {
        using Limits = std::numeric_limits<T>;
        uint64_t whole = 0;
        if (!json_help::ReadWhole(json, static_cast<int64_t>(Limits::min()), static_cast<uint64_t>(Limits::max()),
                                  whole))
            return Expected("a whole number of this size");
        value = static_cast<T>(whole);
        return true;
    }

    template <class T>
    bool ReadEnum(const Json& json, T& value) {
        if (json.is_string()) return ReadKey(json.get_ref<const std::string&>(), value);
        std::underlying_type_t<T> number{};
        if (!ReadInteger(json, number)) return false;
        value = static_cast<T>(number);
        return true;
    }

    // Numbers and enumerations as texts, which the keys of maps are.
    template <class T>
    bool ReadKey(const std::string& key, T& value) {
        if constexpr (std::is_same_v<T, std::string>) {
            value = key;
            return true;
        } else {
            if constexpr (std::is_enum_v<T>) {
                if (auto named = ParseEnum<T>(key)) {
                    value = *named;
                    return true;
                }
            }
            int64_t number = 0;
            if (!json_help::ReadKeyNumber(key, number))
                return Expected(std::is_enum_v<T> ? "a known name or a number" : "a whole number");
            value = static_cast<T>(number);
            return static_cast<int64_t>(value) == number || Expected("a number of this size");
        }
    }

    template <class T>
    bool ReadList(const Json& json, T& list) {
        if (!json.is_array()) return Expected("a list");
        if constexpr (json_help::kIsArray<T>) {
            if (json.size() != list.size()) return Expected("a list of " + std::to_string(list.size()));
        } else {
            list.clear();
            list.reserve(json.size());
        }
        for (size_t i = 0; i < json.size(); ++i) {
            typename T::value_type item{};
            if (!Read(json[i], item)) return At("[" + std::to_string(i) + "]");
            if constexpr (json_help::kIsArray<T>)
                list[i] = std::move(item);
            else
                list.push_back(std::move(item));
        }
        return true;
    }

    template <class K, class V>
    bool ReadMap(const Json& json, OrderedMap<K, V>& map) {
        if (!json.is_object()) return Expected("an object");
        map.Clear();
        for (const auto& [text, item] : json.get_ref<const Json::object_t&>()) {
            K key{};
            if (!ReadKey(text, key) || !Read(item, map[key])) return At("." + text);
        }
        return true;
    }

    template <class T>
    bool ReadRecord(const Json& json, T& record) {
        if (!json.is_object()) return Expected("an object");
        const Json* outer = std::exchange(object_, &json);
        T::Fields(*this, record);
        object_ = outer;
        return problem_.empty();
    }

    bool Expected(const std::string& what) {
        problem_ = what + " was expected";
        return false;
    }
    bool At(const std::string& step) {
        place_.insert(0, step);
        return false;
    }

    const Json* object_ = nullptr;
    std::string problem_;
    std::string place_;
};

// What `Fields` is called with while a record is written.
class JsonWriter {
public:
    template <class T>
    void operator()(const char* key, const T& value) {
        json_help::Append(*object_, key, Write(value));
    }
    template <class T>
    void OnlyWritten(const char* key, const T& value) {
        (*this)(key, value);
    }

private:
    template <class T>
    friend Json ToJson(const T& record, JsonEnums enums);

    explicit JsonWriter(JsonEnums enums) : enums_(enums) {}

    template <class T>
    Json Write(const T& value) {
        using namespace json_help;
        if constexpr (std::is_same_v<T, Json>) {
            return value;
        } else if constexpr (kIs<T, std::optional>) {
            return value ? Write(*value) : Json();
        } else if constexpr (kIsPointer<T>) {
            return WritePointer(value);
        } else if constexpr (std::is_enum_v<T>) {
            std::string_view name = enums_ == JsonEnums::Names ? EnumName(value) : std::string_view{};
            return name.empty() ? Json(static_cast<std::underlying_type_t<T>>(value)) : Json(std::string(name));
        } else if constexpr (std::is_same_v<T, float>) {
            return Shortest(value);
        } else if constexpr (std::is_arithmetic_v<T> || std::is_convertible_v<T, std::string>) {
            return value;
        } else if constexpr (std::is_same_v<T, Date>) {
            return value.ToIso();
        } else if constexpr (kIs<T, std::vector> || kIsArray<T>) {
            Json list = Json::array();
            for (const typename T::value_type& item : value) list.push_back(Write(item));
            return list;
        } else if constexpr (kIs<T, OrderedMap>) {
            Json object = Json::object();
            for (const auto& [key, item] : value) Append(object, Key(key), Write(item));
            return object;
        } else {
            return WriteRecord(value);
        }
    }

    template <class T>
    Json WritePointer(const T& pointer) {
        using Record = typename T::element_type;
        Json json;
        if (!pointer) return json;
        if constexpr (requires { typename Record::Kinds; }) {
            const Record& base = *pointer;
            if (!Record::Kinds::As(base, [&](const auto& record) { json = WriteRecord(record); }))
                json_help::Report(
                    "", std::string("an unlisted kind of record can't be written: ") + typeid(base).name(), nullptr);
        } else {
            json = Write(*pointer);
        }
        return json;
    }

    template <class T>
    Json WriteRecord(const T& record) {
        Json object = Json::object();
        Json* outer = std::exchange(object_, &object);
        T::Fields(*this, record);
        object_ = outer;
        return object;
    }

    // Enumerations are always named here: so a map reads well, and its text survives new members.
    template <class K>
    static std::string Key(const K& key) {
        if constexpr (std::is_enum_v<K>) {
            std::string_view name = EnumName(key);
            return name.empty() ? std::to_string(static_cast<int64_t>(key)) : std::string(name);
        } else if constexpr (std::is_integral_v<K>) {
            return std::to_string(key);
        } else {
            return key;
        }
    }

    Json* object_ = nullptr;
    JsonEnums enums_;
};

template <class T>
bool FromJson(const std::same_as<Json> auto& json, T& record, std::string* error) {
    JsonReader reader;
    if (reader.Read(json, record)) return true;
    json_help::Report(reader.place_, reader.problem_, error);
    return false;
}

template <class T>
bool ReadJson(std::string_view text, T& record, std::string* error) {
    std::optional<Json> json = ParseJson(text, error);
    return json && FromJson(*json, record, error);
}

template <class T>
Json ToJson(const T& record, JsonEnums enums) {
    return JsonWriter(enums).Write(record);
}

template <class T>
std::string WriteJson(const T& record, JsonEnums enums) {
    return JsonText(ToJson(record, enums));
}
