/*
 * Declares a tab that lists device facts, and the row that shows one of them.
 */
#pragma once

#include <string>

#include "debug/DebugModel.h"
#include "debug/panel/BaseDebugTab.h"

class Label;

class InfoItem : public TableItem {
public:
    Ref<Label> titleText;
    Ref<Label> infoText;

    // Overwrites both labels, so nothing of an earlier entry remains.
    void UpdateData(const InfoData& data);
};

// What the game runs on.
class DeviceInfoTab : public BaseCreatorTab {
protected:
    void Generate() override;

private:
    static void InitData();
};
