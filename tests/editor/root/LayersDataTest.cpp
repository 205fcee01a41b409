/*
 * Checks that the visibility of layers is kept in the store and survives missing or broken data.
 */
#include "editor/root/LayersData.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/base/Store.h"

namespace {

TEST(Layers, StayAsTheyWereShown) {
    Store::Open("");
    // Every call works on a new LayersData, so a change can reach the next one only through the
    // store.
    LayersData().SetVisible(Layer::Gravity, true);
    LayersData().SetVisible(Layer::Back, false);
    EXPECT_THAT(LayersData().GetVisibleList(),
                testing::ElementsAre(Layer::SecondBack, Layer::Match, Layer::Blocker, Layer::Fore, Layer::Gravity));
    Store::SetText("REDACTOR_layersVisibility", R"({"Fore": false})");
    EXPECT_FALSE(LayersData().IsVisible(Layer::Fore));
    // A layer the stored text doesn't name counts as shown, and so does Match when the text can't
    // be parsed.
    EXPECT_TRUE(LayersData().IsVisible(Layer::Match));
    Store::SetText("REDACTOR_layersVisibility", "{");
    EXPECT_TRUE(LayersData().IsVisible(Layer::Match));
    Store::Close();
}

}  // namespace
