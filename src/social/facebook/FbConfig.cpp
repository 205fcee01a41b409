#include "social/facebook/FbConfig.h"

#include "backend/CloudConfig.h"

// A developer's backend has pictures of its players, too.
void FbConfig::OnInitialize() {
    if (!CloudConfig::OtherBackend().empty()) apiPath = CloudConfig::OtherBackend() + "graph/";
}
