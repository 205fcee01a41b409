#pragma once

#include <string>

// Where a catalogue of skeletons lies among the assets, and under what name the game keeps it.
struct BonesData {
    std::string DataName;
    std::string SkeletonPath;
    std::string TextureJsonPath;
    std::string TexturePath;
    std::string MaterialPath;
    std::string UiMaterialPath;  // empty: none
    std::string FolderPath;

    BonesData() = default;
    BonesData(const std::string& dataName, const std::string& folderPath, bool isUi);
};

struct ArmatureData {
    BonesData bonesData;
    std::string armatureName;
};

// One animation of one figure.
struct AnimationData {
    ArmatureData armatureData;
    std::string animationName;
};
