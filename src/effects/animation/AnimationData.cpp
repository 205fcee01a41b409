/*
 * Derives the asset paths of a skeleton catalogue from its folder.
 */
#include "effects/animation/AnimationData.h"

// For "Animations/UI" with isUi the UI material is "Animations/UI/texture_UI_Mat"; without isUi
// that path stays empty.
BonesData::BonesData(const std::string& dataName, const std::string& folderPath, bool isUi)
    : DataName(dataName),
      SkeletonPath(folderPath + "/skeleton"),
      TextureJsonPath(folderPath + "/texture"),
      TexturePath(folderPath + "/texture"),
      MaterialPath(folderPath + "/texture_Mat"),
      UiMaterialPath(isUi ? folderPath + "/texture_UI_Mat" : ""),
      FolderPath(folderPath) {}
