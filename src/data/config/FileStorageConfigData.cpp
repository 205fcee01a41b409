#include "data/config/FileStorageConfigData.h"

#include "data/config/ConfigReading.h"
#include "foundation/utils/DictionaryUtils.h"

namespace {

std::string Text(const Json& entry, const char* key) { return DictionaryUtils::Get<std::string>(entry, key); }

FileConfigModel ReadFile(const Json& entry) {
    return {.name = Text(entry, "Name"), .url = Text(entry, "Url"), .globalUrlName = Text(entry, "GlobalUrlName")};
}

GlobalServerConfigModel ReadServer(const Json& entry) {
    return {.name = Text(entry, "Name"), .url = Text(entry, "Url")};
}

}  // namespace

FileStorageConfigData::FileStorageConfigData(const Json& table)
    : fileStorageData{
          .fileConfigs = ConfigReading::Each("FileStorageConfig.Files", FindJson(table, "Files"), &ReadFile),
          .globalServerConfigs =
              ConfigReading::Each("FileStorageConfig.GlobalUrls", FindJson(table, "GlobalUrls"), &ReadServer)} {}
