#include "views/text/TimeLeftText.h"

#include "foundation/localisation/Language.h"
#include "foundation/utils/TextUtils.h"

std::string TimeLeftText(TimeSpan left) { return TextUtils::ToTime(left, Language::Translate("icon_date"), 1); }
