#pragma once

#include <algorithm>
#include <memory>
#include <vector>

#include "engine/base/Json.h"
#include "events/GameEventDuration.h"
#include "foundation/types/GameEventType.h"

struct LevelUpGameEventProgress;
struct StorySaleGameEventProgress;
struct IceSculptureGameEventProgress;

// How far the player has come in an event. It is kept between two runs of the game.
struct GameEventProgress {
    using Kinds = JsonKinds<GameEventProgress, LevelUpGameEventProgress, StorySaleGameEventProgress,
                            IceSculptureGameEventProgress>;
    static std::shared_ptr<GameEventProgress> Create(const Json& object);  // none for a kind that we don't know
    virtual ~GameEventProgress() = default;

    int gameEventId = 0;  // of its model
    GameEventType gameEventType = GameEventType::Undefined;
    GameEventDurationTime timeBegin;
    Date timeBeginInDateTime;
    Date timeEndInDateTime;  // for this player: the event itself may go on
    bool hasStarted = false;
    bool hasEnded = false;
    bool expired = false;  // the player's time has run out
    bool showedWelcome = false;

    static void Fields(auto& field, auto& progress) {
        field("GameEventId", progress.gameEventId);
        field("GameEventType", progress.gameEventType);
        field("TimeBegin", progress.timeBegin);
        field("TimeBeginInDateTime", progress.timeBeginInDateTime);
        field("TimeEndInDateTime", progress.timeEndInDateTime);
        field("HasStarted", progress.hasStarted);
        field("HasEnded", progress.hasEnded);
        field("Expired", progress.expired);
        field("ShowedWelcome", progress.showedWelcome);
    }
};

struct LevelUpGameEventProgress : GameEventProgress {
    int winsCount = 0;
    bool giftReceived = false;

    static void Fields(auto& field, auto& progress) {
        GameEventProgress::Fields(field, progress);
        field("winsCount", progress.winsCount);
        field("giftReceived", progress.giftReceived);
    }
};

enum class StorySaleProgressParts { PART_1, PART_2, PART_3 };

struct StorySaleGameEventProgress : GameEventProgress {
    static constexpr int DIALOG_SHOW_RATE_IN_DAYS = 1;
    static constexpr size_t PARTS = 3;

    std::vector<StorySaleProgressParts> boughtParts;
    std::vector<StorySaleProgressParts> tappedParts;
    Date lastImageUpdateDate;
    Date lastDialogShowDate;
    bool isPaid = false;  // the player had bought something before the sale began
    uint32_t iteration = 0;

    bool IsPartBought(StorySaleProgressParts part) const { return Has(boughtParts, part); }
    bool AreAllPartsBought() const { return boughtParts.size() == PARTS; }
    void PartBought(StorySaleProgressParts part) { Add(boughtParts, part); }
    void PartTapped(StorySaleProgressParts part) { Add(tappedParts, part); }

    static void Fields(auto& field, auto& progress) {
        GameEventProgress::Fields(field, progress);
        field("boughtParts", progress.boughtParts);
        field("tappedParts", progress.tappedParts);
        field("lastImageUpdateDate", progress.lastImageUpdateDate);
        field("lastDialogShowDate", progress.lastDialogShowDate);
        field("isPaid", progress.isPaid);
        field("iteration", progress.iteration);
    }

private:
    using Parts = std::vector<StorySaleProgressParts>;
    static bool Has(const Parts& parts, StorySaleProgressParts part) {
        return std::ranges::find(parts, part) != parts.end();
    }
    static void Add(Parts& parts, StorySaleProgressParts part) {
        if (!Has(parts, part)) parts.push_back(part);
    }
};

struct IceSculptureGameEventProgress : GameEventProgress {
    DateInfo dateStarted;  // the window in which it began
    int winsCount = 0;
    std::vector<int> winsRewarded;  // numbers of the gifts that were granted
    bool greated = false;           // the sculpture is done, and the player has seen it

    static void Fields(auto& field, auto& progress) {
        GameEventProgress::Fields(field, progress);
        field("DateStarted", progress.dateStarted);
        field("WinsCount", progress.winsCount);
        field("WinsRewarded", progress.winsRewarded);
        field("Greated", progress.greated);
    }
};
