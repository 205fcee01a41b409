/*
 * Lays an optional second JSON file over the settings; without a name or readable text they stay
 * unchanged.
 */
#include "data/AppSettings.h"

#include <utility>

#include "engine/base/Files.h"

namespace {

std::string moreSettings;

}  // namespace

void AppSettings::ReadAlso(std::string file) { moreSettings = std::move(file); }

void AppSettings::OnInitialize() {
    if (auto text = moreSettings.empty() ? std::nullopt : Files::Read(moreSettings)) ReadJson(*text, *this);
}
