#pragma once

#include <string>

#include "engine/base/Date.h"
#include "foundation/pools/SingletonScriptableObject.h"

struct Version {
    int major = 0;
    int minor = 0;
    int build = 0;
    int versionCode = 0;  // what the store counts

    // The digits of the three numbers one behind the other: 1.10.5 is 1105. Servers compare versions by it.
    int IntValue() const;
    std::string ToString() const;

    static void Fields(auto& field, auto& version) {
        field("Major", version.major);
        field("Minor", version.minor);
        field("Build", version.build);
        field("VersionCode", version.versionCode);
    }
};

// When the build was made, in UTC. Its text has the hours of the 12-hour clock without their half of the day.
class BuildDate {
public:
    explicit BuildDate(bool now = true);  // else the first date that there is

    Date BuildDateTime() const;  // the first date that there is when the text is none
    void SetBuildDateTime(const Date& date);
    const std::string& ToString() const { return dateString_; }

    static void Fields(auto& field, auto& date) { field("DateString", date.dateString_); }

private:
    std::string dateString_;
};

// Written when a build is made.
class BuildConfig : public SingletonScriptableObject<BuildConfig> {
public:
    ::Version versionAndroid;  // holds on every platform
    ::BuildDate buildDate;

    int VersionInt() const { return versionAndroid.IntValue(); }
    int VersionCode() const { return versionAndroid.versionCode; }
    std::string Version() const { return std::to_string(VersionInt()); }

    static void Fields(auto& field, auto& config) {
        field("VersionAndroid", config.versionAndroid);
        field("BuildDate", config.buildDate);
    }
};
