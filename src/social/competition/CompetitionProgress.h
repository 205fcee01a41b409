#pragma once

#include <array>
#include <string>

// How far the player is in an event of the competition.
class CompetitionProgress {
public:
    static constexpr std::array<int, 3> MULTIPLIERS{30, 10, 1};  // points for a piece; each lost level costs a step

    int eventId = -1;             // none yet
    int collected = 0;            // in won levels
    bool wellComeLogged = false;  // the player has seen the welcome, and takes part from then on
    int group = -1;               // none yet
    int league = 1;
    int multiplier = MULTIPLIERS.front();
    bool lastPlayedExitSuccess = true;  // false: a level was begun and neither won nor lost
    int wonPoints = -1;                 // of a level whose goals are met, while its result is still to come
    bool multipliersShowed = false;
    bool leaguesShowed = false;
    std::string player;  // whose ranking has these points; empty: none yet

    static CompetitionProgress New();   // in the league that the player has reached
    static CompetitionProgress Load();  // a new one when there is none
    void Save() const;
    static void Clear();

    int DowngradedMult() const;
    void DowngradeMult() { multiplier = DowngradedMult(); }
    void EndLevel(bool isWon, int points);
    void TakeUpLevel() { EndLevel(wonPoints >= 0, wonPoints); }  // the game broke off in one

    static void Fields(auto& field, auto& progress) {
        field("EventId", progress.eventId);
        field("Collected", progress.collected);
        field("wellComeLogged", progress.wellComeLogged);
        field("group", progress.group);
        field("league", progress.league);
        field("Multiplier", progress.multiplier);
        field("LastPlayedExitSuccess", progress.lastPlayedExitSuccess);
        field("wonPoints", progress.wonPoints);
        field("multipliersShowed", progress.multipliersShowed);
        field("leaguesShowed", progress.leaguesShowed);
        field("player", progress.player);
        field.OnlyWritten("DowngradedMult", progress.DowngradedMult());
    }
};
