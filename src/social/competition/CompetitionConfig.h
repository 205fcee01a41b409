#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Date.h"
#include "engine/base/Json.h"

// The competition's events, as the backend lists them. The last list that could be read is kept, so that an event goes
// on without a network.
class CompetitionConfig {
public:
    static constexpr int kHighestLeague = 6;

    // Settings of the competition as a whole.
    struct Config {
        struct LeagueData {
            int league = 0;  // 1 is the lowest
            int groupMaxCount = 0;
            int downgradePlace = 0;  // who ends here or further down goes down a league
            int upgradePlace = 0;    // who ends here or better goes up

            int ChangeAt(int place) const { return place <= upgradePlace ? 1 : place >= downgradePlace ? -1 : 0; }

            static void Fields(auto& field, auto& data) {
                field("league", data.league);
                field("groupMaxCount", data.groupMaxCount);
                field("downgradePlace", data.downgradePlace);
                field("upgradePlace", data.upgradePlace);
            }
        };

        static constexpr const char* kCacheKey = "Config.Competition.Config";

        bool enabled = false;
        int maxDoneLevel = 0;  // open from there on
        std::vector<LeagueData> leagues;

        const LeagueData* League(int league) const;  // none when it isn't configured

        void Save() const;
        static void Clear();
        static std::optional<Config> LoadSaved();

        static void Fields(auto& field, auto& config) {
            field("enabled", config.enabled);
            field("maxDoneLevel", config.maxDoneLevel);
            field("leagues", config.leagues);
        }
    };

    // How many of each a place brings; of unlimited lives, the minutes.
    struct Reward {
        int flyPlusLine = 0;
        int areaPlusLine = 0;
        int color = 0;
        int bow = 0;
        int boomerang = 0;
        int glow = 0;
        int lives = 0;
        int coins = 0;

        static void Fields(auto& field, auto& reward) {
            field("fly_plus_line", reward.flyPlusLine);
            field("area_plus_line", reward.areaPlusLine);
            field("color", reward.color);
            field("bow", reward.bow);
            field("boomerang", reward.boomerang);
            field("glow", reward.glow);
            field("lives", reward.lives);
            field("coins", reward.coins);
        }
    };

    struct LeagueReward {
        int league = 0;
        std::vector<Reward> rewards;  // of places 1, 2, 3, and 4 to 10

        static void Fields(auto& field, auto& reward) {
            field("league", reward.league);
            field("rewards", reward.rewards);
        }
    };

    struct Data {
        int eventId = 0;
        Date startDate;   // UTC
        Date endDate;     // not part of the event any more
        int element = 0;  // see CompetitionElement
        std::vector<LeagueReward> rewards;
        int androidMinVersion = 0;
        int iosMinVersion = 0;

        // None, with what is wrong, for a row that lacks something.
        static std::optional<Data> Read(const Json& row, std::string* error);

        bool RunsAt(const Date& now) const { return startDate <= now && now < endDate; }
        const Reward* RewardFor(int league, int index) const;  // by the place from 0; none from the 11th on

        // All but the dates, see Read.
        static void Fields(auto& field, auto& data) {
            field("eventId", data.eventId);
            field("element", data.element);
            field("androidMinVersion", data.androidMinVersion);
            field("iosMinVersion", data.iosMinVersion);
            field("rewards", data.rewards);
        }
    };

    // None when the reply can't be read as a whole. Nothing is kept of it then.
    static std::optional<CompetitionConfig> Read(const Json& reply);
    static std::optional<CompetitionConfig> LoadLocal();
    static void Clear();
    void Save() const;

    const std::vector<Data>& Configs() const { return configs_; }
    const Data* Item(int eventId) const;
    const Data* ActiveData() const;  // that runs now
    Date NextStart() const;          // the first date for none
    Date NearestEnd() const;         // of the running event, else of the next one

private:
    static constexpr const char* kCacheKey = "Config.Competition.Data";

    std::string text_;
    std::vector<Data> configs_;
};
