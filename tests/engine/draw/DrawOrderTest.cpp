/*
 * Checks the order in which renderers are drawn, from back to front. Each test builds a small tree
 * of objects, and most compare the joined names of what DrawOrder::Get returns, so "daecfb" has d
 * furthest back. Layer decides first, then order, then place in the tree, while canvases and
 * groups hold their content together at one place. The scene is shared, so the fixture resets it
 * before and after each test. The last two tests sort objects instead of renderers.
 */
#include <gtest/gtest.h>

#include <random>
#include <string>

#include "engine/draw/Renderer.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scene.h"

namespace {

struct Mark : Renderer {
    void Draw(Brush&) override {}
};
struct CanvasMark : Mark {
    bool OfCanvas() const override { return true; }
};
struct TestCanvas : SortingGroup {
    bool IsCanvas() const override { return true; }
};

class DrawOrderTest : public testing::Test {
public:
    DrawOrderTest() { FrameLoop::ResetAll(); }
    ~DrawOrderTest() override { FrameLoop::ResetAll(); }

    template <class T>
    static T& Make(const char* name, int order = 0, SceneObject* parent = nullptr, SortingLayer layer = {}) {
        auto& made = SceneObject::Create(name, parent).Add<T>();
        made.SetOrder(order);
        made.SetLayer(layer);
        return made;
    }
    static std::string Names() {
        std::string names;
        for (Renderer* renderer : DrawOrder::Get()) names += renderer->Object().Name();
        return names;
    }
};

}  // namespace

TEST_F(DrawOrderTest, LayerThenOrderThenTree) {
    Make<Mark>("a", 5);
    Make<Mark>("b", -3, nullptr, SortingLayer::UI);
    auto& c = Make<Mark>("c", 30000);
    Make<Mark>("d", -20);
    Make<Mark>("e", 5, &c.Object());
    Make<Mark>("f", 0, nullptr, SortingLayer::Effects);
    // On the first layer d has -20, a and e tie at 5 and follow the tree, and c has 30000. The -3
    // of b doesn't matter, since its layer comes later.
    EXPECT_EQ(Names(), "daecfb");
    c.SetOrder(4);
    EXPECT_EQ(Names(), "dcaefb");
    c.SetLayer(SortingLayer::Debug);
    EXPECT_EQ(Names(), "daefbc");
    c.Object().SetSiblingIndex(0);
    // Now first in the tree, c brings its child e ahead of a, while its own layer still keeps c
    // itself near the end, after b.
    EXPECT_EQ(Names(), "deafbc");
    c.Object().SetActive(false);
    EXPECT_EQ(Names(), "dafb");
    // Disabling hides this renderer alone, whereas the inactive object hid its child e as well.
    c.SetEnabled(false);
    c.Object().SetActive(true);
    EXPECT_EQ(Names(), "deafb");
}

TEST_F(DrawOrderTest, CanvasesHoldTheirGraphicsTogether) {
    auto& dialog = Make<TestCanvas>("", 10);
    Make<CanvasMark>("a", 99, &dialog.Object());
    auto& inner = Make<TestCanvas>("", 0, &dialog.Object());
    Make<CanvasMark>("b", -7, &inner.Object());
    Make<Mark>("s", 9, &dialog.Object());  // a sprite in the dialog, but below it
    Make<CanvasMark>("c", 0, &dialog.Object());
    auto& other = Make<TestCanvas>("", 10);
    Make<CanvasMark>("x", 0, &other.Object());
    // Within a canvas the tree decides, so the 99 of a and the -7 of b don't count.
    EXPECT_EQ(Names(), "sabcx");

    // Sorting on its own, inner leaves the dialog for its order 0, below s at 9 and the dialog at
    // 10.
    inner.SetOwnSorting(true);
    EXPECT_EQ(Names(), "bsacx");
    inner.SetOrder(10);  // of equal order, the canvas inside another one is in front of every canvas that stands alone
    EXPECT_EQ(Names(), "sacxb");
    inner.SetOwnSorting(false);
    EXPECT_EQ(Names(), "sabcx");
    // Takes the graphics of the dialog and of inner away, but the sprite s doesn't depend on the
    // canvas.
    dialog.SetEnabled(false);
    EXPECT_EQ(Names(), "sx");
}

TEST_F(DrawOrderTest, GroupsTakeOnePlace) {
    auto& outer = Make<SortingGroup>("", 1);
    Make<Mark>("a", 100, &outer.Object());
    Make<Mark>("b", -100, &outer.Object());
    auto& inner = Make<SortingGroup>("", 0, &outer.Object());
    Make<Mark>("c", 500, &inner.Object());
    Make<Mark>("x", 2);
    Make<Mark>("y", 0);
    // The group stands at 1, between y and x. Inside it b has -100, inner 0 and a 100, and the 500
    // of c counts only within inner.
    EXPECT_EQ(Names(), "ybcax");
    inner.SetOrder(3);
    inner.SetOwnSorting(true);
    EXPECT_EQ(Names(), "ybaxc");
    outer.SetEnabled(false);
    // Without the group, a and b go by their own 100 and -100, while c stays with inner at 3.
    EXPECT_EQ(Names(), "byxca");
}

TEST_F(DrawOrderTest, WhatCanBeTouchedUnseenHasItsPlace) {
    auto& back = SceneObject::Create("back");
    auto& picture = Make<Mark>("", 7, &back);
    auto& front = Make<Mark>("front", 8);
    front.SetEnabled(false);
    auto& canvas = Make<TestCanvas>("", 0, nullptr, SortingLayer::UI);
    auto& button = SceneObject::Create("button", &canvas.Object());
    auto order = [&] { return DrawOrder::Sort({&button, &front.Object(), &back}); };
    // Having no renderer, back is placed by its child's 7, before the 8 of front, which counts
    // although disabled. The button takes the place of its canvas.
    EXPECT_EQ(order(), (std::vector{&back, &front.Object(), &button}));
    picture.SetOrder(9);
    EXPECT_EQ(order(), (std::vector{&front.Object(), &back, &button}));
}

TEST_F(DrawOrderTest, SortingObjectsAgreesWithDrawing) {
    std::mt19937 random(7);
    auto pick = [&](size_t count) { return random() % count; };
    std::vector<SceneObject*> all{&SceneObject::Create()};
    for (int i = 0; i < 300; ++i) {
        SceneObject& object = SceneObject::Create(std::to_string(i), all[pick(all.size())]);
        // With only -1, 0 and 1 for so many objects, ties are frequent and the tree has to settle
        // them.
        int order = static_cast<int>(pick(3)) - 1;
        if (pick(10) == 0) {
            auto& group = pick(2) ? object.Add<SortingGroup>() : object.Add<TestCanvas>();
            group.SetOrder(order);
            group.SetOwnSorting(pick(2));
        }
        Mark& mark = pick(2) ? object.Add<Mark>() : object.Add<CanvasMark>();
        mark.SetOrder(order);
        all.push_back(&object);
    }
    // The root has no renderer, so it can't be among the drawn.
    all.erase(all.begin());
    std::vector<SceneObject*> drawn;
    for (Renderer* renderer : DrawOrder::Get()) drawn.push_back(&renderer->Object());
    // Shuffled, so that the right order can't come from the input.
    std::shuffle(all.begin(), all.end(), random);
    EXPECT_EQ(DrawOrder::Sort(all), drawn);
}
