#include "engine/scene/Resources.h"

#include <gtest/gtest.h>

#include <fstream>

#include "World.h"
#include "engine/base/Folder.h"
#include "engine/base/Log.h"

namespace {

struct Recipe {
    std::string text;
    static std::shared_ptr<Recipe> LoadAsset(const std::string& path) {
        auto text = Resources::ReadFile(path + ".recipe");
        return text ? std::make_shared<Recipe>(Recipe{*text}) : nullptr;
    }
};

struct ResourcesTest : testing::Test {
    ResourcesTest() {
        Write("Cake.txt", "a cake");
        Write("Cake.recipe", "flour");
        Resources::AddRoot(folder / "");
        Log::SetEcho(false);
        listener = Log::Listen([](void* lines, const LogMessage&) { ++*static_cast<int*>(lines); }, &logLines);
    }
    ~ResourcesTest() override {
        Log::StopListening(listener);
        Log::SetEcho(true);
        Resources::RemoveRoot(folder / "");
        Resources::ReleaseUnused();
    }
    void Write(const char* name, const char* text) { std::ofstream(folder / name) << text; }

    Folder folder;
    World world;
    int listener;
    int logLines = 0;
};

}  // namespace

TEST_F(ResourcesTest, OnePathHoldsSeveralTypes) {
    EXPECT_EQ(Resources::Load<TextFile>("Cake")->text, "a cake");
    EXPECT_EQ(Resources::Load<Recipe>("Cake")->text, "flour");
    EXPECT_EQ(logLines, 0);
}

TEST_F(ResourcesTest, WhatIsMissingIsNoneWithOneLine) {
    EXPECT_EQ(Resources::Load<Recipe>("Pie"), nullptr);
    EXPECT_EQ(logLines, 1);
    EXPECT_EQ(Resources::TryLoad<Recipe>("Pie"), nullptr);
    EXPECT_EQ(Resources::FilePath("../Cake.txt"), std::nullopt) << "nothing outside is reached";
    EXPECT_EQ(logLines, 1);
}

TEST_F(ResourcesTest, AnswersLaterAlsoWithNone) {
    std::vector<std::string> answers;
    auto note = [&](const std::shared_ptr<Recipe>& recipe) { answers.push_back(recipe ? recipe->text : "none"); };
    Resources::LoadLater<Recipe>("Pie", note);
    Resources::LoadLater<Recipe>("Cake", note);
    EXPECT_TRUE(answers.empty());
    World::Frames(1);
    EXPECT_EQ(answers, (std::vector<std::string>{"none", "flour"}));
}

TEST_F(ResourcesTest, KeepsWhatSomebodyUsesAndReadsTheRestAnew) {
    auto used = Resources::Load<Recipe>("Cake");
    Resources::Load<TextFile>("Cake");
    Write("Cake.txt", "another cake");
    EXPECT_EQ(Resources::Load<TextFile>("Cake")->text, "a cake");
    Resources::ReleaseUnused();
    EXPECT_EQ(Resources::Load<TextFile>("Cake")->text, "another cake");
    EXPECT_EQ(Resources::Load<Recipe>("Cake"), used);
}
