/*
 * Finds pictures by name and gives them their textures. The pictures.json lists are searched in
 * turn until one has the name; a list is parsed on first use and kept until FrameLoop resets. What
 * is found is copied out of the list, and only the copy gets textures and the pictures for pressed
 * and off. A name that is in no list is tried as a file of its own, .png before .jpg.
 */
#include "engine/draw/Picture.h"

#include <fmt/format.h>

#include <filesystem>
#include <map>
#include <nlohmann/json.hpp>
#include <optional>
#include <unordered_map>

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/draw/Pixels.h"
#include "engine/draw/Texture.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Resources.h"

namespace {

// A pictures.json, as the asset makers write it: the game has one, and so has each folder of content that was added
// later. A page is shared by the pictures in use, and goes with the last of them.
struct PictureList {
    struct Page {
        std::string path;
        int width = 0;
        int height = 0;
        std::weak_ptr<Texture> texture;

        // Texture::FromFile only notes the path and the size from the list, so the image file
        // isn't read here yet.
        std::shared_ptr<Texture> Use() {
            auto used = texture.lock();
            if (!used) texture = used = Texture::FromFile(path, width, height);
            return used;
        }
    };

    struct Entry {
        Picture picture;  // without its textures and the pictures that take its place
        size_t page = 0;
        // Kept apart from page, as the half may lie on another one.
        std::optional<size_t> halfPage;
        std::string pressed;
        std::string off;
    };

    std::vector<Page> pages;
    std::unordered_map<std::string, Entry> pictures;
};
std::map<std::string, PictureList> pictureLists;  // by their paths

// This forgets the pages too: one that is still in use isn't found again, and the next picture on
// it gets a new texture.
const bool kPictureListsReset = FrameLoop::OnReset([] { pictureLists.clear(); });

Rect ReadRect(const nlohmann::json& value) {
    auto four = value.get<std::vector<float>>();
    return {four.at(0), four.at(1), four.at(2), four.at(3)};
}

// Turns pixels of the page into fractions of it: [512, 256, 128, 64] on a page of 1024 x 512
// becomes {0.5, 0.5, 0.125, 0.125}.
Rect ReadPlace(const nlohmann::json& entry, const PictureList::Page& page) {
    Rect at = ReadRect(entry.at("at"));
    auto width = static_cast<float>(page.width);
    auto height = static_cast<float>(page.height);
    return {at.x / width, at.y / height, at.width / width, at.height / height};
}

Picture ReadPicture(const std::string& name, const nlohmann::json& entry, const PictureList::Page& page) {
    auto numbers = [&](const char* key) { return entry.at(key).get<std::vector<float>>(); };
    auto point = [&](const char* key) {
        auto two = numbers(key);
        return Vec2{two.at(0), two.at(1)};
    };
    Picture picture;
    picture.name = name;
    picture.size = point("size");
    picture.pivot = point("pivot");
    picture.part = ReadRect(entry.at("part"));
    picture.uv = ReadPlace(entry, page);
    if (entry.contains("border")) {
        auto border = numbers("border");
        // The list has them as left, top, right, bottom: [1, 2, 3, 4] gives left 1, bottom 4,
        // right 3, top 2.
        picture.border = {.left = border.at(0), .bottom = border.at(3), .right = border.at(2), .top = border.at(1)};
    }
    picture.repeats = entry.value("repeat", false);
    if (entry.contains("edge")) picture.edge = Color::Parse(entry.at("edge").get<std::string>());
    return picture;
}

void ReadPictureList(const std::string& path, PictureList& pictureList) {
    // A file without content becomes an empty text, which parse refuses with an exception; ListAt
    // logs it.
    auto list = nlohmann::json::parse(Files::Read(path).value_or(""));
    const std::string folder = std::filesystem::path(path).parent_path();
    // The pages come first, as the pictures need their sizes to work out fractions.
    for (const auto& page : list.at("pages"))
        pictureList.pages.push_back(
            {folder + "/" + page.at("file").get<std::string>(), page.at("width"), page.at("height"), {}});
    for (const auto& [name, entry] : list.at("pictures").items()) {
        PictureList::Entry& read = pictureList.pictures[name];
        read.page = entry.at("page");
        read.picture = ReadPicture(name, entry, pictureList.pages.at(read.page));
        read.pressed = entry.value("pressed", "");
        read.off = entry.value("off", "");
        if (entry.contains("half")) {
            const auto& half = entry.at("half");
            read.halfPage = half.at("page").get<size_t>();
            read.picture.half.uv = ReadPlace(half, pictureList.pages.at(*read.halfPage));
            // The area that the half covers on its page: 64 x 32 gives 2048. Being above 0, it
            // also says that there is a half.
            read.picture.half.pixels = half.at("at").at(2).get<float>() * half.at("at").at(3).get<float>();
        }
    }
}

// The reference stays good while other lists are added, as a std::map doesn't move its elements.
PictureList& ListAt(const std::string& path) {
    auto known = pictureLists.find(path);
    if (known != pictureLists.end()) return known->second;
    // Entered before it is read, so a list that fails is logged once and not read again until the
    // next reset.
    PictureList& list = pictureLists[path];
    try {
        ReadPictureList(path, list);
    } catch (const std::exception& error) {
        Log::Error("{}: {}", path, error.what());
    }
    return list;
}

std::shared_ptr<Picture> FindPicture(const std::string& name) {
    for (const std::string& path : Resources::FilePaths("pictures.json")) {
        PictureList& list = ListAt(path);
        auto found = list.pictures.find(name);
        if (found == list.pictures.end()) continue;
        const PictureList::Entry& entry = found->second;
        // A copy, so that the entry stays without textures; if it held them, its pages would stay
        // loaded as long as the list.
        auto picture = std::make_shared<Picture>(entry.picture);
        picture->texture = list.pages[entry.page].Use();
        if (entry.halfPage) picture->half.texture = list.pages[*entry.halfPage].Use();
        if (!entry.pressed.empty()) picture->pressed = Resources::Load<Picture>(entry.pressed);
        if (!entry.off.empty()) picture->off = Resources::Load<Picture>(entry.off);
        return picture;
    }
    return nullptr;
}

}  // namespace

std::shared_ptr<Picture> Picture::LoadAsset(const std::string& path) {
    if (auto picture = FindPicture(path)) return picture;
    // One that stands alone as a file, such as a downloaded one.
    for (const char* ending : {".png", ".jpg"}) {
        // The ending only chooses the file, Decode goes by the content. After a .png that can't be
        // read, the .jpg still gets its turn.
        auto file = Resources::ReadFile(path + ending);
        auto pixels = file ? Pixels::Decode(*file) : std::nullopt;
        if (file && !pixels) Log::Error("{}{}: no picture that can be read.", path, ending);
        if (!pixels) continue;
        auto picture = FromPixels(*pixels);
        picture->name = path;
        return picture;
    }
    return nullptr;
}

// 200 x 100 pixels at 2 pixels a unit make a picture of 100 x 50 units. The name stays empty for
// the caller to set, as LoadAsset does.
std::shared_ptr<Picture> Picture::FromPixels(const Pixels& pixels, float pixelsPerUnit) {
    auto picture = std::make_shared<Picture>();
    picture->texture = Texture::FromPixels(pixels);
    picture->size = Vec2{static_cast<float>(pixels.width), static_cast<float>(pixels.height)} / pixelsPerUnit;
    picture->part = {0, 0, picture->size.x, picture->size.y};
    picture->uv = {0, 0, 1, 1};
    return picture;
}

// Has no texture, which stands for plain white. Every caller gets the same object, so a change to
// it would show everywhere.
std::shared_ptr<Picture> Picture::White() {
    static const auto kWhite = [] {
        auto white = std::make_shared<Picture>();
        white->name = "White";
        white->size = {1, 1};
        white->part = {0, 0, 1, 1};
        white->uv = {0, 0, 1, 1};
        return white;
    }();
    return kWhite;
}
