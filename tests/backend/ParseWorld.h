#pragma once

#include <functional>
#include <map>
#include <string>
#include <utility>
#include <vector>

#include "backend/CloudLocalSave.h"
#include "backend/VellCloudMain.h"
#include "backend/wallet/CloudDiamondsManager.h"
#include "data/SavedGame.h"
#include "engine/net/Http.h"

// A backend in memory: it changes its rows when it is asked, and answers when the test wants it to.
class ParseTables {
public:
    ParseTables();
    ~ParseTables();

    std::map<std::string, std::map<std::string, Json>> classes;
    float delay = 0.1f;                               // seconds until an answer; the game gives up earlier than some
    bool isLost = false;                              // no request gets there
    bool isSlow = false;                              // changes of rows get there with Arrive(), or before the next
    std::string refused;                              // a request that fails, as it stands in `asked`
    std::vector<std::string> asked;                   // "PUT Player", "isDeviceIFAinDB"
    std::function<void(const std::string&)> onAsked;  // before it is handled
    std::map<std::string, std::function<Json(const Json& body)>> functions;  // of the test, beside those below

    std::string Add(const std::string& className, Json row);
    Json& Only(const std::string& className);  // the row of a class that has one
    int Count(const std::string& request) const;
    bool IsUnderWay() const { return !underWay_.empty(); }
    void Arrive() { Arrive(TakeUnderWay()); }
    std::vector<HttpRequest> TakeUnderWay() { return std::exchange(underWay_, {}); }  // for Arrive, when the test wants
    void Arrive(const std::vector<HttpRequest>& requests);

private:
    void Take(const HttpRequest& request, const Http::Answer& answer);
    Json Handle(const HttpRequest& request);
    Json Handle(const std::string& method, const std::string& path, const Json& body);
    Json Find(const std::string& className, const std::string& where) const;
    Json Call(const std::string& function, const Json& body);
    Json DevicesOf(const std::string& field, const Json& value) const;

    std::vector<HttpRequest> underWay_;
    int lastId_ = 0;
};

// A game whose player has agreed to everything, beside such a backend.
struct ParseWorld : SavedGame {
    static constexpr int kStartDiamonds = 500;

    ParseWorld() { Begin(); }
    ~ParseWorld();

    void Begin();
    void Restart();    // after it was killed
    void Reinstall();  // on the same device
    static void Pass(float seconds);
    static void Sync() {
        Cloud().StartSync(false);
        Pass(5);
    }
    static void Win(int level);
    static VellCloudMain& Cloud() { return VellCloudMain::Instance(); }
    static CloudDiamondsManager& Diamonds() { return Cloud().Diamonds(); }
    Json& Player() { return tables.Only("Player"); }
    // Somebody plays on with this player elsewhere.
    void PlayElsewhere(int maxDoneLevel, int diamonds);
    // Who plays, too; answers the id of that player.
    std::string AddFriend(const std::string& fbId) {
        tables.Add("Friendship", {{"playerFbId", Cloud().facebookUserId}, {"friendId", fbId}});
        return tables.Add("Player", {{"fbId", fbId}, {"fbActive", true}});
    }

    ParseTables tables;
};
