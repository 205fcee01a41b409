/*
 * Keeps the cloud object's fields in the local store, under keys that begin with "cloud.".
 * VisitFields pairs fields with their keys and defaults, and Writer and Reader both go through
 * that list, so saving and loading agree. Initialize reads what is stored, or on the first start
 * clears the fields and writes them. The clearing methods change the fields in memory first and
 * then write the whole list. Consents are stored apart from it, as an array of JSON texts.
 */
#include "backend/CloudLocalSave.h"

#include <algorithm>
#include <string_view>

#include "app/App.h"
#include "backend/VellCloudMain.h"
#include "backend/wallet/CloudDiamondsManager.h"
#include "data/AppData.h"
#include "data/LivesData.h"
#include "data/LocalSaveData.h"
#include "data/UserData.h"
#include "engine/base/Device.h"
#include "engine/base/Json.h"
#include "engine/base/Store.h"
#include "foundation/saved/PlayerPrefsHelper.h"

namespace {

constexpr const char* kConsentKey = "cloud.ConsentLogs";
// This and kConsentKey share the prefix of the listed fields, so no field may be named wasPlay or
// ConsentLogs.
constexpr const char* kWasPlayKey = "cloud.wasPlay";
constexpr const char* kDeviceKey = "Static.deviceUniqueID";
constexpr const char* kNeverTaken = "01/01/0001 00:00:00";  // the daily bonus, as dates are written everywhere

// Names each stored field once: for writing, reading, and a new player's values.
template <class Visitor>
void VisitFields(VellCloudMain& cloud, Visitor&& field) {
    // The defaults serve Reader when a key is missing; Writer ignores them, and the clearing
    // methods set their own values. A new field therefore needs a line here and, if it is to be
    // reset, one in ForgetProgress or ClearAllData.
    CloudDiamondsManager& diamonds = cloud.Diamonds();
    field("offlineSessionsCount", cloud.offlineSessionsCount, 0);
    field("untoldDays", cloud.untoldDays, 0);
    field("untoldPurchases", cloud.untoldPurchases, 0);
    field("lastSmartDailyBonusDate", cloud.smartDailyBonusDate, std::string("01/01/2010 00:00:00"));
    field("SmartDailyBonusIndex", cloud.smartDailyBonusIndex, 1);
    field("wasAnyPurchase", cloud.wasAnyPurchase, false);
    field("takenGift", cloud.takenGift, std::string());
    field("isSetBack", cloud.isSetBack, false);
    field("isFirstCloudSync", cloud.isFirstCloudSync, false);
    field("isNeedAskProgressSync", cloud.isNeedAskProgressSync, false);
    // startDiamondCount must be set before reading, or a missing key gives the wrong balance.
    field("diamondCount", diamonds.virtDiamondsCount, diamonds.startDiamondCount);
    field("extraDiamondCount", diamonds.extraDiamondCount, 0);
    field("realDiamondCount", diamonds.realDiamondCount, 0);
    // The odd spelling is part of the stored key, and Write repeats it. Corrected, it would no
    // longer find what players have saved.
    field("exteraRealDiamondCount", diamonds.extraRealDiamondCount, 0);
    field("sentDiamondCount", diamonds.unanswered.counts.free, -1);
    field("sentRealDiamondCount", diamonds.unanswered.counts.real, -1);
    field("sentExtraDiamondCount", diamonds.unanswered.extras.free, 0);
    field("sentExtraRealDiamondCount", diamonds.unanswered.extras.real, 0);
    field("overtakenDiamondCounts", diamonds.overtaken, std::vector<std::string>());
    field("CurrentDevice", cloud.currentDevice, std::string());
    field("adID", cloud.adID, std::string());
    field("playerId", cloud.playerId, std::string());
    // Being its own default, the field stays as it was when the key is missing.
    field("deviceIFA", cloud.deviceIFA, cloud.deviceIFA);
    field("isProperDeviceName", cloud.isProperDeviceName, false);
    field("facebookUserId", cloud.facebookUserId, std::string());
    field("facebookAvatatURL", cloud.facebookPictureURL, std::string());
    field("facebookName", cloud.facebookName, std::string());
    field("isFBConnectedByAPI", cloud.isFBConnectedByApi, false);
    field("WasFinishedParseFBConnect", cloud.wasFinishedParseFBConnect, false);
    // The key differs from the field: it holds whether the reward was gotten, while the connection
    // is under isFBConnectedByAPI.
    field("wasFBConnected", cloud.fbRewardGotten, false);
    field("fbRewardAskedFor", cloud.fbRewardAskedFor, std::string());
    field("friendsBehindYouIds", cloud.friendsBehindYouIds, std::vector<std::string>());
    field("invitedFriendsIds", cloud.invitedFriendsIds, std::vector<std::string>());
    field("canShowFbDialog", cloud.canShowFBDialog, true);
    field("LivesCount", cloud.livesCount, 0);
    field("LivesAdditional", cloud.livesAdditional, 0);
    field("LivesLastUsed", cloud.livesLastUsedDate, Date::Min());
    field("LivesUnlimitedStart", cloud.livesUnlimitedStart, Date::Min());
    field("LivesUnlimitedCount", cloud.livesUnlimitedCount, 0);
    // Falls back on the count that the line above has just read, so the order of the two matters.
    field("LivesUnlimitedLeft", cloud.livesUnlimitedLeft, cloud.livesUnlimitedCount);
    field("LivesUnlimitedByOwnClock", cloud.isUnlimitedStartOwn, false);
    field("daysActive", cloud.daysActive, 0);
    field("InitStep", cloud.initStep, 0);
    field("competitionLeague", cloud.competitionLeague, 1);
    field("isLeagueNew", cloud.isLeagueNew, false);
    field("appleUID", cloud.appSignInUID, std::string());
}

// The field's type picks the overload, and so the form in which it is stored. The unused last
// argument is the default, there so that Writer and Reader can be called alike. A field of a new
// type needs an overload in both.
struct Writer {
    void operator()(const char* name, int value, int) const { Store::SetInt(Key(name), value); }
    void operator()(const char* name, bool value, bool) const { PlayerPrefsHelper::SetBool(Key(name), value); }
    void operator()(const char* name, const Date& value, const Date&) const {
        PlayerPrefsHelper::SetDateTime(Key(name), value);
    }
    void operator()(const char* name, const std::string& value, const std::string&) const {
        Store::SetText(Key(name), value);
    }
    void operator()(const char* name, const std::vector<std::string>& value, const std::vector<std::string>&) const {
        PlayerPrefsHelper::SetStringArray(Key(name), value);
    }
    // Reader builds its keys with this too: "LivesCount" is stored as "cloud.LivesCount".
    static std::string Key(const char* name) { return std::string("cloud.") + name; }
};

struct Reader {
    void operator()(const char* name, int& value, int absent) const {
        value = Store::GetInt(Writer::Key(name), absent);
    }
    void operator()(const char* name, bool& value, bool absent) const {
        value = PlayerPrefsHelper::GetBool(Writer::Key(name), absent);
    }
    void operator()(const char* name, Date& value, const Date& absent) const {
        value = PlayerPrefsHelper::GetDateTime(Writer::Key(name), absent);
    }
    void operator()(const char* name, std::string& value, const std::string& absent) const {
        value = Store::GetText(Writer::Key(name), absent);
    }
    // Leaves the default unused, so a list with a default other than empty would not get it.
    void operator()(const char* name, std::vector<std::string>& value, const std::vector<std::string>&) const {
        value = PlayerPrefsHelper::GetStringArray(Writer::Key(name));
    }
};

void WriteConsents(const std::vector<ConcentChangeLogData>& consents) {
    std::vector<std::string> texts;
    for (const ConcentChangeLogData& consent : consents) texts.push_back(WriteJson(consent));
    PlayerPrefsHelper::SetStringArray(kConsentKey, texts);
}

std::vector<ConcentChangeLogData> ReadConsents() {
    std::vector<ConcentChangeLogData> consents;
    for (const std::string& text : PlayerPrefsHelper::GetStringArray(kConsentKey)) {
        ConcentChangeLogData consent;
        // A text that can't be parsed is left out without stopping the others, and the next Write
        // drops it from the store as well.
        if (ReadJson(text, consent)) consents.push_back(std::move(consent));
    }
    return consents;
}

}  // namespace

// On the first start the user model and startDiamondCount must be there already, because clearing
// takes the lives from the one and the diamonds from the other.
void CloudLocalSave::Initialize() {
    if (PlayerPrefsHelper::GetBool(kWasPlayKey)) return Read();
    PlayerPrefsHelper::SetBool(kWasPlayKey, true);
    ClearAllData();
}

void CloudLocalSave::Write() {
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    WriteConsents(cloud.consentLogs);
    VisitFields(cloud, Writer());
    const CloudDiamondsManager& diamonds = cloud.Diamonds();
    CloudDiamondsManager::Counts unpaid = diamonds.Unpaid();
    // Must come after VisitFields, whose plain count under the same key it replaces. The price of
    // a purchase without an answer is put back: 80 left and 20 unpaid are stored as 100, so a
    // restart doesn't lose the diamonds along with the callback.
    Store::SetInt("cloud.diamondCount", diamonds.virtDiamondsCount + unpaid.free);
    Store::SetInt("cloud.extraDiamondCount", diamonds.extraDiamondCount + unpaid.free);
    Store::SetInt("cloud.realDiamondCount", diamonds.realDiamondCount + unpaid.real);
    Store::SetInt("cloud.exteraRealDiamondCount", diamonds.extraRealDiamondCount + unpaid.real);
    Store::FlushSoon();
}

void CloudLocalSave::Read() {
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    cloud.consentLogs = ReadConsents();
    VisitFields(cloud, Reader());
}

// Changes memory and leaves writing to its callers, ClearProgress and ClearAllData. Diamonds, the
// player's id and the Facebook name and picture stay; ClearAllData resets those itself.
void CloudLocalSave::ForgetProgress() {
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    cloud.smartDailyBonusDate = kNeverTaken;
    // Not among the stored fields, so it lasts no longer than the session.
    cloud.isSmartDailyUpdated = false;
    cloud.smartDailyBonusIndex = 1;
    cloud.wasFinishedParseFBConnect = false;
    cloud.friendsBehindYouIds.clear();
    // Takes the lives that the user model has now instead of a fixed number.
    cloud.livesCount = App::Models().user->lives->Lives();
    cloud.livesAdditional = 0;
    cloud.livesLastUsedDate = Date::Min();
    cloud.livesUnlimitedStart = Date::Min();
    cloud.livesUnlimitedCount = 0;
    cloud.livesUnlimitedLeft = 0;
    cloud.isUnlimitedStartOwn = false;
    cloud.daysActive = 0;
    cloud.initStep = 0;
    cloud.competitionLeague = 1;
    cloud.isLeagueNew = false;
    cloud.appSignInUID.clear();
}

void CloudLocalSave::ClearProgress() {
    // Lies outside the "cloud." keys, so Read and Write don't touch it.
    Store::SetInt("IsoMapProgress.starsCount", App::SaveData().GetAllStarsCount());
    ForgetProgress();
    Write();
}

void CloudLocalSave::ClearAllData() {
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    ForgetProgress();
    cloud.consentLogs.clear();
    cloud.offlineSessionsCount = cloud.untoldDays = cloud.untoldPurchases = 0;
    for (std::string* text : {&cloud.currentDevice, &cloud.adID, &cloud.playerId, &cloud.deviceIFA,
                              &cloud.facebookUserId, &cloud.facebookPictureURL, &cloud.facebookName})
        text->clear();
    cloud.isProperDeviceName = false;
    cloud.wasAnyPurchase = false;
    cloud.isFBConnectedByApi = false;
    cloud.canShowFBDialog = true;
    cloud.fbRewardGotten = false;
    cloud.fbRewardAskedFor.clear();
    cloud.invitedFriendsIds.clear();
    cloud.takenGift.clear();
    cloud.isFirstCloudSync = cloud.isNeedAskProgressSync = false;
    // Lives in memory alone, so Write has nothing to store for it.
    cloud.cachedServerProgress.reset();
    // Goes through the manager instead of setting counts here, because purchases and writes under
    // way must be cut off from the new balance too. It has to precede Write, which stores these
    // counts.
    cloud.Diamonds().BeginAnew();
    Write();
}

std::string CloudLocalSave::DeviceUniqueID() {
    // The device is asked once and its answer kept, so the id stays the same even if the device
    // later gives another. ClearAllData leaves this key alone.
    if (!Store::Has(kDeviceKey)) Store::SetText(kDeviceKey, Device::UniqueId());
    return Store::GetText(kDeviceKey);
}
