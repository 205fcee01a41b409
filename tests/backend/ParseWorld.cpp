/*
 * Answers the game's HTTP requests in tests from maps of JSON rows. Take decides whether a request
 * is lost, held back or handled; Handle then reads method and path and goes on to Find, Call or a
 * change of a row. Rows change at once, but the answer goes out later through Answers::PostAfter,
 * so a test has to let frames pass before the game hears of it. ParseWorld starts the game against
 * these tables and starts it anew without emptying them.
 */
#include "ParseWorld.h"

#include <algorithm>
#include <cstdlib>
#include <utility>

#include "data/AppSettings.h"
#include "engine/base/Device.h"
#include "engine/scene/FrameLoop.h"

namespace {

// ParseTables::Handle cuts as many characters off a URL as this and "parse/" have, so the game's
// backendUrl has to be this one.
constexpr const char* kRoot = "http://backend.test/";
constexpr const char* kDeviceKey = "Static.deviceUniqueID";

std::string Decoded(const std::string& text) {
    std::string plain;
    for (size_t i = 0; i < text.size(); ++i) {
        if (text[i] == '%') {
            plain += static_cast<char>(std::strtol(text.substr(i + 1, 2).c_str(), nullptr, 16));
            i += 2;
        } else {
            plain += text[i];
        }
    }
    return plain;
}

// Fields that aren't named stay as they are. An increment of 5 makes 505 of 500, and a missing
// field counts as 0. An object with another "__op" is stored as it came.
void Change(Json& row, const Json& fields) {
    for (const auto& [name, value] : fields.items()) {
        if (value.is_object() && value.value("__op", "") == "Increment")
            row[name] = row.value(name, 0) + value["amount"].get<int>();
        else
            row[name] = value;
    }
}

// Queries inside queries let everything pass.
bool Fits(const Json& held, const Json& wanted) { return wanted.contains("$inQuery") || held == wanted; }

// One fitting condition is enough. Just the first member of each is compared, so a condition
// should hold a single field.
bool FitsOne(const Json& row, const Json& conditions) {
    return std::ranges::any_of(conditions, [&](const Json& condition) {
        return row.value(condition.begin().key(), Json()) == condition.begin().value();
    });
}

}  // namespace

ParseTables::ParseTables() {
    // The server keeps a pointer to this object, so the object must stay where it is until the
    // destructor takes the server off.
    Http::SetServer([this](const HttpRequest& request, const Http::Answer& answer) { Take(request, answer); });
}

ParseTables::~ParseTables() { Http::SetServer({}); }

std::string ParseTables::Add(const std::string& className, Json row) {
    // One counter serves all classes and never goes back: a Player and then a Device get "Player1"
    // and "Device2", and a deleted id isn't given out again.
    std::string id = className + std::to_string(++lastId_);
    row["objectId"] = id;
    row["createdAt"] = "2024-12-20T18:00:00.000Z";
    classes[className][id] = std::move(row);
    return id;
}

Json& ParseTables::Only(const std::string& className) {
    auto& rows = classes[className];
    if (rows.size() != 1) throw std::runtime_error(className + " has " + std::to_string(rows.size()) + " rows");
    return rows.begin()->second;
}

int ParseTables::Count(const std::string& request) const {
    return static_cast<int>(std::ranges::count(asked, request));
}

Json ParseTables::Handle(const HttpRequest& request) {
    std::string path = request.url.substr(std::string(kRoot).size() + std::string("parse/").size());
    return Handle(request.method, path, request.body ? ParseJson(*request.body).value_or(Json()) : Json());
}

void ParseTables::Arrive(const std::vector<HttpRequest>& requests) {
    for (const HttpRequest& request : requests) Handle(request);
}

void ParseTables::Take(const HttpRequest& request, const Http::Answer& answer) {
    bool isChange = request.method == "PUT";
    if (isLost || (isSlow && isChange)) {
        // A slow change waits for Arrive while the game gets an error after its own timeout, so
        // the row can still change after the game has given up.
        if (!isLost) underWay_.push_back(request);
        Answers::PostAfter(isLost ? delay : request.timeout, [answer] { answer({.error = "no way"}); });
        return;
    }
    // Changes held back earlier go first, so that rows change in the order the game asked for it.
    if (isChange) Arrive();
    Json reply = Handle(request);
    HttpResponse response{.status = reply.is_null() ? 404 : 200, .text = reply.is_null() ? "{}" : JsonText(reply)};
    // Handle has changed the rows by now, so a request that times out here has still had its
    // effect.
    if (delay > request.timeout) response = {.error = "timed out"};
    Answers::PostAfter(std::min(delay, request.timeout), [answer, response] { answer(response); });
}

Json ParseTables::Handle(const std::string& method, const std::string& path, const Json& body) {
    if (path == "batch") {
        Json results = Json::array();
        // Each part goes through Handle by itself and is noted in `asked`, unlike the batch. One
        // that fails doesn't stop the rest.
        for (const Json& one : body["requests"]) {
            std::string inner = one["path"].get<std::string>().substr(std::string("/parse/").size());
            Json reply = Handle(one["method"], inner, one.value("body", Json()));
            results.push_back(reply.is_null() ? Json{{"error", {{"code", 1}}}} : Json{{"success", reply}});
        }
        return results;
    }
    // In "classes/Player/Player1" the slashes are at 7 and 14, which gives the name "Player" and
    // the rest "Player1". After a "?" the rest is the query.
    size_t slash = path.find('/');
    size_t end = path.find_first_of("/?", slash + 1);
    std::string name = path.substr(slash + 1, end - slash - 1);
    std::string rest = end == std::string::npos ? "" : path.substr(end + 1);
    bool isFunction = path.starts_with("functions/");
    asked.push_back(isFunction ? name : method + " " + name);
    if (onAsked) onAsked(asked.back());
    // Compared after onAsked, so that callback can still refuse the request it is told of. A null
    // reply becomes a 404, or an error within a batch.
    if (asked.back() == refused) return {};
    if (isFunction) return Call(name, body);
    if (method == "GET") return Find(name, rest);
    if (method == "POST") return {{"objectId", Add(name, body)}, {"createdAt", "2024-12-20T18:00:00.000Z"}};
    auto row = classes[name].find(rest);
    if (row == classes[name].end()) return {};
    if (method == "DELETE")
        classes[name].erase(row);
    else
        Change(row->second, body);
    return {{"updatedAt", "2024-12-20T18:00:00.000Z"}};
}

Json ParseTables::Find(const std::string& className, const std::string& query) const {
    Json where;
    size_t begin = query.find("where=");
    if (begin != std::string::npos)
        where = *ParseJson(Decoded(query.substr(begin + 6, query.find('&', begin) - begin - 6)));
    // The condition may be JSON inside a JSON string, which takes a second parse. Without a
    // condition `where` stays null, has no members, and each row fits.
    if (where.is_string()) where = *ParseJson(where.get<std::string>());
    Json found = Json::array();
    if (!classes.contains(className)) return {{"results", found}};
    for (const auto& [id, row] : classes.at(className)) {
        bool fits = true;
        for (const auto& [name, value] : where.items())
            fits = fits && (name == "$or" ? FitsOne(row, value) : Fits(row.value(name, Json()), value));
        if (fits) found.push_back(row);
    }
    return {{"results", found}};
}

// Follows the pointer in a device's playerId to the player's row and compares the field there.
// Devices whose player has no row are left out.
Json ParseTables::DevicesOf(const std::string& field, const Json& value) const {
    Json found = Json::array();
    for (const auto& [id, device] : classes.at("Device")) {
        auto player = classes.at("Player").find(device.value("playerId", Json::object()).value("objectId", ""));
        if (player != classes.at("Player").end() && player->second.value(field, Json()) == value)
            found.push_back(device);
    }
    return found;
}

Json ParseTables::Call(const std::string& function, const Json& body) {
    Json result = true;
    // The test's own functions come first and so replace built-in ones of the same name. An
    // unknown name answers true.
    if (auto own = functions.find(function); own != functions.end()) {
        result = own->second(body);
    } else if (function == "isDeviceIFAinDB") {
        result = Json::array();
        for (const auto& [id, device] : classes["Device"])
            if (device.value("uniqueId", Json()) == body["uniqueId"]) result.push_back(device);
    } else if (function == "removeDevice") {
        classes["Device"].erase(body["deviceId"].get<std::string>());
    } else if (function == "removePlayer") {
        classes["Player"].erase(body["playerId"].get<std::string>());
    } else if (function == "getDeviceCountLinkedToFb") {
        result = DevicesOf("fbId", body["fbId"]);
    } else if (function == "getDeviceCountAppleSignIn") {
        result = DevicesOf("appleUID", body["appleUID"]);
    } else if (function == "findPlayersByFbIds") {
        result = Json::array();
        for (const auto& [id, player] : classes["Player"])
            if (std::ranges::count(body["fbIds"], player.value("fbId", Json())) > 0) result.push_back(player);
    } else if (function == "timestamp") {
        result = 1734717600000;  // 2024-12-20 18:00
    }
    return {{"result", result}};
}

ParseWorld::~ParseWorld() { Device::SetNetwork({}); }

void ParseWorld::Begin() {
    Device::SetNetwork(NetworkReach::Local);
    AppSettings::Instance().backendUrl = kRoot;
    InitCloudData data{.deviceId = CloudLocalSave::DeviceUniqueID(),
                       .devicePlatform = "otherOS",
                       .gameVersion = 5,
                       .startDiamondCount = kStartDiamonds};
    Cloud().Initialize(data);
    Cloud().UpdateInputData(data);
}

void ParseWorld::Restart() {
    StartAgain(Clock::UtcNow());
    Begin();
}

void ParseWorld::Reinstall() {
    // The device's id has to outlive the wipe: the rows in `tables` stay, and the game comes back
    // to them under the same id.
    std::string device = Store::GetText(kDeviceKey);
    Store::DeleteAll();
    Store::SetText(kDeviceKey, device);
    Restart();
}

void ParseWorld::Pass(float seconds) {
    constexpr float kFrame = 0.05f;
    // Rounds up to whole frames: 0.12 seconds take three of them, which is 0.15.
    for (float passed = 0; passed < seconds; passed += kFrame) FrameLoop::Step(kFrame);
}

void ParseWorld::Win(int level) { App::SaveData().maxDoneLevel.SetValue(level); }

void ParseWorld::PlayElsewhere(int maxDoneLevel, int diamonds) {
    Change(Player(), {{"maxDoneLevel", maxDoneLevel},
                      {"starsCount", maxDoneLevel},
                      {"diamonds", diamonds},
                      {"CurrentDevice", "AA-BB"}});
}
