/*
 * Fills a dialog with the ids and versions that describe a player's installation, each as a
 * coloured caption and value in one label. The values come from the cloud, the device, the build
 * and the remote configuration when the dialog begins to show, and ColoredText turns each pair
 * into a line with rich-text tags.
 */
#include "views/dialogs/SettingsPlayerInfoDialog.h"

#include <fmt/format.h>

#include "app/App.h"
#include "backend/VellCloudMain.h"
#include "data/AppData.h"
#include "data/ServerConfigGameData.h"
#include "engine/base/Device.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/build/BuildConfig.h"

COMPONENT(SettingsPlayerInfoDialog, BaseDialog)
    .Field("colorCaption", &SettingsPlayerInfoDialog::colorCaption)
    .Field("colorText", &SettingsPlayerInfoDialog::colorText)
    .Needs("buttonOk", &SettingsPlayerInfoDialog::buttonOk)
    .Needs("textPlayerId", &SettingsPlayerInfoDialog::textPlayerId)
    .Needs("textDeviceId", &SettingsPlayerInfoDialog::textDeviceId)
    .Needs("textDeviceUniqueId", &SettingsPlayerInfoDialog::textDeviceUniqueId)
    .Needs("textFacebookId", &SettingsPlayerInfoDialog::textFacebookId)
    .Needs("textGameVersion", &SettingsPlayerInfoDialog::textGameVersion)
    .Needs("textServerVersion", &SettingsPlayerInfoDialog::textServerVersion);

namespace {

std::string Colored(const Color& color, const std::string& text) {
    // Adding 0.5 before the cut rounds to the nearest whole number: 0.5 becomes 128, written as
    // 80. Channels must lie between 0 and 1, as 2.0 would give 510 and a third hex digit.
    auto channel = [](float value) { return static_cast<int>(value * 255 + 0.5f); };
    // The fixed FF makes the text opaque whatever alpha the colour has.
    return fmt::format("<color=#{:02X}{:02X}{:02X}FF>{}</color>", channel(color.r), channel(color.g), channel(color.b),
                       text);
}

}  // namespace

void SettingsPlayerInfoDialog::OnWake() {
    AddController(*buttonOk, [this] { Close(); });
}

void SettingsPlayerInfoDialog::OnShowBegin() {
    BaseDialog::OnShowBegin();
    // Read on showing and not on waking, so the lines hold the values of that moment.
    const VellCloudMain& cloud = VellCloudHelper::Cloud();
    int server = App::Models().remoteConfig->serverGameVersion;
    textPlayerId->text = ColoredText("Player ID:", cloud.playerId);
    textDeviceId->text = ColoredText("Device ID:", cloud.currentDevice);
    textDeviceUniqueId->text = ColoredText("Device unique ID:", Device::UniqueId());
    textFacebookId->text = ColoredText("Facebook ID:", cloud.facebookUserId);
    textGameVersion->text = ColoredText("Game version:", BuildConfig::Instance().Version());
    // A negative version counts as unknown and is passed on empty, which ColoredText shows as a
    // dash; 0 is still shown as a number.
    textServerVersion->text = ColoredText("Server version:", server < 0 ? "" : std::to_string(server));
}

std::string SettingsPlayerInfoDialog::ColoredText(const std::string& caption, const std::string& text) const {
    return Colored(colorCaption, caption) + " " + Colored(colorText, text.empty() ? "—" : text);
}
