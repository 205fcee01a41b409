#pragma once

#include <string>
#include <vector>

#include "engine/base/Json.h"

// A file that the game fetches, by the name that the game knows it by.
struct FileConfigModel {
    std::string name;
    std::string url;            // behind that of its server
    std::string globalUrlName;  // the server

    static void Fields(auto& field, auto& config) {
        field("name", config.name);
        field("url", config.url);
        field("globalUrlName", config.globalUrlName);
    }
};

struct GlobalServerConfigModel {
    std::string name;
    std::string url;

    static void Fields(auto& field, auto& config) {
        field("name", config.name);
        field("url", config.url);
    }
};

struct FileStorageModel {
    std::vector<FileConfigModel> fileConfigs;
    std::vector<GlobalServerConfigModel> globalServerConfigs;

    static void Fields(auto& field, auto& model) {
        field("fileConfigs", model.fileConfigs);
        field("globalServerConfigs", model.globalServerConfigs);
    }
};

// Where the game's content is.
struct FileStorageConfigData {
    FileStorageConfigData() = default;
    explicit FileStorageConfigData(const Json& table);  // of the configuration, whose keys are others

    FileStorageModel fileStorageData;

    // Empty for unknown names. The suffix stands between the server's address and the file's.
    std::string FileUrl(const std::string& name, const std::string& urlSuffix) const;
    std::string ServerUrl(const std::string& name) const;

    static void Fields(auto& field, auto& data) { field("FileStorageData", data.fileStorageData); }
};
