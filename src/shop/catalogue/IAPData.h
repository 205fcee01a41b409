/*
 * Maps the backend's JSON about purchases to structs: Fields() ties a key to the member that holds
 * its value, and ListIAPData takes the list found under "results".
 */
#pragma once

#include <string>
#include <vector>

#include "engine/base/Date.h"

// A purchase of the player as the backend has written it down.
struct IAPData {
    std::string objectId;
    int levelNum = 0;
    int levelMode = 0;
    std::string product;
    int counter = 0;
    int location = 0;
    int maxDoneLevel = 0;
    int platform = 0;
    double price = 0;
    int version = 0;
    int diamondsLeft = 0;
    int realDiamondsLeft = 0;
    Date createdAt;

    // Both parameters are auto, so this one list of keys fits a const and a changeable object
    // alike. The strings are the keys of the JSON and have to stay even if a member is renamed.
    static void Fields(auto& field, auto& data) {
        field("objectId", data.objectId);
        field("levelNum", data.levelNum);
        field("levelMode", data.levelMode);
        field("product", data.product);
        field("counter", data.counter);
        field("location", data.location);
        field("maxDoneLevel", data.maxDoneLevel);
        field("platform", data.platform);
        field("price", data.price);
        field("version", data.version);
        field("diamondsLeft", data.diamondsLeft);
        field("realDiamondsLeft", data.realDiamondsLeft);
        field("createdAt", data.createdAt);
    }
};

struct ListIAPData {
    std::vector<IAPData> results;

    static void Fields(auto& field, auto& list) { field("results", list.results); }
};
