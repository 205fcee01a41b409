/*
 * Reads a list of files and a list of servers, and joins them into addresses on demand. A file
 * refers to its server by name, and that name is looked up at each call, so a file whose server
 * isn't listed still loads but has an empty address.
 */
#include "data/config/FileStorageConfigData.h"

#include <algorithm>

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

std::string FileStorageConfigData::FileUrl(const std::string& name, const std::string& urlSuffix) const {
    // With the server "S/", the suffix "v2/" and the file "a.xml" the result is "S/v2/a.xml". No
    // slash is added, so the parts must bring their own.
    auto file = std::ranges::find(fileStorageData.fileConfigs, name, &FileConfigModel::name);
    std::string server = file == fileStorageData.fileConfigs.end() ? "" : ServerUrl(file->globalUrlName);
    return server.empty() ? "" : server + urlSuffix + file->url;
}

std::string FileStorageConfigData::ServerUrl(const std::string& name) const {
    const auto& servers = fileStorageData.globalServerConfigs;
    // Of two servers with the same name the first counts.
    auto server = std::ranges::find(servers, name, &GlobalServerConfigModel::name);
    return server == servers.end() ? "" : server->url;
}
