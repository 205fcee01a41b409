/*
 * Turns a form from the level editor into a call on the archive and the outcome into an XML reply.
 * Answer picks the work by path, then by the fields "action" and "type", and the chosen method
 * reads its fields, asks the archive and prints a document. The helpers throw when a field is
 * missing or malformed, so the methods check nothing themselves: what they throw ends in Answer
 * and becomes an error reply.
 */
#include "levels/LevelService.h"

#include <algorithm>
#include <pugixml.hpp>
#include <sstream>
#include <stdexcept>

#include "foundation/utils/NumberText.h"

namespace {

constexpr int kMostLevelsOfPage = 10'000;

// An empty field counts as present; only a missing one throws.
std::string TextOf(const LevelService::Form& form, const char* name) {
    auto field = form.find(name);
    if (field == form.end()) throw std::runtime_error(std::string("The request has no ") + name + ".");
    return field->second;
}

int NumberOf(const LevelService::Form& form, const char* name) {
    if (auto number = ParseInt(TextOf(form, name))) return *number;
    throw std::runtime_error(std::string("The request has no number as ") + name + ".");
}

// Raw format adds no indentation or line breaks between the elements.
std::string Print(const pugi::xml_document& document) {
    std::ostringstream text;
    document.save(text, "", pugi::format_raw | pugi::format_no_declaration);
    return text.str();
}

std::string Refuse(const std::string& reason) {
    pugi::xml_document document;
    pugi::xml_node data = document.append_child("data");
    data.append_attribute("status") = "error";
    data.append_attribute("msg") = reason.c_str();
    return Print(document);
}

// One whose drawing can't be read is there all the same, with the reason in place of its text.
void Add(pugi::xml_node data, const StoredLevel& level, LevelArchive& archive) {
    pugi::xml_node element = data.append_child("levelVal");
    element.append_attribute("levelId") = level.id;
    element.append_attribute("levelNum") = level.number;
    element.append_attribute("isPrivate") = level.isPrivate;
    element.append_attribute("author") = level.account.c_str();
    element.append_attribute("worldNum") = level.world;
    element.append_attribute("isInGame") = LevelArchive::IsInGame(level.id);
    try {
        // Set as character data, so a level's own XML arrives escaped, as one string: <a/> is sent
        // as &lt;a/&gt;, not as a child element.
        element.text() = archive.Text(level).c_str();
    } catch (const std::exception& error) {
        element.text() = error.what();
    }
}

}  // namespace

// Whatever stands between the two ends of a tutorial path is ignored, so each such path gets the
// same file. Other unknown paths give none, whereas an unknown action or type gives an error
// reply.
std::optional<std::string> LevelService::Answer(const Request& request) {
    bool wantsTutorials = request.path.starts_with("/dev/tips/") && request.path.ends_with("/tipsWV.xml");
    if (!wantsTutorials && request.path != "/dev/index.php") return {};
    try {
        if (wantsTutorials) return ReadFile(tutorials_);
        if (TextOf(request.fields, "action") != "levels") throw std::runtime_error("There are only levels here.");
        std::string type = TextOf(request.fields, "type");
        if (type == "getAll") return List(request.fields);
        if (type == "getOne") return GetOne(request.fields);
        if (type == "save") return Save(request.fields);
        if (type == "removeOne") return Remove(request.fields);
        throw std::runtime_error("Nobody knows how to " + type + " levels.");
    } catch (const std::exception& error) {
        return Refuse(error.what());
    }
}

std::string LevelService::List(const Form& form) {
    const std::string account = TextOf(form, "userId");
    const int world = NumberOf(form, "worldNum");
    auto levels = archive_.List(account, world, TextOf(form, "isPrivate") == "1");
    pugi::xml_document document;
    pugi::xml_node data = document.append_child("data");
    // Counts the levels before paging, so that the editor can work out the number of pages.
    data.append_attribute("count") = static_cast<int>(levels.size());
    if (account == LevelArchive::kProduction) data.append_attribute("nextNum") = archive_.NextNumberOfGame(world);
    size_t begin = 0, end = levels.size();
    // Without "pageNum" the whole list is sent, and "levelsPerPage" isn't needed.
    if (form.contains("pageNum")) {
        auto size = static_cast<size_t>(std::clamp(NumberOf(form, "levelsPerPage"), 0, kMostLevelsOfPage));
        // Pages count from 1, and 0 is taken as the first. Of 25 levels at 10 a page, page 3 runs
        // from 20 to 25; page 4 would begin at 30, is held to 25 and so is empty.
        begin = std::min(end, size * static_cast<size_t>(std::max(NumberOf(form, "pageNum") - 1, 0)));
        end = std::min(end, begin + size);
    }
    // Texts are read only for the levels of this page.
    for (size_t i = begin; i < end; ++i) Add(data, levels[i], archive_);
    return Print(document);
}

std::string LevelService::GetOne(const Form& form) {
    pugi::xml_document document;
    Add(document.append_child("data"), archive_.Find(NumberOf(form, "levelId")), archive_);
    return Print(document);
}

std::string LevelService::Save(const Form& form) {
    // Without "levelId" the level is a new one, marked by -1. "isPrivate" must be there, but any
    // value other than "1" means public.
    StoredLevel level{.id = form.contains("levelId") ? NumberOf(form, "levelId") : -1,
                      .account = TextOf(form, "userId"),
                      .number = NumberOf(form, "levelNum"),
                      .world = NumberOf(form, "worldNum"),
                      .isPrivate = TextOf(form, "isPrivate") == "1"};
    // The reply carries the id that the archive answers, since it may differ from the one sent.
    const int id = archive_.Save(level, TextOf(form, "levelXML"));
    pugi::xml_document document;
    pugi::xml_node data = document.append_child("data");
    data.append_attribute("levelId") = id;
    data.append_attribute("isInGame") = LevelArchive::IsInGame(id);
    return Print(document);
}

// A failed removal throws past the return, so the empty element is sent only after the archive is
// done.
std::string LevelService::Remove(const Form& form) {
    archive_.Remove(NumberOf(form, "levelId"));
    return "<data/>";
}
