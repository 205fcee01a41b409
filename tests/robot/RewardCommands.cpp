// Shows how rewards are handed out, and what is paid by advertisements, so that it can be looked at before the game has
// come to it.

#include "ads/AdsController.h"
#include "app/App.h"
#include "app/AppControllers.h"
#include "app/rewards/DiamondsAddAnimation.h"
#include "app/rewards/PrizeViews.h"
#include "app/rewards/RewardsTools.h"
#include "backend/ServerTime.h"
#include "backend/VellCloudMain.h"
#include "data/SmartDailyBonusConfig.h"
#include "engine/base/Error.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "foundation/utils/Culture.h"
#include "foundation/utils/DateText.h"
#include "robot/Robot.h"
#include "shop/bonus/DailyBonus.h"
#include "shop/items/ItemHelper.h"
#include "shop/items/ItemTransaction.h"

namespace {

// Both the diamonds' curve and the reward particles end here, so a change moves the two together.
constexpr Vec2 kTarget{800, 440};

std::shared_ptr<const Template> Part(const char* name) {
    return Resources::Load<Template>(std::string("Prefabs/UIComponents/") + name);
}

// HandOut() reads localizedCount without asking whether it is set, so each award has to get its
// text here, with a "+" in front.
std::shared_ptr<Award> AwardOf(const ItemTransaction& item) {
    Award award{.type = item.itemType, .count = item.count.Value()};
    award.localizedCount = ItemHelper::FormatItemCount(award.type, award.count, "+");
    return std::make_shared<Award>(award);
}

// The prizes pop in; after a second they fly to the upper right, diamonds in a swarm.
Robot::Answer HandOut(Robot& robot, Words& words) {
    // Kept from one call to the next, so that a second "reward" removes the stage of the first
    // instead of drawing over it.
    static Ref<SceneObject> shown;
    std::string gift = words.Next("a gift such as [0:100][1:3]");
    robot.NeedGame();
    if (shown) shown->Destroy();
    SceneObject& stage = SceneObject::Create("Rewards");
    shown = stage;
    stage.Add<CanvasScaler>();
    stage.Add<Canvas>().SetLayer(SortingLayer::UIEffects);
    RewardsTools::Rewards rewards;
    auto items = ItemHelper::GetItemsFromGift(gift);
    for (size_t i = 0; i < items.size(); ++i) {
        auto award = rewards.emplace_back(AwardOf(*items[i]));
        auto& prize = *Part("GiftPanel")->Copy(&stage).Get<GiftPanel>();
        auto place = static_cast<float>(i);
        // Centres the row with 200 between neighbours: a single prize stands at 0, two at -100 and
        // 100, three at -200, 0 and 200.
        prize.Place().SetAnchoredPosition({200 * (place - static_cast<float>(items.size() - 1) / 2), 0});
        prize.SetItem(award);
        prize.SetCounter(*award->localizedCount);
        prize.ShowElement(0.2f * place, {});
        if (award->type == ItemType::Diamonds)
            DiamondsAddAnimation::Create(stage, award->count,
                                         DiamondsAddAnimation::GetBezier(prize.Place().Position(), kTarget, 0.7f), 1,
                                         true, true, {}, {}, {});
    }
    // After the loop, because it takes the whole list of rewards at once.
    RewardsTools::CreateRewardParticle(rewards, Part("RewardParticle"), stage, kTarget, {}, {}, 1, 0);
    return {};
}

// As if the one before had been taken yesterday.
Robot::Answer GiveBonus(Robot& robot, Words& words) {
    int day = words.Whole("a day");
    // Checked before NeedGame(), so that a wrong day is answered without starting the game.
    if (day < 1 || day > SmartDailyBonusConfig::DAYS_IN_ITERATION) throw Error("There are five days.");
    robot.NeedGame();
    // Has to follow NeedGame(): the start sets this flag itself, and turns it off for a player who
    // has no bonus date yet.
    DailyBonus::enabled = true;
    VellCloudMain& cloud = VellCloudMain::Instance();
    // The index is that of the bonus taken last, so it is one behind the day asked for. Day 3
    // stores 2; day 1 follows the last day of the round before and stores DAYS_IN_ITERATION.
    cloud.smartDailyBonusIndex = day == 1 ? SmartDailyBonusConfig::DAYS_IN_ITERATION : day - 1;
    // The date is kept as text, so it is written in the invariant culture and doesn't change with
    // the language of the machine.
    cloud.smartDailyBonusDate = *FormatDate(ServerTime::Now().Midnight().AddDays(-1), "G", Culture::kInvariant);
    return {};
}

// The word is checked before the game starts; anything but the two states ends in an error and
// leaves the banner as it was.
Robot::Answer ShowBanner(Robot& robot, Words& words) {
    std::string state = words.Next("on or off");
    if (state != "on" && state != "off") throw Error("The banner is on or off.");
    robot.NeedGame();
    AdsController& ads = *App::Controllers().ads;
    if (state == "on")
        ads.ShowBannerAd();
    else
        ads.HideBannerAd();
    return {};
}

// Initialising this constant is what registers the commands. The && goes from left to right and
// stops at the first false, so a name that is already taken would also keep the commands after it
// from being learnt.
const bool kRewardCommands =
    Robot::Learn("reward", &HandOut) && Robot::Learn("bonus", &GiveBonus) && Robot::Learn("banner", &ShowBanner);

}  // namespace
