#pragma once

#include <vector>

#include "events/GameEventButtons.h"
#include "views/BaseDialog.h"

class CanvasGroup;
class CompleteLevelDialog;
class IceSculptureGameEvent;
class LevelUpGameEvent;

// Stands beside the dialog before a level and the one after it, and goes with that. After a win it counts the level,
// and the next tap hands out the gift that it may have brought.
class GameEventsPanelDialog : public DataContextDialog<Ref<BaseDialog>> {
public:
    Ref<Button> buttonBlocker;  // the whole screen, after a win
    Ref<CanvasGroup> tiles;
    std::vector<Ref<GameEventButtonBase>> events;

    void ClickBlocker();
    void UpdateLayout();
    template <class T>
    T* GetEventButton() const {
        for (const auto& button : events)
            if (auto* found = dynamic_cast<T*>(button.Get())) return found;
        return nullptr;
    }

    static bool HasEvents();  // that it could show

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnShowEnd() override;
    void OnViewActive(bool active) override;
    void OnDestroy() override;

private:
    CompleteLevelDialog* Result() const;  // none before a level
    void LeaveFriendsTouchable() const;
    GameEventProgressButton* Find(GameEventType type) const;
    template <class Event>
    void Show();
    void Drop(GameEventType type);
    void HandOut(IceSculptureGameEvent* sculpture, LevelUpGameEvent* levelUp);

    bool isOutdated_ = false;  // all that it has shown are over
    Subscriptions subscriptions_;
};
