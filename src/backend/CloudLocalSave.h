#pragma once

#include <string>

#include "foundation/pools/MonoSingleton.h"

// Keeps what VellCloudMain holds between two runs, under keys that begin with "cloud.".
class CloudLocalSave : public MonoSingleton<CloudLocalSave> {
public:
    void Initialize();  // reads it, or in the very first run writes a new player's

    // After every change that matters, often several times in a frame: the disk sees one write at the frame's end.
    void Write();
    void Read();

    void ClearProgress();  // what the player has reached; wallet and accounts stay
    void ClearAllData();

    static std::string DeviceUniqueID();  // made by the device, kept from the first time on

private:
    void ForgetProgress();
};
