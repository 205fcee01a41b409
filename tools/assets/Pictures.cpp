/*
 * Draws SVG sources to bitmaps, packs these into page images and joins the results into one JSON
 * index. Sources are read and checked first, then sorted into groups by page. Each group is made
 * in a cache folder of its own with pages that count from 0, and the last step shifts these
 * numbers so that they count through. A group is cached by its sources, while single drawings and
 * page files have keys of their own, so one changed source redoes its group but draws little anew.
 * Groups point into the list of sources, which must stay unchanged until the end.
 */
#include "Pictures.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <nlohmann/json.hpp>
#include <set>
#include <stdexcept>

#include "Bitmap.h"
#include "PagePacker.h"

using Json = nlohmann::ordered_json;

namespace {

// Raise it when this tool draws or packs the same sources differently, so that older results aren't taken.
constexpr const char* kPicturesVersion = "pictures 2\n";
// In pixels, on each of the four sides. The packer's sizes, the pasting and the spreading of
// colours must agree on it.
constexpr int kRim = 2;
constexpr int kLeastToHalve = 32;  // pixels; smaller ones are seldom shown smaller still

// Borrows its source, so the list of sources has to outlive it. The visible part is what gets
// packed, and Draw widens it to the whole bitmap where cropping would do harm.
struct Drawn {
    const SvgSource* source = nullptr;
    Bitmap bitmap;
    PixelRect visible;
};

// What the page needs from a source besides the drawing itself.
std::string RecipeOf(const SvgSource& source) { return source.name + "\n" + source.page + "\n" + source.text + "\n"; }

Drawn Draw(const SvgSource& source, const Cache& cache) {
    // Rounded to whole pixels: 33.3 units at 2 pixels per unit make 66.6, so 67. Describe
    // therefore works out the scale from the bitmap again.
    const int width = int(std::lround(source.width * source.pixelsPerUnit));
    const int height = int(std::lround(source.height * source.pixelsPerUnit));
    const std::string size = " -w " + std::to_string(width) + " -h " + std::to_string(height);
    // The size is part of the key, the name isn't: sources with the same text and size share one
    // drawing.
    const fs::path made = cache.Get(kPicturesVersion + size + source.text, [&](const fs::path& folder) {
        WriteFile(folder / "picture.svg", source.text);
        RunCommand("rsvg-convert" + size + " -o " + Quoted(folder / "picture.png") + " " +
                   Quoted(folder / "picture.svg"));
    });

    Drawn drawn{&source, Bitmap::Load(made / "picture.png"), {}};
    drawn.visible = drawn.bitmap.Visible();
    // Has to come before the next line, which would give an empty picture with a slice or its own
    // page a visible size.
    if (drawn.visible.width == 0) throw std::runtime_error("art/" + source.name + ".svg: nothing shows");
    // Slice borders are measured from the picture's edges, and a page of its own holds the whole
    // bitmap, so neither may be cropped.
    if (source.HasSlice() || source.page == "own") drawn.visible = {0, 0, width, height};
    // With a rim on both sides the longest side that still fits is 2044 pixels.
    if (source.page != "own" && std::max(width, height) + 2 * kRim > kLargestPage) {
        throw std::runtime_error("art/" + source.name + ".svg: larger than a page; it needs data-page=\"own\"");
    }
    return drawn;
}

// Takes the upper left corner on the page, without the rim. Bitmap rows count from the top but
// "part" counts from below: of 100 rows with 60 visible from row 10 on, 30 lie below, which is 15
// units if the picture is 50 units high.
Json Describe(const Drawn& drawn, int page, int x, int y) {
    const SvgSource& source = *drawn.source;
    const PixelRect& visible = drawn.visible;
    const float unitX = source.width / drawn.bitmap.width;
    const float unitY = source.height / drawn.bitmap.height;
    const int below = drawn.bitmap.height - visible.y - visible.height;
    Json picture{
        {"page", page},
        {"at", {x, y, visible.width, visible.height}},
        {"size", {source.width, source.height}},
        {"part", {visible.x * unitX, below * unitY, visible.width * unitX, visible.height * unitY}},
        {"pivot", source.pivot},
    };
    // Keys from here on are left out when the source doesn't set them, so a reader must take a
    // missing one as its default.
    if (source.HasSlice()) picture["border"] = source.slice;
    if (source.repeat) picture["repeat"] = true;
    if (!source.edge.empty()) picture["edge"] = source.edge;
    if (!source.pressed.empty()) picture["pressed"] = source.pressed;
    if (!source.off.empty()) picture["off"] = source.off;
    return picture;
}

// One group's share of pictures.json. Its page numbers count from 0; files are named after the group.
struct Group {
    Json pages = Json::array();
    Json pictures = Json::object();

    // The index of a page is its place in this list, so pages must be added in the order in which
    // the pictures' numbers count them. The "pages/" belongs to the output; in the group's folder
    // the file lies without it.
    void AddPage(const std::string& file, const Bitmap& page) {
        pages.push_back({{"file", "pages/" + file}, {"width", page.width}, {"height", page.height}});
    }
};

Group PackAlone(const Drawn& drawn, const std::string& name, const fs::path& folder) {
    Group group;
    // JPEG has no transparency, so one pixel that isn't opaque is enough to need a PNG.
    const bool opaque = drawn.bitmap.IsOpaque();
    const std::string file = name + (opaque ? ".jpg" : ".png");
    opaque ? drawn.bitmap.SaveJpg(folder / file) : drawn.bitmap.SavePng(folder / file);
    group.AddPage(file, drawn.bitmap);
    group.pictures[drawn.source->name] = Describe(drawn, 0, 0, 0);
    return group;
}

// Packing a page's file takes longest by far, and one changed picture leaves the other pages as they were.
void SavePage(const Bitmap& page, const fs::path& file, const Cache& cache) {
    // Without the size in the key, pages with equal bytes but another shape, such as 2 by 8 and 4
    // by 4, would be taken for each other.
    const std::string size = std::to_string(page.width) + " " + std::to_string(page.height) + "\n";
    const fs::path made = cache.Get(kPicturesVersion + size + std::string(page.bytes.begin(), page.bytes.end()),
                                    [&](const fs::path& folder) { page.SavePng(folder / "page.png"); });
    // This throws if the file is there already, so a group's page names must differ. That is why
    // the halves get a name of their own.
    fs::copy_file(made / "page.png", file);
}

// Borrows the bitmap, which must stay where it is until AddPages has pasted it.
struct Piece {
    const Bitmap* bitmap = nullptr;
    PixelRect area;
};

// Adds pages with these pieces to the group, and answers where each lies, without its rim. Pages count on.
std::vector<PackedPages::Place> AddPages(Group& group, const std::vector<Piece>& pieces, const std::string& name,
                                         const fs::path& folder, const Cache& cache) {
    std::vector<PixelSize> sizes;
    for (const Piece& piece : pieces) sizes.push_back({piece.area.width + 2 * kRim, piece.area.height + 2 * kRim});
    PackedPages packed = PackPages(sizes);
    std::vector<Bitmap> pages;
    for (const PixelSize& size : packed.pages) pages.emplace_back(size.width, size.height);
    for (size_t i = 0; i < pieces.size(); i++) {
        PackedPages::Place& place = packed.places[i];
        // The packer placed the rectangle with its rim, so one that it put at 0, 0 has its picture
        // at 2, 2.
        place.x += kRim;
        place.y += kRim;
        pages[place.page].Paste(*pieces[i].bitmap, pieces[i].area, place.x, place.y, kRim);
        // Only after pasting, which needs the number within this call, and before the new pages
        // join the group. With 3 pages there already, page 0 becomes 3.
        place.page += int(group.pages.size());
    }
    const auto fileOf = [&](size_t i) { return name + "-" + std::to_string(i) + ".png"; };
    ForEachOnAllCores(pages.size(), [&](size_t i) { SavePage(pages[i], folder / fileOf(i), cache); });
    // Done on one thread after saving, so that the list keeps the order that the page numbers
    // refer to.
    for (size_t i = 0; i < pages.size(); i++) group.AddPage(fileOf(i), pages[i]);
    return packed.places;
}

Group PackTogether(std::vector<Drawn>& drawn, const std::string& name, const fs::path& folder, const Cache& cache) {
    // Must come before packing and halving, since both read the colours next to the visible
    // pixels.
    ForEachOnAllCores(drawn.size(), [&](size_t i) { drawn[i].bitmap.SpreadColours(kRim); });
    Group group;
    std::vector<Piece> whole;
    for (const Drawn& one : drawn) whole.push_back({&one.bitmap, one.visible});
    const std::vector<PackedPages::Place> places = AddPages(group, whole, name, folder, cache);
    std::vector<const Drawn*> large;
    for (size_t i = 0; i < drawn.size(); i++) {
        group.pictures[drawn[i].source->name] = Describe(drawn[i], places[i].page, places[i].x, places[i].y);
        const PixelRect& visible = drawn[i].visible;
        // The shorter side decides: 32 by 200 gets a half, 31 by 200 doesn't.
        if (!drawn[i].source->HasSlice() && std::min(visible.width, visible.height) >= kLeastToHalve)
            large.push_back(&drawn[i]);
    }

    // Sized beforehand, so that each thread fills its own slot and the pieces can point at bitmaps
    // that no longer move.
    std::vector<Bitmap> halves(large.size());
    ForEachOnAllCores(large.size(), [&](size_t i) { halves[i] = large[i]->bitmap.Half(large[i]->visible); });
    std::vector<Piece> pieces;
    for (const Bitmap& half : halves) pieces.push_back({&half, {0, 0, half.width, half.height}});
    const std::vector<PackedPages::Place> halfPlaces = AddPages(group, pieces, name + "-half", folder, cache);
    for (size_t i = 0; i < large.size(); i++) {
        const PixelRect& visible = large[i]->visible;
        const PackedPages::Place& place = halfPlaces[i];
        // Half of the visible size may be a fraction: 33 pixels give 16.5 here, though the bitmap
        // has whole ones. So the scale stays exactly half of the large copy's.
        group.pictures[large[i]->source->name]["half"] = {
            {"page", place.page}, {"at", {place.x, place.y, visible.width / 2.0, visible.height / 2.0}}};
    }
    return group;
}

// The folder with a group's pages and its group.json.
fs::path MakeGroup(const std::string& name, const std::vector<const SvgSource*>& sources, const Cache& cache) {
    // The name counts because the page files are called after it. Shared parts count too, as they
    // already stand in each source's text.
    std::string recipe = kPicturesVersion + name + "\n";
    for (const SvgSource* source : sources) recipe += RecipeOf(*source);
    return cache.Get(recipe, [&](const fs::path& folder) {
        std::vector<Drawn> drawn(sources.size());
        ForEachOnAllCores(sources.size(), [&](size_t i) { drawn[i] = Draw(*sources[i], cache); });
        // GroupsOf makes no group without a source, so there is a first one.
        const bool alone = sources[0]->page == "own";
        const Group group = alone ? PackAlone(drawn[0], name, folder) : PackTogether(drawn, name, folder, cache);
        WriteFile(folder / "group.json", Json{{"pages", group.pages}, {"pictures", group.pictures}}.dump());
    });
}

std::vector<SvgSource> ReadSources(const fs::path& folder, const fs::path& art) {
    std::vector<fs::path> files;
    for (const fs::path& file : FilesBelow(folder, {".svg"})) {
        // Looks at the first folder alone: shared/gem.svg is skipped, UI/shared/gem.svg would be a
        // picture.
        if (*file.lexically_relative(folder).begin() != "shared") files.push_back(file);
    }
    std::vector<SvgSource> sources(files.size());
    ForEachOnAllCores(files.size(), [&](size_t i) { sources[i] = SvgSource::Read(folder, files[i], art); });
    return sources;
}

void CheckReferences(const std::vector<SvgSource>& sources) {
    // The empty name counts as known, so a source without a pressed or off picture passes.
    std::set<std::string> names{""};
    for (const SvgSource& source : sources) names.insert(source.name);
    for (const SvgSource& source : sources) {
        for (const std::string& other : {source.pressed, source.off})
            if (!names.contains(other))
                throw std::runtime_error("art/" + source.name + ".svg: no picture " + other + " to take its place");
    }
}

std::map<std::string, std::vector<const SvgSource*>> GroupsOf(const std::vector<SvgSource>& sources) {
    std::map<std::string, std::vector<const SvgSource*>> groups;
    for (const SvgSource& source : sources) {
        std::string group = source.page;
        if (group == "own") {
            group = source.name;
            // The group's name becomes part of a file name, where a slash would mean a folder:
            // UI/Panel is saved as UI-Panel.
            std::replace(group.begin(), group.end(), '/', '-');
        }
        groups[group].push_back(&source);
    }
    return groups;
}

}  // namespace

void MakePictures(const fs::path& folder, const fs::path& art, Output& output, const Cache& cache) {
    const std::vector<SvgSource> sources = ReadSources(folder, art);
    CheckReferences(sources);
    const std::map<std::string, std::vector<const SvgSource*>> groups = GroupsOf(sources);

    std::vector<std::string> names;
    for (const auto& [name, members] : groups) names.push_back(name);
    std::vector<fs::path> folders(names.size());
    // Each result goes to the slot of its name, so the joining below follows the sorted names and
    // not whichever group is done first.
    ForEachOnAllCores(names.size(), [&](size_t i) { folders[i] = MakeGroup(names[i], groups.at(names[i]), cache); });

    Json pages = Json::array();
    Json pictures = Json::object();
    for (const fs::path& made : folders) {
        const Json group = Json::parse(ReadFile(made / "group.json"));
        for (const auto& [picture, description] : group["pictures"].items()) {
            pictures[picture] = description;
            // The count of pages from earlier groups is the offset: after 3 of them, page 1
            // becomes 4. This group's own pages may therefore be appended only after its pictures.
            pictures[picture]["page"] = description["page"].get<size_t>() + pages.size();
            if (description.contains("half"))
                pictures[picture]["half"]["page"] = description["half"]["page"].get<size_t>() + pages.size();
        }
        for (const Json& page : group["pages"]) {
            const fs::path file = page["file"].get<std::string>();
            output.Copy(made / file.filename(), file);
            pages.push_back(page);
        }
    }
    output.Write("pictures.json", Json{{"pages", pages}, {"pictures", pictures}}.dump());
}
