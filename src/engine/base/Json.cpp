/*
 * Turns texts into Json and back, and holds the number checks and reports for reading it.
 * ParseJson first measures the nesting, then the parser calls a JsonBuilder for each value, key
 * and bracket, which grows the tree and keeps a stack of the containers still open. A fault in the
 * text doesn't throw: it ends as an empty answer and a message through Report.
 */
#include "engine/base/Json.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <unordered_map>

#include "engine/base/Log.h"

namespace {

constexpr int kJsonMaxDepth = 100;

// Counts brackets outside quotes and leaves all other faults to the parser. 100 levels pass, the
// 101st is refused before any tree is built.
bool IsNestedTooDeep(std::string_view text) {
    int depth = 0;
    bool inText = false;
    for (size_t i = 0; i < text.size(); ++i) {
        char symbol = text[i];
        // Skips the symbol after a backslash, so that an escaped quote doesn't end the text.
        if (inText && symbol == '\\') ++i;
        if (symbol == '"') inText = !inText;
        if (inText) continue;
        if (symbol == '[' || symbol == '{') ++depth;
        if (symbol == ']' || symbol == '}') --depth;
        if (depth > kJsonMaxDepth) return true;
    }
    return false;
}

// Objects keep the order of their keys, and find one by comparing it with all: for long ones the reader has an index.
class JsonBuilder : public nlohmann::json_sax<Json> {
public:
    Json result;
    std::string problem;

    bool null() override { return Put(nullptr); }
    bool boolean(bool value) override { return Put(value); }
    bool number_integer(number_integer_t value) override { return Put(value); }
    bool number_unsigned(number_unsigned_t value) override { return Put(value); }
    bool number_float(number_float_t value, const string_t&) override { return Put(value); }
    bool string(string_t& value) override { return Put(std::move(value)); }
    bool binary(binary_t&) override { return false; }  // not in texts
    bool start_object(size_t) override { return Begin(Json::object()); }
    bool end_object() override { return End(); }
    bool start_array(size_t) override { return Begin(Json::array()); }
    bool end_array() override { return End(); }
    bool parse_error(size_t, const std::string&, const Json::exception& error) override {
        std::string_view what = error.what();  // "[json.exception.parse_error.101] parse error at line 1, …"
        problem = what.substr(what.find("] ") + 2);
        return false;
    }

    // Of equal keys the last one counts.
    bool key(string_t& name) override {
        constexpr size_t kFew = 30;
        Open& object = open_.back();
        std::vector<std::pair<const std::string, Json>>& members = object.value->get_ref<Json::object_t&>();
        // Up to 30 members are searched one by one. Before the next key the index takes in those
        // 30; from then on try_emplace finds the place of a known name or notes a new one at the
        // end.
        if (members.size() == kFew)
            for (size_t i = 0; i < kFew; ++i) object.places.emplace(members[i].first, i);
        size_t place = members.size();
        if (place < kFew)
            place = static_cast<size_t>(
                std::ranges::find_if(members, [&](const auto& one) { return one.first == name; }) - members.begin());
        else
            place = object.places.try_emplace(name, place).first->second;
        // A repeated key keeps its first place in the order, and only its value is replaced.
        if (place == members.size()) members.emplace_back(std::move(name), nullptr);
        next_ = &members[place].second;
        return true;
    }

private:
    struct Open {
        // Stays valid while the container is open: only the innermost one grows, so no vector
        // around an open one moves its members.
        Json* value;
        std::unordered_map<std::string, size_t> places = {};
    };

    // An element goes to the end of the innermost array, a member to the place that key()
    // prepared, and the outermost value to result. The address is never null, so as a bool it
    // tells the parser to go on.
    Json* Put(Json value) {
        Json* place = &result;
        if (!open_.empty() && open_.back().value->is_array())
            place = &open_.back().value->get_ref<Json::array_t&>().emplace_back();
        else if (!open_.empty())
            place = next_;
        *place = std::move(value);
        return place;
    }
    bool Begin(Json value) {
        open_.push_back({Put(std::move(value))});
        return true;
    }
    bool End() {
        open_.pop_back();
        return true;
    }

    std::vector<Open> open_;
    Json* next_ = nullptr;  // the value of the last key
};

}  // namespace

std::optional<Json> ParseJson(std::string_view text, std::string* error) {
    if (IsNestedTooDeep(text)) {
        json_help::Report("", fmt::format("JSON is nested more than {} deep", kJsonMaxDepth), error);
        return {};
    }
    JsonBuilder builder;
    if (Json::sax_parse(text, &builder)) return std::move(builder.result);
    json_help::Report("", builder.problem, error);
    return {};
}

std::string JsonText(const Json& json, int indent) {
    // Bytes that aren't valid UTF-8 become replacement characters, where dump would otherwise
    // throw.
    return json.dump(indent, ' ', false, Json::error_handler_t::replace);
}

const Json* FindJson(const Json& json, std::string_view key) {
    if (!json.is_object()) return nullptr;
    // A null member counts as missing. The answer points into json, so it holds only while that is
    // unchanged.
    for (const auto& [name, member] : json.get_ref<const Json::object_t&>())
        if (name == key) return member.is_null() ? nullptr : &member;
    return nullptr;
}

// A negative number is put into out as two's complement: -1 becomes 2^64 - 1, and -1 again when
// cast to int64_t. Only negative numbers are compared with min, the others with max. out may
// change even when the answer is false.
bool json_help::ReadWhole(const Json& json, int64_t min, uint64_t max, uint64_t& out) {
    // Comes first because is_number_integer is true for unsigned numbers too, and those from 2^63
    // on don't fit int64_t.
    if (json.is_number_unsigned()) {
        out = json.get<uint64_t>();
        return out <= max;
    }
    int64_t number = 0;
    if (json.is_number_integer()) {
        number = json.get<int64_t>();
    } else if (json.is_number_float()) {
        double fraction = json.get<double>();
        // 3.0 is taken as 3; 3.5 and NaN fail the first test, infinity the second. Beyond the
        // range of int64_t the cast would be undefined.
        if (fraction != std::trunc(fraction) || std::abs(fraction) >= 0x1p63) return false;
        number = static_cast<int64_t>(fraction);
    } else {
        return false;
    }
    out = static_cast<uint64_t>(number);
    return number < 0 ? number >= min : out <= max;
}

bool json_help::ReadKeyNumber(std::string_view key, int64_t& out) {
    auto [end, fault] = std::from_chars(key.data(), key.data() + key.size(), out);
    // The whole key has to be the number: "12" is one; "12a", "+12" and an empty key aren't.
    return fault == std::errc() && end == key.data() + key.size();
}

void json_help::Report(std::string_view place, const std::string& problem, std::string* error) {
    if (place.starts_with('.')) place.remove_prefix(1);
    std::string text = place.empty() ? problem : fmt::format("{}: {}", place, problem);
    if (error)
        *error = std::move(text);
    else
        Log::Error("{}", text);
}

// 0.1f widened to a double is about 0.1000000015. Its shortest digits are "0.1", and reading those
// gives the double that is written as 0.1.
double json_help::Shortest(float value) {
    if (!std::isfinite(value)) return value;
    char digits[32];
    auto written = std::to_chars(digits, digits + sizeof digits, value);
    double shortest = value;
    std::from_chars(digits, written.ptr, shortest);
    return shortest;
}

// The caller sees to it that the key is new: an equal one would be written twice, and FindJson
// finds only the first. get_ref throws when object is no object.
void json_help::Append(Json& object, std::string key, Json value) {
    // Past the search for an equal key, which would make long maps slow to write.
    std::vector<std::pair<const std::string, Json>>& members = object.get_ref<Json::object_t&>();
    members.emplace_back(std::move(key), std::move(value));
}
