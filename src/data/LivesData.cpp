/*
 * Works out lives and remaining times from the counts and dates in VellCloudMain. UpdateLivesState
 * and UpdateUnlimitedLivesState turn the dates into restoreTime_ and unlimitedTime_, which State,
 * RestoreFullTime and UseLive read, so their answers are only as fresh as the last update. Methods
 * that change lives alter the stored values first, then update, then end in SaveAndTell. Growing
 * lives follow TimeUtils::UtcNow, unlimited time follows ServerTime.
 */
#include "data/LivesData.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <limits>
#include <utility>

#include "backend/ServerTime.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseSender.h"
#include "foundation/utils/TimeUtils.h"

namespace {

constexpr int kMostMinutes = std::numeric_limits<int>::max() / 60;  // in seconds it is a whole number, too

VellCloudMain& Cloud() { return VellCloudHelper::Cloud(); }

void SetUnlimitedStart(const Date& start) {
    Cloud().livesUnlimitedStart = start;
    Cloud().isUnlimitedStartOwn = !ServerTime::IsUpdated();
}

}  // namespace

int LivesData::MaxLives() const { return START_LIVES + Cloud().livesAdditional; }
int LivesData::AdditionalLives() const { return Cloud().livesAdditional; }

int LivesData::Lives() const {
    // When a level takes one of 5 lives, 4 are stored and 1 is lent, so 5 still show. A bonus life
    // isn't added, as MaxLives has already shrunk with it.
    int lent = wasBonusLife_ ? 0 : usedLivesForLocation_;
    return std::clamp(Cloud().livesCount + lent, 0, MaxLives());
}

void LivesData::SetLivesCount(int count) { Cloud().livesCount = std::clamp(count, 0, MaxLives()); }

LivesState LivesData::StateOf(int lives) const {
    if (lives <= 0) return LivesState::EMPTY;
    return lives < MaxLives() ? LivesState::ENABLE : LivesState::FULL;
}

LivesState LivesData::State() const { return unlimitedTime_ > 0 ? LivesState::UNLIMITED : StateOf(Lives()); }

LivesState LivesData::AnimateState(int timeToAnimate, int livesToAnimate) const {
    if (timeToAnimate < static_cast<int64_t>(unlimitedTime_)) return LivesState::UNLIMITED;
    return StateOf(Lives() - livesToAnimate);
}

uint32_t LivesData::RestoreFullTime() const {
    int missing = MaxLives() - Lives();
    if (missing <= 0 || Cloud().livesLastUsedDate <= Date::Min()) return 0;
    // With 3 missing and 600 seconds to the next one, this is 2 * 1800 + 600 = 4200.
    return static_cast<uint32_t>(missing - 1) * RESTORE_DURATION + restoreTime_;
}

void LivesData::UpdateLivesState() {
    if (Lives() == MaxLives()) {
        restoreTime_ = 0;
        return;
    }
    const TimeSpan duration = TimeSpan::FromSeconds(RESTORE_DURATION);
    Date now = TimeUtils::UtcNow();
    Date lastUsed = Cloud().livesLastUsedDate;
    if (lastUsed >= now) {  // the clock has just been started, or the device's was turned back
        Cloud().livesLastUsedDate = now;
        restoreTime_ = RESTORE_DURATION;
        SaveAndTell();
        return;
    }
    Date begin = now - duration;  // of the life that is growing now, if the last one came then
    // lastUsed stays fixed while the stored date moves on. Last used 4000 seconds ago with 3
    // missing: begin lies 1800, then 3600 seconds back, which gives two lives; at 5400 it stops,
    // and 5400 - 4000 = 1400 seconds remain.
    for (; begin > lastUsed && Lives() < MaxLives(); begin -= duration) {
        Cloud().livesLastUsedDate += duration;
        SetLivesCount(Cloud().livesCount + 1);
    }
    if (Lives() < MaxLives()) {
        restoreTime_ = static_cast<uint32_t>((lastUsed - begin).TotalSeconds());
        return;
    }
    // The minimum date says that no life is growing.
    Cloud().livesLastUsedDate = Date::Min();
    restoreTime_ = 0;
    SaveAndTell();
}

// They are paid for: no clock that was wrong or set back takes them or makes them last longer.
void LivesData::UpdateUnlimitedLivesState() {
    VellCloudMain& cloud = Cloud();
    unlimitedTime_ = 0;
    if (cloud.livesUnlimitedCount <= 0) return;
    const TimeSpan all = TimeSpan::FromMinutes(cloud.livesUnlimitedCount);
    const TimeSpan most = TimeSpan::FromMinutes(cloud.livesUnlimitedLeft);
    Date now = ServerTime::UtcNow();
    TimeSpan left = cloud.livesUnlimitedStart + all - now;
    // livesUnlimitedLeft holds what was left at the last update, so more than that means that the
    // clock went back.
    bool isWrong = left > most || left < TimeSpan();
    if (isWrong && !ServerTime::IsAwaited()) {
        if (left < TimeSpan()) {
            // Otherwise they rest until the backend tells the time.
            if (ServerTime::IsUpdated() || !ParseSender::HasBackend()) ClearUnlimitedLives();
            return;
        }
        // Leaves exactly the last known rest: of 60 minutes with 20 left, the start is put 40
        // minutes before now.
        SetUnlimitedStart(now + most - all);
        cloud.SaveLocalData();
    }
    if (isWrong) left = most;
    unlimitedTime_ = static_cast<uint32_t>(left.TotalSeconds());
    // Rounded up, so that the limit isn't below what is really left: 19.5 minutes stored as 19
    // would look wrong at the next update.
    int minutes = static_cast<int>(std::ceil(left.TotalMinutes()));
    if (std::exchange(cloud.livesUnlimitedLeft, minutes) != minutes) cloud.SaveLocalData();
}

void LivesData::UseLive() {
    usedLivesForLocation_ = 0;
    wasBonusLife_ = false;
    isFullLivesOnStart_ = Cloud().livesCount == MaxLives();
    if (State() == LivesState::UNLIMITED) return;
    if (Cloud().livesAdditional > 0) {
        usedLivesForLocation_ = 1;
        wasBonusLife_ = true;
        --Cloud().livesAdditional;
        // MaxLives has just dropped by one, so storing the same count again clamps it, from 7 of 7
        // to 6 of 6.
        SetLivesCount(Cloud().livesCount);
    } else if (Lives() > 0) {
        // With 600 seconds to go, 1200 have passed, and the date is put that far back so that the
        // growing life keeps its progress. With none growing, -1 puts the date one second ahead.
        int passed = restoreTime_ == 0 ? -1 : RESTORE_DURATION - static_cast<int>(restoreTime_);
        SetLivesCount(Cloud().livesCount - 1);
        usedLivesForLocation_ = 1;
        Cloud().livesLastUsedDate = TimeUtils::UtcNow() - TimeSpan::FromSeconds(passed);
    }
    UpdateLivesState();
    SaveAndTell();
}

void LivesData::RestoreLive() {
    if (usedLivesForLocation_ > 0 && !wasBonusLife_) {
        usedLivesForLocation_ = 0;
        SetLivesCount(Cloud().livesCount + 1);
    }
    UpdateLivesState();
    SaveAndTell();
}

void LivesData::AddLive() {
    SetLivesCount(Cloud().livesCount + 1);
    UpdateLivesState();
    SaveAndTell();
}

void LivesData::Refill() {
    // Counted from the minimum date, the loop in UpdateLivesState has time enough for every
    // missing life.
    Cloud().livesLastUsedDate = Date::Min();
    UpdateLivesState();
    SaveAndTell();
}

void LivesData::AddAdditionalLives(int count) {
    Cloud().livesAdditional += count;
    Refill();
}

void LivesData::AddUnlimitedTime(uint32_t minutesToAdd, bool refill) {
    VellCloudMain& cloud = Cloud();
    ServerTime::CountAbsence();
    UpdateUnlimitedLivesState();
    // Time that has run out unnoticed takes nothing from what comes.
    SetUnlimitedStart(ServerTime::UtcNow() + TimeSpan::FromSeconds(unlimitedTime_) -
                      TimeSpan::FromMinutes(cloud.livesUnlimitedCount));
    // Adding 30 minutes to 60 of which 10 are left: the start now lies 50 minutes back, the count
    // becomes 90, and 40 remain. The cap keeps the total within kMostMinutes.
    int minutes = static_cast<int>(std::min<int64_t>(minutesToAdd, kMostMinutes - cloud.livesUnlimitedCount));
    cloud.livesUnlimitedCount += minutes;
    cloud.livesUnlimitedLeft += minutes;
    UpdateUnlimitedLivesState();
    if (refill)
        Refill();
    else
        SaveAndTell();
}

void LivesData::ClearUnlimitedLives() {
    Cloud().livesUnlimitedCount = 0;
    Cloud().livesUnlimitedLeft = 0;
    Cloud().livesUnlimitedStart = Date::Min();
    // Returns early on the count of 0, so the two methods don't call each other endlessly.
    UpdateUnlimitedLivesState();
    SaveAndTell();
}

void LivesData::SaveAndTell() {
    Cloud().SaveLocalData();
    OnLivesUpdate();
}
