#pragma once

#include "engine/scene/Event.h"

// The change event of a record. Handlers belong to one record: a copy begins without any.
class RecordEvent : public Event<> {
public:
    RecordEvent() = default;
    RecordEvent(const RecordEvent&) : Event() {}
    RecordEvent& operator=(const RecordEvent&) { return *this; }
};
