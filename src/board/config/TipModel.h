#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <vector>

class ICommand;
class ILevelData;

// The tutorial of a level as the running level sees it. The tutorials' own record derives from it.
class LevelTip {
public:
    virtual ~LevelTip() = default;
    virtual void Initialize() = 0;  // back to the first step
    virtual bool IsTipEnded() const = 0;
    // Shows the step for so many moves made; none when there is none.
    virtual std::shared_ptr<ICommand> NextStep(int /*movesSpent*/) { return nullptr; }
    virtual bool DisabledHints() const { return false; }         // during the step given last
    virtual std::optional<std::vector<int>> Colors() const = 0;  // of the first pieces that fall in
};

// How far the player has come with the tutorial of the running level.
class TipModel {
public:
    // Set by whoever keeps the tutorials; none for most levels.
    static inline std::function<std::shared_ptr<LevelTip>(ILevelData& level)> findTip;

    std::shared_ptr<LevelTip> levelTip;
    bool isSkipped = false;
    bool hintChanged = false;  // a step has locked the hints
    int skipedTipsIndex = 0;   // counted from 1
    bool isShowed = false;

    explicit TipModel(ILevelData& levelData) : levelTip(findTip ? findTip(levelData) : nullptr) {
        if (levelTip) levelTip->Initialize();
    }

    bool IsTipInProgress() const { return !isSkipped && levelTip && !levelTip->IsTipEnded(); }
};
