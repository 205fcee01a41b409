/*
 * Holds one player's row, with defaults for a player of whom nothing is known yet, and names the
 * key of each member for the code that reads or writes it.
 */
#pragma once

#include <algorithm>
#include <cstdint>
#include <optional>
#include <string>

#include "engine/base/Date.h"
#include "foundation/utils/MathHelper.h"

// A player's progress, as the backend keeps it.
struct PlayerData {
    std::string objectId;  // the player's id
    int maxDoneLevel = 0;
    int starsCount = 0;
    // Starting at -1 keeps a balance that was never counted apart from one of 0.
    int diamonds = -1;      // free ones, and those
    int realDiamonds = -1;  // paid for; -1 in either: never counted
    bool isPaid = false;
    std::string currentDevice;  // the one that wrote the progress last, see VellCloudMain::CurrentDeviceHash
    std::string smDaBoDate;     // of the last daily bonus
    int smDaBoIndex = 0;        // -1: unset
    int sessionsCount = 0;      // below 0: unset
    std::string extraBoosters;  // gifts, as their text
    int initStep = 0;
    int competitionLeague = 0;
    int version = 0;
    bool isIOS = false;
    bool isAndroid = false;
    bool isTest = false;
    bool isCheater = false;
    std::optional<Date> createDate;

    std::string facebookId;
    bool isFacebookActive = false;
    std::optional<bool> facebookReward;  // none: unknown
    std::string appleUID;
    bool appleActive = false;

    // Each part counts from 0 up, so that a -1 takes nothing off the other: -1 and 5 give 5, and
    // -1 twice gives 0. The sum therefore can't tell never counted from empty; look at the two
    // fields for that.
    int TotalDiamondCount() const {
        // Added in 64 bits, since two large int values would overflow before ToInt sees the sum.
        return MathHelper::ToInt(int64_t{std::max(diamonds, 0)} + std::max(realDiamonds, 0));
    }

    // Some keys differ from their member, such as realDiamond and smdbDate. A member can be
    // renamed freely, but a changed key no longer finds the value in rows that exist.
    static void Fields(auto& field, auto& player) {
        field("objectId", player.objectId);
        field("maxDoneLevel", player.maxDoneLevel);
        field("starsCount", player.starsCount);
        field("diamonds", player.diamonds);
        field("realDiamond", player.realDiamonds);
        field("isPaid", player.isPaid);
        field("CurrentDevice", player.currentDevice);
        field("smdbDate", player.smDaBoDate);
        field("smdbIndex", player.smDaBoIndex);
        field("sessionsCount", player.sessionsCount);
        field("extraBoosters", player.extraBoosters);
        field("initStep", player.initStep);
        field("competitionLeague", player.competitionLeague);
        field("version", player.version);
        field("iOS", player.isIOS);
        field("android", player.isAndroid);
        field("isTest", player.isTest);
        field("isCheater", player.isCheater);
        field("createdAt", player.createDate);
        field("fbId", player.facebookId);
        field("fbActive", player.isFacebookActive);
        field("fbReward", player.facebookReward);
        field("appleUID", player.appleUID);
        field("appleActive", player.appleActive);
    }
};
