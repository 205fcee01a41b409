/*
 * Turns level text into a configuration and back. Read unpacks the text, parses it, searches the
 * JSON for nulls, fills the level and then checks its grid and colours. A stage runs only while
 * the earlier ones found no error, and a level is returned only when the error is still empty at
 * the end. Write does the reverse without these checks.
 */
#include "board/config/LevelText.h"

#include <fmt/format.h>

#include <algorithm>
#include <optional>

#include "board/config/LevelConfigData.h"
#include "engine/base/Json.h"
#include "foundation/utils/TextUtils.h"

namespace {

constexpr std::string_view kCompressedMark = "#ZipCompressed#";
constexpr size_t kLongestSentence = 300;  // in which a store tells why it has no level

std::optional<std::string> UnpackLevel(std::string_view text) {
    // Text without the mark passes unchanged as plain JSON.
    if (!text.starts_with(kCompressedMark)) return std::string(text);
    return TextUtils::DecompressString(text.substr(kCompressedMark.size()));
}

// Reading takes a null for a missing member, which would hide that one of these records and lists is gone, or an entry
// of a list. The list of spawn settings, the score and the records of layers may be null.
constexpr std::string_view kNeededMembers[] = {"CS", "EC", "ST", "GRD", "CLS", "LR", "DC", "GL", "TS"};

// Walks down the JSON and returns the dotted path of the first null that matters, such as
// "ST.TC.2", or an empty string.
std::string FindNullRecord(const Json& json, const std::string& place) {
    for (const auto& [name, member] : json.items()) {
        // Entries of a list and members of a DC are needed whatever their names are.
        bool isNeeded = json.is_array() || place.ends_with("DC") || std::ranges::count(kNeededMembers, name) > 0;
        // TC may itself be null but is still entered, because its entries may not. Other members
        // are skipped with all that is below them.
        if (!isNeeded && name != "TC") continue;
        std::string memberPlace = place.empty() ? name : place + "." + name;
        std::string found = member.is_null() && isNeeded ? memberPlace : FindNullRecord(member, memberPlace);
        if (!found.empty()) return found;
    }
    return "";
}

std::string FindUnknownColor(const LevelConfigData& level) {
    // Takes smart and plain pointers alike; a null record has no colour to check.
    auto isUnknown = [](const auto& record) { return record && record->color >= ColorsConfigData::kColorsCount; };
    if (level.colors.enabledColors.size() > ColorsConfigData::kColorsCount) return "CS.EC";
    for (const auto& task : level.goals.tasks)
        if (isUnknown(task)) return "GL.TS";
    for (const TypeConfigData& config : level.spawnTypes.typeConfigs.value_or(std::vector<TypeConfigData>()))
        if (isUnknown(&config)) return "ST.TC";
    for (size_t i = 0; i < level.grid.cells.size(); ++i)
        for (const auto& [layer, piece] : level.grid.cells[i]->layers)
            if (isUnknown(piece)) return fmt::format("GRD.CLS.{}", i);
    return "";
}

std::string FindFault(const LevelConfigData& level) {
    const GridConfigData& grid = level.grid;
    // Negative sizes become 0 before the cast, which would make them huge. In 64 bits the product
    // of two ints can't overflow.
    uint64_t size = static_cast<uint64_t>(std::max(grid.sizeX, 0)) * static_cast<uint64_t>(std::max(grid.sizeY, 0));
    // A grid of 0 x 5 without cells has a matching product, hence the separate test for one side
    // being zero; 0 x 0 without cells passes.
    if (grid.sizeX < 0 || grid.sizeY < 0 || (grid.sizeX == 0) != (grid.sizeY == 0) || size != grid.cells.size())
        return fmt::format("GRD: a grid of {} x {} was given {} cells", grid.sizeX, grid.sizeY, grid.cells.size());
    std::string place = FindUnknownColor(level);
    // The 7 is written out here and has to change along with kColorsCount.
    return place.empty() ? "" : place + ": a colour is above 7";
}

}  // namespace

std::shared_ptr<LevelConfigData> LevelText::Read(std::string_view text, std::string& error) {
    std::optional<std::string> plain = UnpackLevel(text);
    error = !plain ? "the packed text is damaged" : plain->empty() ? "the text is empty" : "";
    std::optional<Json> json = error.empty() ? ParseJson(*plain, &error) : std::nullopt;
    // Text that doesn't begin as a JSON object may be a sentence from the store, which tells more
    // than the parser's complaint, so its beginning becomes the error.
    if (!json && plain && !plain->empty() && plain->front() != '{') error = plain->substr(0, kLongestSentence);
    if (!json) return nullptr;

    // The bare word null is valid JSON, so it gets this far and is caught here.
    std::string missing = json->is_null() ? "the level" : FindNullRecord(*json, "");
    if (!missing.empty()) error = missing + " is null";
    auto level = std::make_shared<LevelConfigData>();
    // When FromJson fails, its own message stays; when it succeeds, the result of FindFault takes
    // its place, empty for a good level.
    if (missing.empty() && FromJson(*json, *level, &error)) error = FindFault(*level);
    return error.empty() ? level : nullptr;
}

std::string LevelText::Write(const LevelConfigData& level, bool isCompressed) {
    std::string json = WriteJson(level);
    return isCompressed ? std::string(kCompressedMark) + TextUtils::CompressString(json) : json;
}
