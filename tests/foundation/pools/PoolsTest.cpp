/*
 * Tests how scene objects, plain objects and pictures are kept for reuse. PoolsCache holds copies
 * of a template in a container per path and treats an inactive copy as free, so switching a copy
 * on or off is what takes or frees it. ObjectPool instead owns what is put back and hands it over
 * on request. The rest covers spawning by path, the paths themselves and the picture tables, with
 * missing entries answered by null or an empty value.
 */
#include <gmock/gmock.h>

#include "engine/draw/Sprite.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"
#include "foundation/pools/ObjectPool.h"
#include "foundation/pools/PathsConfig.h"
#include "foundation/pools/PoolsCache.h"
#include "foundation/pools/SpawnUtils.h"
#include "foundation/pools/SpritesPool.h"

using testing::ElementsAre;

namespace {

// The members are built before the constructor's body adds the test data, so the cache can't load
// templates while it is constructed; they are loaded on the first request.
struct PoolsTest : testing::Test {
    PoolsTest() { Resources::AddRoot(TEST_DATA); }
    ~PoolsTest() override { Resources::RemoveRoot(TEST_DATA); }

    // Writes a copy's state after its name, so "Piece0 on" is taken and "Piece1" is free.
    static Diary Names(const std::vector<SceneObject*>& objects) {
        Diary names;
        for (const SceneObject* object : objects) names.push_back(object->Name() + (object->ActiveSelf() ? " on" : ""));
        return names;
    }

    // Declared before the cache so that it is built first and destroyed last: the cache's
    // container lives in it.
    World world;
    PoolsCache cache{"Location"};
};

TEST_F(PoolsTest, HandsOutTheFirstFreeCopyAndGrows) {
    cache.Cache("Piece", 3);
    SceneObject& container = *cache.Container()->Find("Piece");
    EXPECT_THAT(Names(container.Children()), ElementsAre("Piece0", "Piece1", "Piece2"));

    SceneObject* first = cache.GetObject("Piece");
    // The results can be dropped: being active is enough to mark these copies as taken.
    cache.GetObject("Piece");
    cache.GetObject("Piece");
    // All three planned copies are out, so the pool grows by one and numbers it on from the last.
    EXPECT_EQ(cache.GetObject("Piece")->Name(), "Piece3");
    EXPECT_THAT(Names(container.Children()), ElementsAre("Piece0 on", "Piece1 on", "Piece2 on", "Piece3 on"));

    first->SetActive(false);  // free at once, given back or not
    EXPECT_EQ(cache.GetObject<Sprite>("Piece")->Object().Name(), "Piece0");
}

TEST_F(PoolsTest, UnplannedPoolsBeginWithTwo) {
    cache.GetObject("Piece");
    // Without a call to Cache the first request makes two copies and hands out the first.
    EXPECT_THAT(Names(cache.Container()->Find("Piece")->Children()), ElementsAre("Piece0 on", "Piece1"));
    EXPECT_EQ(cache.GetObject("Nothing"), nullptr);
    EXPECT_EQ(cache.GetObject<Sprite>("Nothing"), nullptr);
}

TEST_F(PoolsTest, CopiesComeBackToTheirContainer) {
    SceneObject& board = SceneObject::Create("Board");
    board.transform.SetLocalPosition({10, 20, 0});
    SceneObject& piece = *cache.GetObject("Piece");
    piece.SetParent(&board);
    cache.ReturnToContainer(piece);
    EXPECT_EQ(piece.Parent(), cache.Container()->Find("Piece"));
    // The piece still stands where the board is: going back to the container changes its parent
    // but not its place in the world.
    EXPECT_EQ(piece.transform.Position(), Vec3(10, 20, 0));

    SceneObject& stranger = SceneObject::Create("Stranger");
    cache.ReturnToContainer(stranger);
    // An object that belongs to no pool goes directly under the cache's own container.
    EXPECT_EQ(stranger.Parent(), cache.Container());
}

TEST_F(PoolsTest, DestroyedCopiesAreLeftOut) {
    SceneObject* piece = cache.GetObject("Piece");
    // Switched off first, so that it would be the next one handed out if the pool still counted it
    // after its destruction.
    piece->SetActive(false);
    piece->Destroy();
    World::Frames(1);
    EXPECT_EQ(cache.GetObject("Piece")->Name(), "Piece1");
}

TEST_F(PoolsTest, WhatComesBackAfterTheEndStaysWhereItIs) {
    SceneObject& board = SceneObject::Create("Board");
    SceneObject& piece = *cache.GetObject("Piece");
    // Moved out of the container, the piece outlives the cache and can still be returned
    // afterwards.
    piece.SetParent(&board);
    cache.Destroy();
    World::Frames(1);
    EXPECT_EQ(cache.Container(), nullptr);
    // With no container left, the call must leave the parent alone.
    cache.ReturnToContainer(piece);
    EXPECT_EQ(piece.Parent(), &board);
}

TEST_F(PoolsTest, SpawnsByPathAndParentsByName) {
    auto items = SpawnUtils::Create<Sprite>("Piece", cache.Container(), 3);
    ASSERT_EQ(items.size(), 3u);
    EXPECT_THAT(Names(cache.Container()->Children()), ElementsAre("Item [0] on", "Item [1] on", "Item [2] on"));

    // A parent given by name is looked up first, here the cache's container, and created when
    // there is none, as with "New".
    EXPECT_EQ(SpawnUtils::Create<Sprite>("Piece", "Location")->Object().Parent(), cache.Container());
    EXPECT_EQ(SpawnUtils::Create<Sprite>("Piece", "New")->Object().Parent()->Name(), "New");
    EXPECT_EQ(SpawnUtils::Create("Nothing"), nullptr);
    EXPECT_TRUE(SpawnUtils::Create<Sprite>("Nothing", nullptr, 3).empty());
    EXPECT_EQ(CloneUtils::Clone<Sprite>(nullptr), nullptr);
}

TEST(ObjectPoolTest, LastObjectBackIsTheFirstOut) {
    int made = 0;
    // The pool is filled with "0" and "1" at once, before the actions below are set, so these two
    // carry no " reset".
    ObjectPool<std::string> pool([&] { return std::make_unique<std::string>(std::to_string(made++)); }, 2);
    pool.resetAction = [](std::string& text) { text += " reset"; };
    pool.initAction = [](std::string& text) { text += " out"; };
    auto one = pool.GetObject();
    EXPECT_EQ(*one, "1 out");
    pool.PutObject(std::move(one));
    // The same string passed through both actions: " reset" when put back, " out" when taken
    // again. The result is a temporary, so it is destroyed here and doesn't return to the pool.
    EXPECT_EQ(*pool.GetObject(), "1 out reset out");
    EXPECT_EQ(*pool.GetObject(), "0 out");
    // The pool is empty by now and asks the factory for a third string.
    EXPECT_EQ(*pool.GetObject(), "2 out");

    // While pools are switched off, an object put back is dropped and not counted. The switch is
    // shared by the pools, so it has to be set back for later tests.
    ObjectPools::globalEnabled = false;
    pool.PutObject(std::make_unique<std::string>());
    ObjectPools::globalEnabled = true;
    // The three puts are the two strings made at the start and the one returned above.
    EXPECT_EQ(pool.GetStats(), "size: 0, get: 4, put: 3");
}

TEST(PathsConfigTest, KindsWithoutATemplateHaveNoPath) {
    // The path is spelled differently from the enumerator, so it can't be built from the name.
    EXPECT_EQ(PathsConfig::GetElementPath(ElementType::DropDownThroughBasket),
              "Prefabs/Elements/DropDown/DropDownThroughtBasket");
    EXPECT_EQ(PathsConfig::GetElementPath(ElementType::Null), "");
    EXPECT_EQ(PathsConfig::GetElementPath(ElementType::Passable), "");
    EXPECT_EQ(PathsConfig::GetBulletPath(BulletType::LINE), "Prefabs/Bullets/LineExplosionBullet");
}

TEST(SpritesPoolTest, TemplatesHoldTheGamesPictures) {
    World world;
    Resources::AddRoot(ASSETS);
    for (const char* path : {"Prefabs/Pools/Elements1", "Prefabs/Pools/ElementsUI"}) {
        auto prefab = Resources::Load<Template>(path);
        ASSERT_TRUE(prefab);
        // Check lists what is wrong with the template, so nothing may be in it.
        EXPECT_THAT(prefab->Check(), ElementsAre());
        auto* pool = prefab->Copy().Get<ISpritesPool>();
        ASSERT_TRUE(pool);
        for (int color = 0; color < 8; ++color) {
            PicturePtr sprite = pool->GetElementSprite(ElementType::Simple, color);
            ASSERT_TRUE(sprite);
            EXPECT_EQ(sprite->Name(), "Elements/Simple" + std::to_string(color));
        }
    }
    Resources::RemoveRoot(ASSETS);
}

TEST(SpritesPoolTest, FindsAndReplacesWhatIsThere) {
    World world;
    auto picture = [](const std::string& name) {
        auto made = std::make_shared<Picture>();
        made->name = name;
        return made;
    };
    PicturePtr red = picture("red"), blue = picture("blue"), any = picture("any"), hammer = picture("hammer");
    auto& pool = SceneObject::Create().Add<SpritesPoolUI>();
    // Fills two places, colours 0 and 1, so 2 is the first one past the end.
    pool.SetElement<ElementType::Simple>({red, red});
    pool.SetRandomElement<ElementType::Simple>(any);
    pool.SetItem<ItemType::HummerBooster>(hammer);

    // Asking for the random picture ignores the colour, so even 99 finds one.
    EXPECT_EQ(pool.GetSprite(ElementType::Simple, 99, true), any);
    EXPECT_EQ(pool.GetSprite(ElementType::Simple, 1, false), red);
    EXPECT_EQ(pool.GetSprite(ElementType::Simple, 2, false), nullptr);
    EXPECT_EQ(pool.GetSprite(ElementType::Simple, -1, false), nullptr);
    EXPECT_EQ(pool.GetSprite(ElementType::Jelly, 0, true), nullptr);
    EXPECT_EQ(pool.GetItemSprite(ItemType::HummerBooster), hammer);
    EXPECT_EQ(pool.GetItemSprite(ItemType::Stars), nullptr);

    EXPECT_TRUE(pool.AssignSprite(blue, ElementType::Simple, 1));
    EXPECT_EQ(pool.GetElementSprite(ElementType::Simple, 1), blue);
    // Assigning replaces a picture in an existing place; it neither lengthens the list nor starts
    // one for a kind without pictures.
    EXPECT_FALSE(pool.AssignSprite(blue, ElementType::Simple, 2));
    EXPECT_FALSE(pool.AssignSprite(blue, ElementType::Jelly, 0));
}

}  // namespace
