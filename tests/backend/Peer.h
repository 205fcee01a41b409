#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Json.h"

// The game's backend, as tools/backend/run starts it. It is started with the first test that needs it, belongs to this
// program alone, and ends with it, however that ends.
class Peer {
public:
    static Peer& Instance();

    void Connect() const;  // this run of the game with it

    // {"down": true}, {"delay": MILLISECONDS}, {"status": 500, "body": "..."}, {"half": true}, {"lost": true}; no
    // member ends that.
    void Misbehave(const Json& faults) { Ask("POST", "faults", faults); }

    // Around the game, with every right, and at once
    std::vector<Json> Rows(const std::string& table, const Json& where = Json::object());
    Json Ask(const std::string& method, const std::string& path, const Json& body = {});  // "parse/classes/Player"

    // Frames take real time here: somebody else has to answer. False after 20 seconds.
    static bool Until(const std::function<bool()>& done);
    static void Settle();  // until the game asks for nothing any more

private:
    Peer();

    std::string address_;
    std::string appKey_;
    std::string masterKey_;
};
