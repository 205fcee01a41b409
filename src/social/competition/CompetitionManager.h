#pragma once

#include <limits>
#include <optional>
#include <string>

#include "board/turn/LocState.h"
#include "engine/draw/Picture.h"
#include "foundation/types/BaseController.h"
#include "social/competition/CompetitionConfig.h"
#include "social/competition/CompetitionEvents.h"
#include "social/competition/CompetitionLeaders.h"
#include "social/competition/CompetitionLevel.h"
#include "social/competition/CompetitionProgress.h"

class BaseDialog;

// The competition. While one of its events runs, players collect one kind of piece in new levels. Each piece brings
// points by a multiplier that lost levels lower; won levels bank them. The backend ranks players in groups of a league.
// When the event is over, the place in the group brings a prize and perhaps another league.
//
// Without a network everything goes on but the ranking. What can't be sent now is sent later.
class CompetitionManager : public BaseController {
public:
    enum class State {
        Default = 0,    // nothing is decided yet, or the result was claimed
        Result = 1,     // the event of the progress is over: its final ranking is fetched and shown
        PreActive = 2,  // an event runs, and its dialogs haven't had their turn in this run of the game
        Active = 3,
    };

    Event<int> OnLocalCollect;                                    // what this level has brought by now
    Event<const std::string&, const PicturePtr&> OnAvatarLoaded;  // of a player, by the Facebook id

    CompetitionManager();

    void ReadConfig();
    void Init(std::optional<CompetitionConfig::Config> settings);  // none: those of the last configuration
    void Update();                                                 // each frame

    bool IsAvailable() const;
    bool IsWellcomeShowed() const { return progress_.wellComeLogged; }
    const CompetitionConfig::Data* ActiveData() const { return events_.ActiveData(); }
    const CompetitionConfig::Data* PlayedEvent() const;  // the running one, if the player takes part in it
    bool IsAtStake() const;  // a lost level would lower the multiplier, and has brought something
    int CurrentMultiplier() const { return progress_.multiplier; }
    int DowngradedMultiplier() const { return progress_.DowngradedMult(); }
    int Collected() const { return progress_.collected; }
    int LocalCollected() const { return level_.Collected(); }
    bool IsMultipliersShowed() const { return progress_.multipliersShowed; }
    bool UpdateSuccess() const { return updateSuccess_; }  // the last exchange with the backend went well
    bool IsConnected() const { return isOnline_ && updateSuccess_; }
    State GetState() const { return state_; }
    bool HasResultOf(int eventId) const { return state_ == State::Result && progress_.eventId == eventId; }
    const std::optional<CompetitionConfig::Config>& ParseConfig() const { return settings_; }
    const CompetitionLeaders::Ranking* Ranking() const { return leaders_.Of(progress_.eventId); }

    // Dialogs; none when there is nothing to show.
    BaseDialog* ShowLeaderboardDialog();
    BaseDialog* ShowWellcome();
    BaseDialog* ShowLeaguesDialog();
    BaseDialog* ShowMultiplierInfoDialog();
    void OnEventButtonClick();

    void LogWelcomeShowed();  // the player takes part from now on
    // The final place from 0, or -1 for who isn't ranked. Most places have no prize.
    void ClaimReward(int index, const CompetitionConfig::Reward* reward);
    void CheckUpdatedResultForEvent();
    void UpdateParseResult();  // tells the backend the player's points, as soon as that makes sense
    bool IsUpdating() const { return isUpdating_; }
    bool HasPointsToTell() const;  // and could tell them
    void CheatAddCollected(int count);

private:
    static constexpr double kNever = std::numeric_limits<double>::infinity();

    void AttachOnce();
    void OnProgressReset();
    void OnNewPlayerId();  // the same game goes on
    bool IsOver() const;   // the event of the progress
    void SetResult();
    void StartRecord();  // without an event
    void TakeEvent(const CompetitionConfig::Data& event);

    bool IsUpToDate() const;
    void WatchNetwork();
    bool CanUpdate() const;
    void FollowEvent();  // by the time that the backend has told
    void Send();
    void OnUpdated(const Json& reply);
    bool ParseLeaders(const Json& reply);
    void TakePlace(const Json& rows);
    void TakePoints(int ranked);
    void UpdateLocalLeaders();
    const CompetitionPlaceItem* Player() const;
    void AskForAvatars();

    void OnScreenChanged(const std::string& screen);
    void ShowButton();
    void BeginLevel();
    void OnLevelState(LocState state);
    void LeaveLevel();
    void EndLevel(bool isWon);
    void CheckDialogs();
    void QueueWellcome();
    void QueueLeagues();
    void QueueLeaderboard();
    void BecomeActive();
    bool HasClimbed() const;
    void ShowForButton();

    State state_ = State::Default;
    std::optional<CompetitionConfig::Config> settings_;
    CompetitionEvents events_;
    CompetitionProgress progress_;
    CompetitionLeaders leaders_;
    CompetitionLevel level_;
    bool isAttached_ = false;

    bool isOnline_ = false;  // and the backend has told the time
    double lookAt_ = 0;      // when the network is looked at again
    bool updateSuccess_ = false;
    bool isUpdating_ = false;
    double updateAt_ = kNever;  // after a failure
    int toldPoints_ = 0;        // that the backend knows
    int updateIterator_ = 0;
};
