#pragma once

#include <memory>
#include <vector>

#include "screens/announce/BaseAnnounceDialog.h"

class DragonBonesAnimation;
class LocGoalsList;
class Template;

// What the level asks for, before its board appears.
class LevelGoalAnnounceDialog : public BaseAnnounceDialog<std::shared_ptr<LocGoalsList>> {
public:
    Ref<Button> btnSkip;
    Ref<DragonBonesAnimation> mainFigureAnimation;  // these three may be missing
    Ref<DragonBonesAnimation> mainFigureExitAnimation;
    Ref<DragonBonesAnimation> petFigureAnimation;
    std::vector<Ref<SceneObject>> normalLevelObjects;
    std::vector<Ref<SceneObject>> hardLevelObjects;

    bool isHardLevel = false;  // to be set before Initialize

    bool IsSkipped() const { return isSkipped_; }
    void OnSkip();
    void UpdateLevelDifficulty() const;

protected:
    void OnInitialize() override;
    void OnShowBegin() override;
    void OnHideBegin() override;

private:
    bool isSkipped_ = false;
};

// The goals that are still open, one view for each.
class LevelGoalAnnounceGoalsContainer : public Component {
public:
    std::shared_ptr<Template> goalItemTemplate;

protected:
    void OnStart() override;
};
