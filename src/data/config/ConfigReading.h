#pragma once

#include <exception>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Date.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"

// The configuration is written by hand and comes from outside: an entry that can't be read is logged by its name and
// costs only itself.
class ConfigReading {
public:
    // What `read` makes of the value; none when that fails.
    template <class Read>
    static auto One(std::string_view name, const Json& value, Read read) -> std::optional<decltype(read(value))> {
        try {
            return read(value);
        } catch (...) {
            Log::Exception(std::current_exception(), name);
            return {};
        }
    }

    // What it makes of each element that it can read; nothing of what is no list.
    template <class Read>
    static auto Each(std::string_view name, const Json* list, Read read) -> std::vector<decltype(read(*list))> {
        std::vector<decltype(read(*list))> all;
        if (!list || list->is_null()) return all;
        if (!list->is_array()) {
            Log::Error("{} is no list.", name);
            return all;
        }
        for (const Json& item : *list)
            if (auto one = One(name, item, read)) all.push_back(std::move(*one));
        return all;
    }

    // The text itself; of any other value what stands in the document, of null an empty one.
    static std::string ToText(const Json& value);
    // "2021-03-05T16:07:09Z", "2021/03/05" or "03/05/2021 16:07", the same on every machine. None for other texts.
    static std::optional<Date> ToDate(const std::string& text);

    template <class Enum>
    static Enum ToEnum(const std::string& name) {
        if (auto value = ParseEnum<Enum>(name)) return *value;
        throw Error("nothing is called \"" + name + "\"");
    }
};
