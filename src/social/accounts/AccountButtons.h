#pragma once

#include "engine/scene/SceneObject.h"
#include "foundation/types/StatisticLogLocations.h"

class TextTranslator;

// Connects the player's Facebook account, or takes it off again.
class FBConnectButton : public Component {
public:
    Ref<TextTranslator> textTranslator;
    Ref<SceneObject> rewardImage;  // what the first connection brings
    StatisticLogLocations location = StatisticLogLocations::NONE;

protected:
    void OnWake() override;

private:
    void Refresh();
};

// Connects the account, too; from then on it leads to the players' community. No template has it yet: FBConnectButton
// connects, and FacebookCommunityButton leads there.
class FBConnectInviteButton : public Component {
public:
    Ref<SceneObject> rewardContent;
    Ref<SceneObject> communityContent;
    StatisticLogLocations location = StatisticLogLocations::NONE;

protected:
    void OnWake() override;

private:
    void Refresh();
    void OnClick() const;
};

// No template has it yet: Apple accounts are off.
class AppleSignInButton : public Component {
public:
    bool isConnect = true;  // else it disconnects

protected:
    void OnWake() override;
};
