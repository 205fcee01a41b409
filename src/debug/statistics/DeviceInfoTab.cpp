/*
 * Lists facts about the device as rows of a title and a value. Generate first fills infoList in
 * the debug model, then makes an InfoItem for each entry, and has the rows colored at the end.
 */
#include "debug/statistics/DeviceInfoTab.h"

#include <fmt/format.h>

#include "backend/CloudLocalSave.h"
#include "debug/DebugTools.h"
#include "engine/base/Device.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"

COMPONENT(InfoItem, TableItem).Needs("titleText", &InfoItem::titleText).Needs("infoText", &InfoItem::infoText);
COMPONENT(DeviceInfoTab, BaseCreatorTab);

void InfoItem::UpdateData(const InfoData& data) {
    titleText->text = data.title;
    infoText->text = data.info;
}

void DeviceInfoTab::InitData() {
    const ScreenFacts& screen = Device::Screen();
    // The list is replaced, not added to, so another run doesn't double its entries. Their order
    // here is the order in which the rows are made. The screen size is rounded to whole numbers:
    // 1080.0 by 2339.6 reads "1080x2340".
    DebugTools::Model()->infoList = {{"deviceUniqueIdentifier", CloudLocalSave::DeviceUniqueID()},
                                     {"operatingSystem", Device::SystemName()},
                                     {"deviceType", Device::Kind()},
                                     {"graphicsMemorySize", std::to_string(screen.graphicsMegabytes)},
                                     {"systemMemorySize", std::to_string(Device::MemoryMegabytes())},
                                     {"deviceName", Device::Name()},
                                     {"deviceModel", Device::Model()},
                                     {"graphicsDeviceName", screen.graphicsName},
                                     {"graphicsDeviceVendor", screen.graphicsVendor},
                                     {"graphicsDeviceVersion", screen.graphicsVersion},
                                     {"screenSize", fmt::format("{:.0f}x{:.0f}", screen.size.x, screen.size.y)}};
}

void DeviceInfoTab::Generate() {
    InitData();
    for (const InfoData& row : DebugTools::Model()->infoList) GenerateItem<InfoItem>().UpdateData(row);
    // Called once after the loop, when the rows are all there.
    UpdateItemsColor();
}
