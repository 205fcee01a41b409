#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/Date.h"
#include "engine/scene/Event.h"

// One stored value: read when it is made, held from then on, and written whenever it changes. What others write under
// the key meanwhile isn't seen.
//
// A default other than 0, false or the first date is written at once where the store has nothing; a text always is.
template <class T>
class LocalSaveObject {
public:
    LocalSaveObject(std::string key, const T& defaultValue);
    LocalSaveObject(const LocalSaveObject&) = delete;
    LocalSaveObject& operator=(const LocalSaveObject&) = delete;

    const T& Value() const { return savedValue_; }
    void SetValue(const T& value);
    void SetValueForced(const T& value);  // doesn't raise OnUpdate

    Event<> OnUpdate;  // after a change was written

private:
    bool Change(const T& value);

    std::string localSaveKey_;
    T savedValue_{};
};

using LocalSaveInt = LocalSaveObject<int>;
using LocalSaveBool = LocalSaveObject<bool>;
using LocalSaveFloat = LocalSaveObject<float>;
using LocalSaveString = LocalSaveObject<std::string>;
using LocalSaveLong = LocalSaveObject<int64_t>;

// Keeps whole seconds and no kind: "20210305160709". A damaged text is logged and reads as the default.
class LocalSaveDateTime : public LocalSaveObject<Date> {
public:
    using LocalSaveObject::LocalSaveObject;

    static std::string GetTimestamp(const Date& value);
    static std::string GetTimesString(const Date& value);  // "2021_03_05_16:07"
    static std::optional<Date> GetDateFromTimestamp(std::string_view timestamp);

    std::string ToString(bool formated = false) const {
        return formated ? GetTimesString(Value()) : GetTimestamp(Value());
    }
};
