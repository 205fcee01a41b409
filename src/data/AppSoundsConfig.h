#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "engine/sound/Sound.h"

class SoundMixer;

// Pieces of the board.
class ElementsSounds : public Component {
public:
    SoundPtr bombCreation;
    SoundPtr areaBombActivated;
    SoundPtr areaBombExplosion;
    SoundPtr lineBombExplosion;
    SoundPtr flyBombActivation;
    SoundPtr flyBombFlying;
    SoundPtr flyBombExplosion;
    SoundPtr colorBombExplosion;
    SoundPtr lockerCrash;
    SoundPtr lockerShake;
    SoundPtr movableBlockerCrash;
    SoundPtr simpleBlockerCrash;
    SoundPtr wakeUpBlockerCrash;
    SoundPtr lighterActivation;
    SoundPtr dropDownCollect;
    SoundPtr jellyCrash;
    SoundPtr snowClear;
    SoundPtr spinShooterExplosion;
    SoundPtr backgroundInfector;
    SoundPtr crossBombExplosion;
    SoundPtr presentFound;
    SoundPtr sideVulnerableHit;
    SoundPtr sideVulnerableActivation;
    SoundPtr donutKnock;
    SoundPtr boomerang;
    SoundPtr boxingFist;
    SoundPtr parasiteCreation;
    SoundPtr parasiteDestroy;
    SoundPtr bubbleDestroy;
    SoundPtr surpriseBoxCrash;
    SoundPtr surpriseBoxShowPresent;
};

// Two bombs swapped with each other.
class GyperReactionsSounds : public Component {
public:
    SoundPtr flyFlyGyperReaction;
    SoundPtr flyBombGyperReaction;
    SoundPtr bombBombGyperReaction;
};

class BoostersSounds : public Component {
public:
    SoundPtr hummerBooster;
    SoundPtr bombBooster;
    SoundPtr swapClick;
    SoundPtr swapMove;
    SoundPtr cantUseBooster;
};

class UISounds : public Component {
public:
    SoundPtr click;
    SoundPtr upgrade;
    SoundPtr repair;
    SoundPtr dialogIn;
    SoundPtr dialogOut;
    SoundPtr purchaseCoins;
    SoundPtr sdbSock;
    SoundPtr sdbOpenTile;
    SoundPtr sdbAddBooster;
    SoundPtr sdbCheckMark;
    SoundPtr sdbAddCoins;
    SoundPtr prelevelGift;
    SoundPtr loading;
    SoundPtr loadingEnd;
    SoundPtr mapTasksTick;
    SoundPtr purchaseReal;
    SoundPtr purchaseDiamonds;
    SoundPtr goalAnnounceAppear;
    SoundPtr starUse;
    SoundPtr starShow;
    SoundPtr starFly;
    SoundPtr starAdd;
    SoundPtr starLevel;
    SoundPtr starChestFullShow;
    SoundPtr starChestFullOpen;
    SoundPtr cardFromChest;
    SoundPtr episodeUnlocked;
    SoundPtr livesRefilled;
    SoundPtr liveUse;
    SoundPtr mapTaskCompletedHide;
    SoundPtr mapTaskNewItem;
    SoundPtr mapTaskNewTask;
    SoundPtr mapTaskOpenPresent;
    SoundPtr mapTaskFlyPresent;
    SoundPtr mapTaskTalkAppear;
    SoundPtr mapTaskTalkPrint;
    SoundPtr diamondsAdded;
    SoundPtr rewardAdded;
    SoundPtr completeLevelDialogShow;
    SoundPtr unlockLevelIcon;
    SoundPtr fireworks;
    SoundPtr gameEventProgressAdd;
    SoundPtr starCompleteShine;
    SoundPtr iceBreak;
    SoundPtr boosterActivated;
    SoundPtr leaderboardClimb;
    SoundPtr leagueUp;  // the player moves into a higher league
    std::vector<SoundPtr> santaSounds;
    std::vector<SoundPtr> dearSounds;
};

// The level as a whole.
class LocationSounds : public Component {
public:
    SoundPtr showField;
    SoundPtr preCompleteLevel;
    SoundPtr levelGoalsDone;
    SoundPtr levelCompleted;
    SoundPtr levelFailed;
    SoundPtr outOfMoves;
    SoundPtr showTips;
    SoundPtr shuffling;
    SoundPtr complementGreat;
    SoundPtr complementAwesome;
    SoundPtr complementYummy;
    SoundPtr convertMoves;
    SoundPtr addMoves;
    SoundPtr swap;
    SoundPtr wrongSwap;
    SoundPtr taskCompleted;
    SoundPtr flyToTask;
    SoundPtr addStar;
    SoundPtr addCoins;
    std::vector<SoundPtr> fallDownList;
    std::vector<SoundPtr> matchesList;
    std::vector<SoundPtr> sockCollectList;

    SoundPtr GetSockCollectSound() const;  // any of its list; none when that is empty
};

// Every sound of the game by its name, and the music of each screen. The template of sounds has this component and, on
// the same object, the tables; one that it lacks is there and silent.
class AppSoundsConfig : public Component {
public:
    Ref<ElementsSounds> elementsSounds;
    Ref<GyperReactionsSounds> gyperReactionsSounds;
    Ref<BoostersSounds> boostersSounds;
    Ref<UISounds> uiSounds;
    Ref<LocationSounds> locationSounds;

    std::shared_ptr<SoundMixer> mixer;
    OrderedMap<std::string, SoundPtr>
        musicScreendict;  // by the type name of the screen or dialog; "Default" for all other screens

protected:
    void OnWake() override;
};
