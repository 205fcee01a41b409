#pragma once

#include <vector>

#include "engine/draw/Picture.h"
#include "screens/gifts/LevelUpGiftDialog.h"
#include "social/competition/CompetitionConfig.h"

// The chest for a place in the final ranking. What is in it belongs to the player as soon as the dialog opens.
class CompetitionRewardDialog : public LevelUpGiftDialog {
public:
    std::vector<PicturePtr> closedChests;  // of places 1, 2, 3, and all further ones
    std::vector<PicturePtr> openChests;

    static std::vector<Award> Awards(const CompetitionConfig::Reward& reward);
    void Show(int place, const CompetitionConfig::Reward& reward);  // from 1

protected:
    void OnBackButton() override { Close(); }
};
