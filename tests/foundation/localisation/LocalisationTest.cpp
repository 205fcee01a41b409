/*
 * Checks how translated texts are found, filled and shown, first against a small table given
 * inline and then against the real one the game loads. The inline table goes into the static state
 * of Language, from which plain lookups, translators on labels and font replacers take their
 * answers. That state outlives a test, so the fixture sets table and language anew. The last tests
 * pin stored key numbers and look through the real table for gaps.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <set>

#include "engine/text/Font.h"
#include "engine/ui/Label.h"
#include "engine/ui/Stage.h"
#include "foundation/localisation/Language.h"
#include "foundation/localisation/LocalizationController.h"
#include "foundation/localisation/TextTranslator.h"
#include "views/text/Fonts.h"

namespace {

struct Spoken : Stage {
    Spoken() {
        // BTN_OK occurs twice on purpose: lookups must give "Fine" from the first entry, not
        // "Never". Later calls that pass a language alone keep this table.
        Language::SetTranslations(LanguagesList::Eng, ParseLangXml(R"(
            <LocalisedText>
                <textItem identifier="BTN_OK"><ger>Gut</ger><eng>Fine</eng></textItem>
                <textItem identifier="left"><eng>{0:N0} of {1}</eng><ger>{0} von {2}</ger></textItem>
                <textItem identifier="BTN_OK"><eng>Never</eng></textItem>
            </LocalisedText>)"));
    }
    // The hook is static, so without this reset it would go on changing keys in later tests.
    ~Spoken() { Language::OnWillApplyTranslationFor = nullptr; }
};

}  // namespace

TEST(Language, FindsFillsAndFallsBack) {
    Spoken stage;
    EXPECT_EQ(Language::Translate("BTN_OK"), "Fine");
    // N0 groups the digits, so 1500 becomes "1,500"; the second argument is text and goes in
    // unchanged.
    EXPECT_EQ(Language::Translate("left", {1500, "many"}), "1,500 of many");
    EXPECT_EQ(Language::Translate("btn_ok"), "btn_ok");
    Language::SetTranslations(LanguagesList::Ger);
    // Place 2 doesn't exist with two arguments, so the whole text comes back unfilled, even its
    // valid {0}.
    EXPECT_EQ(Language::Translate("left", {1, 2}), "{0} von {2}") << "a translator's slip doesn't end the game";
    Language::SetTranslations(LanguagesList::Jap);
    EXPECT_EQ(Language::Translate("BTN_OK"), "BTN_OK");
    // The answer is about the key, not the current language: BTN_OK has no Japanese text here.
    EXPECT_TRUE(Language::HasTranslationFor("BTN_OK"));
    EXPECT_FALSE(Language::HasTranslationFor("Fine"));
    Language::OnWillApplyTranslationFor = [](const std::string& key) { return key + "_for_jp"; };
    EXPECT_EQ(Language::Translate("BTN_OK"), "BTN_OK_for_jp");
}

TEST(Language, ADamagedTableLeavesTheKeys) {
    // One entry is allowed because the cut-off item may or may not count; what matters is that
    // parsing returns.
    for (const char* xml : {"", "<Other/>", "<LocalisedText><textItem"}) EXPECT_LE(ParseLangXml(xml).size(), 1u) << xml;
}

TEST(TextTranslator, FollowsTheLanguage) {
    Spoken stage;
    SceneObject& box = stage.Box({}, {300, 100});
    auto& label = box.Add<Label>();
    auto& translator = box.Add<TextTranslator>();
    EXPECT_EQ(label.text, "_ERRoR_NoT_TransLated_");
    translator.SetKey(LocalizationFieldKey::BTN_OK);
    translator.ApplyTranslations();
    EXPECT_EQ(label.text, "Fine");
    Language::SetTranslations(LanguagesList::Ger);
    EXPECT_EQ(label.text, "Gut");
    // An inactive translator misses the change to English and catches up when it is switched on
    // again.
    box.SetActive(false);
    Language::SetTranslations(LanguagesList::Eng);
    EXPECT_EQ(label.text, "Gut");
    box.SetActive(true);
    EXPECT_EQ(label.text, "Fine");
}

TEST(TextTranslator, TakesTheFontOfTheLanguage) {
    Spoken stage;
    auto korean = Resources::Load<Font>("Fonts/Korean");
    Fonts::Instance().fontOverride[LanguagesList::Kor] = korean;
    SceneObject& box = stage.Box({}, {300, 100});
    auto& label = box.Add<Label>();
    label.size = 33;
    box.Add<TextFontReplacer>();
    Language::SetTranslations(LanguagesList::Kor);
    EXPECT_EQ(label.font, korean);
    EXPECT_EQ(label.size, 29);
    Language::SetTranslations(LanguagesList::Jap);
    EXPECT_EQ(label.font, nullptr);
    // The label's own size is remembered, not worked back from 29.
    EXPECT_EQ(label.size, 33);
}

TEST(LocalizationFieldKey, NumbersAreStored) {
    // A new enumerator placed before one of these would shift its number and make stored values
    // mean another key.
    EXPECT_EQ(KeyText(static_cast<LocalizationFieldKey>(33)), "BTN_OK");
    EXPECT_EQ(KeyText(static_cast<LocalizationFieldKey>(205)), "confirm_restore");
    EXPECT_EQ(KeyText(static_cast<LocalizationFieldKey>(341)), "CP_decor_event_warning");
}

// What players read: every text in every language, with the same places to fill.
TEST(Localisation, TheGamesTableIsComplete) {
    Stage stage;
    auto file = Resources::Load<TextFile>("localization");
    ASSERT_TRUE(file);
    // Collects the character after each brace, so "{0:N0} of {1}" gives 0 and 1. Order, repeats
    // and number formats don't count, which leaves translators free to move the places about.
    auto places = [](const std::string& text) {
        std::set<char> found;
        for (size_t at = text.find('{'); at != std::string::npos; at = text.find('{', at + 1))
            found.insert(text[at + 1]);
        return found;
    };
    std::set<std::string> keys;
    for (const LanguageData& entry : ParseLangXml(file->text)) {
        EXPECT_FALSE(entry.key.empty());
        // The parser hands on repeated keys, so the set finds them here; a lookup would silently
        // use the first.
        EXPECT_TRUE(keys.insert(entry.key).second) << entry.key << " occurs twice";
        for (size_t i = 0; i < entry.langVec.size(); ++i) {
            EXPECT_FALSE(entry.langVec[i].empty()) << entry.key << " lacks language " << i;
            // Language 0 is the measure for the others.
            EXPECT_EQ(places(entry.langVec[i]), places(entry.langVec[0])) << entry.key << " in language " << i;
        }
    }
    // An empty table would pass the loop without a single check.
    EXPECT_GT(keys.size(), 50u);
}
