/*
 * Keeps a date and a number as one text, read once in the constructor and rewritten by each
 * SetValue. Writing and date parsing name the same culture, so the text doesn't depend on the
 * player's locale.
 */
#include "foundation/saved/LocalSaveKeyValuePair.h"

#include <optional>
#include <vector>

#include "engine/base/Date.h"
#include "engine/base/Log.h"
#include "engine/base/Store.h"
#include "foundation/utils/CompositeFormat.h"
#include "foundation/utils/Culture.h"
#include "foundation/utils/DateText.h"
#include "foundation/utils/NumberText.h"
#include "foundation/utils/StringUtil.h"

namespace {

std::optional<std::pair<Date, int>> ReadSavedPair(std::string_view text, std::string_view separator) {
    std::vector<std::string> parts = *StringUtil::Split(text, separator);
    // Empty parts go before the count, so a stray separator at either end does no harm, while a
    // date without a number fails.
    std::erase(parts, "");
    if (parts.size() != 2) return {};
    auto date = ParseDate(parts[0], Culture::kEnUs);
    auto number = ParseInt(parts[1]);
    if (!date || !number) return {};
    return std::pair(*date, *number);
}

}  // namespace

template <class T1, class T2>
LocalSaveKeyValuePair<T1, T2>::LocalSaveKeyValuePair(std::string localSaveKey, const T1& defaultKey,
                                                     const T2& defaultValue)
    : localSaveKey_(std::move(localSaveKey)), localSaveValue_(defaultKey, defaultValue) {
    if (!Store::Has(localSaveKey_)) return;
    auto saved = ReadSavedPair(Store::GetText(localSaveKey_), SEPARATOR);
    if (!saved) Log::Error("{} is not a saved pair", localSaveKey_);
    // The defaults from the caller survive only where the key is absent.
    localSaveValue_ = saved.value_or(KeyValuePair());
}

template <class T1, class T2>
void LocalSaveKeyValuePair<T1, T2>::SetValue(const KeyValuePair& keyValuePair) {
    localSaveValue_ = keyValuePair;
    // Key() and Value() read the member, so it must be assigned first.
    Store::SetText(localSaveKey_, *Format(Culture::kEnUs, "{0}{1}{2}", Key(), SEPARATOR, Value()));
}

template class LocalSaveKeyValuePair<Date, int>;
