/*
 * Plain records of when bundles are due: a list for each type of bundle, and in it for each bundle
 * one trigger for the download and one for the launch.
 */
#pragma once

#include <string>
#include <vector>

enum class BundleType { Null, Episodes, DecorationEvent };
enum class BundleTriggerType { CurrentLevel };

// When something is due for a bundle.
struct BundleTriggerModel {
    BundleTriggerType trigger = BundleTriggerType::CurrentLevel;
    std::string value;

    bool IsDue(int doneLevels) const;

    static void Fields(auto& field, auto& model) {
        field("trigger", model.trigger);
        field("value", model.value);
    }
};

struct BundleDataModel {
    std::string name;
    BundleTriggerModel downloadTrigger;
    BundleTriggerModel launchTrigger;
    bool alreadyDownloaded = false;

    // alreadyDownloaded is left out, as it depends on the device: CheckBundlesData works it out
    // and ClearData resets it.
    static void Fields(auto& field, auto& bundle) {
        field("name", bundle.name);
        field("downloadTrigger", bundle.downloadTrigger);
        field("launchTrigger", bundle.launchTrigger);
    }
};

struct BundlesData {
    BundleType bundleType = BundleType::Null;
    std::vector<BundleDataModel> bundles;

    static void Fields(auto& field, auto& data) {
        field("bundleType", data.bundleType);
        field("bundles", data.bundles);
    }
};
