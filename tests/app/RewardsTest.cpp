/*
 * Checks how rewards fly to the place where they are counted and how prizes are drawn on their
 * panels. RewardStage claims the rewards, sends them off and collects what happens in the diary,
 * in order and with the seconds since the stage was made. Purse stands for the diamond counter and
 * writes to the same diary, so one list shows callbacks and counter updates in their true
 * sequence. Tests that leave Purse out see what happens when diamonds have no counter to fly to.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/App.h"
#include "app/rewards/DiamondsAddAnimation.h"
#include "app/rewards/ItemIconSelector.h"
#include "app/rewards/PrizeViews.h"
#include "app/rewards/RewardPanel.h"
#include "app/rewards/RewardsTools.h"
#include "backend/VellCloudMain.h"
#include "backend/wallet/UpdateDiamondsData.h"
#include "engine/base/Store.h"
#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "engine/ui/Label.h"
#include "engine/ui/Stage.h"
#include "foundation/localisation/Language.h"
#include "shop/items/ItemTransaction.h"
#include "shop/items/RewardsManager.h"
#include "views/UIManager.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Shared by the whole file, because Purse is created from a template and can't be handed a list of
// its own. The stage's constructor empties it.
std::vector<std::string> diary;

class Purse : public BasePermanentView, public DiamondsPanel {
public:
    Vec3 GetIconPosition() const override { return {300, 300, 0}; }
    void Hit() override { diary.push_back("hit"); }
    void CoinsUpdate(const UpdateDiamondsData& data) override {
        diary.push_back(fmt::format("{} {}", data.value, data.forWhat));
    }
    void ShowLack() override {}
    void AnimateAddCoins() override { diary.push_back("one"); }
};
// Makes the class known by its name, which the template text in MakePurse uses as a tag.
COMPONENT(Purse, BasePermanentView);

struct RewardStage : Stage {
    RewardStage() {
        Store::Open("");
        diary.clear();
        start = Clock::RealTime();
    }
    ~RewardStage() {
        // The run is ended while the store is still open, and the store is closed after it.
        FrameLoop::ResetAll();
        Store::Close();
    }
    static void MakePurse() {
        UIManager::CreatePermanentView<Purse>(
            Template::Parse("Purse", R"(<Object name="Purse"><Canvas/><Purse/></Object>)"));
    }
    // The callback reads the stage's start time when it is called, so it must not outlive the
    // stage.
    std::function<void()> Note(const std::string& what) {
        return [this, what] { diary.push_back(fmt::format("{} {:.1f}", what, Clock::RealTime() - start)); };
    }
    void Show(const std::vector<ItemType>& types, bool hasTemplate = true) {
        RewardsTools::Rewards rewards;
        for (ItemType type : types) {
            rewards.push_back(std::make_shared<Award>(Award{.type = type, .count = 100}));
            // Claimed before the flight, so that the manager holds a count still to be animated,
            // which the flight then takes off.
            App::RewardManager()->ClaimAward(rewards.back(), true);
        }
        auto particle = hasTemplate ? Resources::Load<Template>("Prefabs/UIComponents/RewardParticle") : nullptr;
        RewardsTools::CreateRewardParticle(rewards, particle, place, {0, 260, 0}, Note("arrived"), Note("end"), 0.5f,
                                           1);
    }
    template <class T>
    T& Part(const char* name) {
        return *Resources::Load<Template>(std::string("Prefabs/UIComponents/") + name)->Copy(canvas).Get<T>();
    }

    SceneObject& place = Box({}, {});
    double start = 0;
};

// Joins the names of all active icons, so two icons shown at once give a joined name that no test
// expects, and none gives an empty text.
std::string ShownIcon(const PrizeView& prize) {
    std::string shown;
    for (SceneObject* icon : prize.icons->Object().Children())
        if (icon->ActiveSelf()) shown += icon->Name();
    return shown;
}

}  // namespace

TEST(RewardsTools, OneAfterTheOtherFliesToWhereItIsCounted) {
    RewardStage stage;
    stage.MakePurse();
    stage.Show({ItemType::HummerBooster, ItemType::Diamonds});
    // 55 frames are just under a second and 65 just over it. The diamonds' count drops to 0
    // between the two, when they set off, not when they arrive.
    stage.Frames(55);
    EXPECT_EQ(App::RewardManager()->GetCountToAnimate(ItemType::Diamonds), 100) << "it hasn't set off";
    stage.Frames(10);
    EXPECT_EQ(App::RewardManager()->GetCountToAnimate(ItemType::Diamonds), 0);
    stage.Frames(120);
    // The booster arrives through the callback. The diamonds go to the purse instead, which writes
    // the update and the hit, and so there is no second "arrived".
    EXPECT_THAT(diary, ElementsAre("arrived 1.0", "100 Anim update", "hit", "end 2.5"));
    EXPECT_THAT(stage.place.Children(), IsEmpty()) << "they are gone";
}

TEST(RewardsTools, TheEndIsReportedWhateverCanBeShown) {
    for (bool hasTemplate : {true, false}) {
        RewardStage stage;
        // There is no purse here, so none of the three has a place to arrive at. The end is still
        // told after three seconds and nothing stays waiting to be animated.
        stage.Show({ItemType::Diamonds, ItemType::Lives, ItemType::EnergyUnlimited}, hasTemplate);
        stage.Frames(190);
        EXPECT_THAT(diary, ElementsAre("end 3.0"));
        EXPECT_THAT(App::RewardManager()->RewardsToAnimate(), IsEmpty());
    }
    // Without a template nothing can fly, yet the booster's arrival is told, here after half a
    // second. Destroying the place then cancels the end, which does not come in the 160 frames
    // that follow.
    RewardStage stage;
    stage.Show({ItemType::HummerBooster}, false);
    stage.Frames(35);
    EXPECT_THAT(diary, ElementsAre("arrived 0.5"));
    stage.place.Destroy();
    stage.Frames(160);
    EXPECT_EQ(diary.size(), 1u) << "who asked for it is gone";
}

TEST(DiamondsAddAnimation, TellsTheFirstAndTheLast) {
    for (bool swells : {true, false}) {
        RewardStage stage;
        stage.MakePurse();
        std::string flags;
        Ref<DiamondsAddAnimation> flight = DiamondsAddAnimation::Create(
            stage.place, 70, DiamondsAddAnimation::GetBezier({}, {300, 200, 0}, 0.7f), 1, true, swells, {},
            [&](bool isFirst, bool isLast) { flags += isFirst  ? "("
                                                      : isLast ? ")"
                                                               : "-"; },
            [&](int diamonds) { flags += std::to_string(diamonds); });
        stage.Frames(130);
        // The amount is told before the first arrival. Then five arrive with swelling, first,
        // three between and last, or six without it, and the diary has as many lines.
        EXPECT_EQ(flags, swells ? "70(---)" : "70(----)");
        EXPECT_EQ(diary.size(), swells ? 5u : 6u);
        EXPECT_FALSE(flight);
    }
}

TEST(DiamondsAddAnimation, ASingleOneIsBoth) {
    RewardStage stage;
    int calls = 0;
    Ref<DiamondsAddAnimation> flight = DiamondsAddAnimation::CreateOnlyMain(
        stage.place, DiamondsAddAnimation::GetBezier({}, {300, 200, 0}, 0.7f), 1, 2, false, {},
        [&](bool isFirst, bool isLast) { calls += isFirst && isLast; });
    // After one second the only arrival has been told with both flags set, while the animation
    // object is still there.
    stage.Frames(60);
    EXPECT_EQ(calls, 1);
    EXPECT_TRUE(flight);
}

TEST(GiftPanel, ShowsItsRewardInItsOwnSize) {
    RewardStage stage;
    auto& gift = stage.Part<GiftPanel>("GiftPanel");
    gift.SetItem(std::make_shared<Award>(Award{.type = ItemType::ColorPrelevelBooster}));
    EXPECT_EQ(ShownIcon(gift), "ColorPrelevelBooster");
    gift.SetItem(std::make_shared<Award>(Award{.type = ItemType::Ads}));
    EXPECT_EQ(ShownIcon(gift), "") << "there is no picture of it";
    gift.SetCounter(true, 3, "x{0}");
    EXPECT_EQ(gift.textCounter->text, "x3");

    // The panel has to grow back to its own 0.8, not to 1 and not to the small size it has when it
    // is asked for again.
    gift.Place().SetLocalScale(0.8f);
    for (int i = 0; i < 2; ++i) {  // asked for again while it is still growing
        gift.ShowElement(0.3f, stage.Note("shown"));
        stage.Frames(20);
        EXPECT_LT(gift.Place().LocalScale().x, 0.4f);
    }
    stage.Frames(45);
    EXPECT_FLOAT_EQ(gift.Place().LocalScale().x, 0.8f);
    // Both callbacks run once. The second request is made after 20 frames, about 0.3 s, and is
    // finished one second later.
    EXPECT_THAT(diary, ElementsAre("shown 0.3", "shown 1.3"));
}

TEST(EndDayPrize, TellsMinutesOfUnlimitedLives) {
    RewardStage stage;
    Language::SetTranslations(LanguagesList::Eng, {{"min", {" min"}}});
    auto& prize = stage.Part<EndDayPrize>("EndDayPrize");
    // Returns an empty text if the counter is hidden, so a hidden counter and its stale text can't
    // be taken for a shown one.
    auto show = [&](ItemType type, int count) {
        auto item = std::make_shared<ItemTransaction>();
        item->itemType = type;
        item->count.SetValue(count);
        prize.SetItem(item);
        return prize.goCounter->ActiveSelf() ? prize.textCounter->text : "";
    };
    // The translated unit is put behind the count, 30 and " min". The same panel is used for the
    // later prizes, so the mark for unlimited lives has to be switched off again.
    EXPECT_EQ(show(ItemType::LivesUnlimited, 30), "30 min");
    EXPECT_TRUE(prize.imageUnlimited->ActiveSelf());
    // A count of 0 hides the counter instead of showing a zero.
    EXPECT_EQ(show(ItemType::Lives, 0), "");
    EXPECT_EQ(show(ItemType::Diamonds, 50), "50");
    EXPECT_FALSE(prize.imageUnlimited->ActiveSelf());
    // Translations are shared by all tests, so they are emptied again.
    Language::SetTranslations(LanguagesList::Eng, {});
}
