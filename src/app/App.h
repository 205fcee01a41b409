#pragma once

#include <memory>

class AppControllers;
class AppData;
class AppView;
class CompetitionManager;
class DataManager;
class EpisodesManager;
class GameEventsManager;
class GoldenPotManager;
class LeaderBoardsManager;
class LevelRedactor;
class LocalSaveData;
class Location;
class MediaController;
class PlayerForceTransactionManager;
class RewardsManager;
class StarChestsManager;

// Where everybody finds the objects that the whole game shares. They are built together, in a fixed order, when one of
// them is first asked for, and end with the run of the application; the next run gets new ones. While they are being
// built, what comes later in that order can't be asked for: constructors keep to what stands, and look up the rest when
// they are used.
//
// There is no Location while no level runs.
class App {
public:
    static AppControllers& Controllers();
    static AppData& Models();
    static MediaController& Media();
    static LocalSaveData& SaveData();
    static AppView& View();

    static ::Location* Location();  // the running level
    static void SetLocation(std::shared_ptr<::Location> location);

    static LevelRedactor* Redactor();
    static ::GameEventsManager* GameEventsManager();
    static ::DataManager* DataManager();
    static ::EpisodesManager* EpisodesManager();
    static ::PlayerForceTransactionManager* PlayerForceTransactionManager();
    static ::StarChestsManager* StarChestsManager();
    static ::LeaderBoardsManager* LeaderBoardsManager();
    static RewardsManager* RewardManager();
    static ::GoldenPotManager* GoldenPotManager();
    static ::CompetitionManager* CompetitionManager();

private:
    struct Shared;
    static Shared& All();
    static void End();
    static Shared* shared_;
    static const bool kEnds;
};
