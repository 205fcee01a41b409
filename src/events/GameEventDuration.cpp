/*
 * Builds windows from a begin and a length in minutes, filling in the end point so that the
 * duration is whole.
 */
#include "events/GameEventDuration.h"

#include "events/APIExtensions.h"

DateInfo DateInfo::Once(const Date& date, double minutes) {
    Date end = date + TimeSpan::FromMinutes(minutes);
    return {date, minutes, {APIExtensions::ToGameEventDurationTime(date), APIExtensions::ToGameEventDurationTime(end)}};
}

DateInfo DateInfo::Repeated(const GameEventDurationTime& begin, double minutes) {
    TimeSpan length = TimeSpan::FromMinutes(minutes);
    // The date stays at its default, as only the points of the week place this window.
    return {{}, minutes, {begin, APIExtensions::ToGameEventDurationTimeFromDuration(begin, length)}};
}
