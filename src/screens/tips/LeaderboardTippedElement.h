#pragma once

#include "screens/tips/TippedElement.h"

// As UITippedElement, for tutorials over the leaderboard. What is used there can also be a text field, by a tap into
// it.
class LeaderboardTippedElement : public TippedElement {
public:
    Ref<Control> actionButton;

    static LeaderboardTippedElement* GetElement(const std::string& key);

    void ProvideAction() { ActionProvided(); }
    void RemoveAllListeners() { ActionProvided.Clear(); }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    Subscription click_;
};
