/*
 * Ties the sound tables to the names under which a template stores their sounds, and gathers the
 * tables on one object. Each COMPONENT block registers a class and pairs a text name with a
 * member: the data uses the name, the code the member. When AppSoundsConfig wakes, it takes the
 * five tables from its own object and adds those that are missing, so that code can go through it
 * to any table without checking whether the template had one.
 */
#include "data/AppSoundsConfig.h"

#include "engine/scene/ComponentType.h"
#include "engine/sound/SoundMixer.h"
#include "foundation/sound/TableSounds.h"

// Picks from the list at each call, so two calls may give different sounds. The caller has to cope
// with none, which is what an empty list gives.
SoundPtr LocationSounds::GetSockCollectSound() const { return AnySound(sockCollectList); }

// The five references are not among the registered fields, so they are empty until this has run. A
// further table needs three things: a member in AppSoundsConfig, a line here and a COMPONENT block
// of its own.
void AppSoundsConfig::OnWake() {
    // GetOrAdd keeps a table that the template brought, with its sounds, and otherwise adds a new
    // one whose sounds are null. A template with nothing but UISounds thus ends up with its own
    // uiSounds and four silent tables.
    elementsSounds = Object().GetOrAdd<ElementsSounds>();
    gyperReactionsSounds = Object().GetOrAdd<GyperReactionsSounds>();
    boostersSounds = Object().GetOrAdd<BoostersSounds>();
    uiSounds = Object().GetOrAdd<UISounds>();
    locationSounds = Object().GetOrAdd<LocationSounds>();
}

// The text names belong to the data. A member can be renamed in the code as long as its text
// stays, but a changed text no longer matches what templates have stored. A sound that is added to
// the class and not listed here isn't filled from a template and stays null.
COMPONENT(ElementsSounds, Component)
    .Field("bombCreation", &ElementsSounds::bombCreation)
    .Field("areaBombActivated", &ElementsSounds::areaBombActivated)
    .Field("areaBombExplosion", &ElementsSounds::areaBombExplosion)
    .Field("lineBombExplosion", &ElementsSounds::lineBombExplosion)
    .Field("flyBombActivation", &ElementsSounds::flyBombActivation)
    .Field("flyBombFlying", &ElementsSounds::flyBombFlying)
    .Field("flyBombExplosion", &ElementsSounds::flyBombExplosion)
    .Field("colorBombExplosion", &ElementsSounds::colorBombExplosion)
    .Field("lockerCrash", &ElementsSounds::lockerCrash)
    .Field("lockerShake", &ElementsSounds::lockerShake)
    .Field("movableBlockerCrash", &ElementsSounds::movableBlockerCrash)
    .Field("simpleBlockerCrash", &ElementsSounds::simpleBlockerCrash)
    .Field("wakeUpBlockerCrash", &ElementsSounds::wakeUpBlockerCrash)
    .Field("lighterActivation", &ElementsSounds::lighterActivation)
    .Field("dropDownCollect", &ElementsSounds::dropDownCollect)
    .Field("jellyCrash", &ElementsSounds::jellyCrash)
    .Field("snowClear", &ElementsSounds::snowClear)
    .Field("spinShooterExplosion", &ElementsSounds::spinShooterExplosion)
    .Field("backgroundInfector", &ElementsSounds::backgroundInfector)
    .Field("crossBombExplosion", &ElementsSounds::crossBombExplosion)
    .Field("presentFound", &ElementsSounds::presentFound)
    .Field("sideVulnerableHit", &ElementsSounds::sideVulnerableHit)
    .Field("sideVulnerableActivation", &ElementsSounds::sideVulnerableActivation)
    .Field("donutKnock", &ElementsSounds::donutKnock)
    .Field("boomerang", &ElementsSounds::boomerang)
    .Field("boxingFist", &ElementsSounds::boxingFist)
    .Field("parasiteCreation", &ElementsSounds::parasiteCreation)
    .Field("parasiteDestroy", &ElementsSounds::parasiteDestroy)
    .Field("bubbleDestroy", &ElementsSounds::bubbleDestroy)
    .Field("surpriseBoxCrash", &ElementsSounds::surpriseBoxCrash)
    .Field("surpriseBoxShowPresent", &ElementsSounds::surpriseBoxShowPresent);

// Each pair has one entry, and there is none for the reverse order, so whoever plays these has to
// bring both orders of a swap to the same member.
COMPONENT(GyperReactionsSounds, Component)
    .Field("flyFlyGyperReaction", &GyperReactionsSounds::flyFlyGyperReaction)
    .Field("flyBombGyperReaction", &GyperReactionsSounds::flyBombGyperReaction)
    .Field("bombBombGyperReaction", &GyperReactionsSounds::bombBombGyperReaction);

// The sounds swapClick and swapMove are separate from swap and wrongSwap in LocationSounds: giving
// the booster another sound in a template leaves ordinary moves as they are.
COMPONENT(BoostersSounds, Component)
    .Field("hummerBooster", &BoostersSounds::hummerBooster)
    .Field("bombBooster", &BoostersSounds::bombBooster)
    .Field("swapClick", &BoostersSounds::swapClick)
    .Field("swapMove", &BoostersSounds::swapMove)
    .Field("cantUseBooster", &BoostersSounds::cantUseBooster);

// The last two, santaSounds and dearSounds, are lists, and the others are single sounds. Field
// takes the kind from the member, so turning a single sound into a list in the class also changes
// what a template has to hold under that name.
COMPONENT(UISounds, Component)
    .Field("click", &UISounds::click)
    .Field("upgrade", &UISounds::upgrade)
    .Field("repair", &UISounds::repair)
    .Field("dialogIn", &UISounds::dialogIn)
    .Field("dialogOut", &UISounds::dialogOut)
    .Field("purchaseCoins", &UISounds::purchaseCoins)
    .Field("sdbSock", &UISounds::sdbSock)
    .Field("sdbOpenTile", &UISounds::sdbOpenTile)
    .Field("sdbAddBooster", &UISounds::sdbAddBooster)
    .Field("sdbCheckMark", &UISounds::sdbCheckMark)
    .Field("sdbAddCoins", &UISounds::sdbAddCoins)
    .Field("prelevelGift", &UISounds::prelevelGift)
    .Field("loading", &UISounds::loading)
    .Field("loadingEnd", &UISounds::loadingEnd)
    .Field("mapTasksTick", &UISounds::mapTasksTick)
    .Field("purchaseReal", &UISounds::purchaseReal)
    .Field("purchaseDiamonds", &UISounds::purchaseDiamonds)
    .Field("goalAnnounceAppear", &UISounds::goalAnnounceAppear)
    .Field("starUse", &UISounds::starUse)
    .Field("starShow", &UISounds::starShow)
    .Field("starFly", &UISounds::starFly)
    .Field("starAdd", &UISounds::starAdd)
    .Field("starLevel", &UISounds::starLevel)
    .Field("starChestFullShow", &UISounds::starChestFullShow)
    .Field("starChestFullOpen", &UISounds::starChestFullOpen)
    .Field("cardFromChest", &UISounds::cardFromChest)
    .Field("episodeUnlocked", &UISounds::episodeUnlocked)
    .Field("livesRefilled", &UISounds::livesRefilled)
    .Field("liveUse", &UISounds::liveUse)
    .Field("mapTaskCompletedHide", &UISounds::mapTaskCompletedHide)
    .Field("mapTaskNewItem", &UISounds::mapTaskNewItem)
    .Field("mapTaskNewTask", &UISounds::mapTaskNewTask)
    .Field("mapTaskOpenPresent", &UISounds::mapTaskOpenPresent)
    .Field("mapTaskFlyPresent", &UISounds::mapTaskFlyPresent)
    .Field("mapTaskTalkAppear", &UISounds::mapTaskTalkAppear)
    .Field("mapTaskTalkPrint", &UISounds::mapTaskTalkPrint)
    .Field("diamondsAdded", &UISounds::diamondsAdded)
    .Field("rewardAdded", &UISounds::rewardAdded)
    .Field("completeLevelDialogShow", &UISounds::completeLevelDialogShow)
    .Field("unlockLevelIcon", &UISounds::unlockLevelIcon)
    .Field("fireworks", &UISounds::fireworks)
    .Field("gameEventProgressAdd", &UISounds::gameEventProgressAdd)
    .Field("starCompleteShine", &UISounds::starCompleteShine)
    .Field("iceBreak", &UISounds::iceBreak)
    .Field("boosterActivated", &UISounds::boosterActivated)
    .Field("leaderboardClimb", &UISounds::leaderboardClimb)
    .Field("leagueUp", &UISounds::leagueUp)
    .Field("santaSounds", &UISounds::santaSounds)
    .Field("dearSounds", &UISounds::dearSounds);

// The last three are lists of variants. Of these, sockCollectList has a method that picks from it,
// GetSockCollectSound; the class offers none for fallDownList and matchesList, so their users
// choose an entry themselves and must allow for an empty list.
COMPONENT(LocationSounds, Component)
    .Field("showField", &LocationSounds::showField)
    .Field("preCompleteLevel", &LocationSounds::preCompleteLevel)
    .Field("levelGoalsDone", &LocationSounds::levelGoalsDone)
    .Field("levelCompleted", &LocationSounds::levelCompleted)
    .Field("levelFailed", &LocationSounds::levelFailed)
    .Field("outOfMoves", &LocationSounds::outOfMoves)
    .Field("showTips", &LocationSounds::showTips)
    .Field("shuffling", &LocationSounds::shuffling)
    .Field("complementGreat", &LocationSounds::complementGreat)
    .Field("complementAwesome", &LocationSounds::complementAwesome)
    .Field("complementYummy", &LocationSounds::complementYummy)
    .Field("convertMoves", &LocationSounds::convertMoves)
    .Field("addMoves", &LocationSounds::addMoves)
    .Field("swap", &LocationSounds::swap)
    .Field("wrongSwap", &LocationSounds::wrongSwap)
    .Field("taskCompleted", &LocationSounds::taskCompleted)
    .Field("flyToTask", &LocationSounds::flyToTask)
    .Field("addStar", &LocationSounds::addStar)
    .Field("addCoins", &LocationSounds::addCoins)
    .Field("fallDownList", &LocationSounds::fallDownList)
    .Field("matchesList", &LocationSounds::matchesList)
    .Field("sockCollectList", &LocationSounds::sockCollectList);

// Just the mixer and the music come from the template by name; the tables are left out because
// OnWake finds them on the object. The music is keyed by type names, so renaming the class of a
// screen calls for the same change in the template, or that screen falls back to the "Default"
// music.
COMPONENT(AppSoundsConfig, Component)
    .Needs("mixer", &AppSoundsConfig::mixer)
    .Field("musicScreendict", &AppSoundsConfig::musicScreendict);
