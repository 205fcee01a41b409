#include "social/facebook/FbConfig.h"

#include "backend/CloudConfig.h"
#include "engine/net/Http.h"

std::string FbConfig::PictureAddress(const std::string& userId, const std::string& query) {
    const std::string& other = CloudConfig::OtherBackend();
    const std::string& root = Instance().apiPath;
    if (other.empty() && root.empty()) return "";
    return (other.empty() ? root : other + "graph/") + Http::Escape(userId) + "/picture?" + query;
}
