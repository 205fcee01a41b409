/*
 * Types into a text field by pushing text and keys and letting frames pass, as input is taken up
 * in a frame. A tap on the field starts typing; a tap elsewhere, Enter or Escape ends it and
 * reports the text. The caret counts symbols, not bytes.
 */
#include "engine/ui/InputField.h"

#include <gtest/gtest.h>

#include "Stage.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace {

struct Typist : Stage {
    Typist() {
        SceneObject& box = Box({0, 0}, {400, 60});
        box.Add<Image>();
        SceneObject& text = Box({0, 0}, {380, 60}, &box);
        text.Add<Label>();
        // Inactive until the label is set, so that the field starts with it in place.
        box.SetActive(false);
        field = &box.Add<InputField>();
        field->label = text.Get<Label>();
        box.SetActive(true);
        // Both handlers hold this, so a Typist must stay where it was made.
        field->OnChange.Add(field, [this](const std::string& text) { ++changes, last = text; });
        field->OnEnd.Add(field, [this](const std::string& text) { ended += text + ";"; });
    }
    static void Type(std::string_view text) {
        Input::PushText(text);
        Frames();
    }
    static void Press(Key key) {
        Input::PushKey(key, true);
        Frames();
        Input::PushKey(key, false);
        Frames();
    }
    InputField* field;
    int changes = 0;
    std::string last;
    std::string ended;
};

}  // namespace

TEST(InputField, TakesTextOnlyWhileItIsSelected) {
    Typist typist;
    Typist::Type("no");
    EXPECT_EQ(typist.field->Text(), "");
    Stage::Tap({0, 0});
    Typist::Type("Añ<b>雪\n");
    EXPECT_EQ(typist.field->Text(), "Añ<b>雪");
    EXPECT_EQ(typist.field->label->text, "Añ<b>雪");
    EXPECT_EQ(typist.changes, 1);
    Stage::Tap({0, 400});
    EXPECT_EQ(typist.ended, "Añ<b>雪;");
    Typist::Type("no");
    EXPECT_EQ(typist.field->Text(), "Añ<b>雪");
    Stage::Tap({180, 0});  // behind the last letter
    Typist::Press(Key::Backspace);
    Typist::Press(Key::Enter);
    EXPECT_FALSE(typist.field->Typing());
    Stage::Tap({0, 0});
    Typist::Type("!!");
    Typist::Press(Key::Escape);
    // Enter reports the text without its last letter; Escape takes "!!" back and reports the text
    // from before.
    EXPECT_EQ(typist.ended, "Añ<b>雪;Añ<b>;Añ<b>;");
}

TEST(InputField, CaretAndSelectionCountSymbols) {
    Typist typist;
    Stage::Tap({0, 0});
    Typist::Type("é雪c");
    Typist::Press(Key::Left);
    Typist::Press(Key::Left);
    Typist::Type("x");
    // The caret went from 3 to 1, so x comes right after é, which is more than one byte in UTF-8.
    EXPECT_EQ(typist.field->Text(), "éx雪c");
    EXPECT_EQ(typist.field->Caret(), 2);
    Input::PushKey(Key::Shift, true);
    Typist::Press(Key::End);
    Input::PushKey(Key::Shift, false);
    Typist::Type("!");
    EXPECT_EQ(typist.field->Text(), "éx!");
    Typist::Press(Key::Home);
    Typist::Press(Key::Delete);
    EXPECT_EQ(typist.field->Text(), "x!");
    Input::PushKey(Key::End, true);
    Input::PushKey(Key::Backspace, true);
    Stage::Frames(40);  // held, it repeats
    EXPECT_EQ(typist.field->Text(), "");
}

TEST(InputField, AHandlerMayCleanTheText) {
    Typist typist;
    typist.field->OnChange.Add(typist.field, [&](const std::string& text) {
        std::string clean;
        for (char letter : text)
            if (letter != '$') clean += letter;
        int caret = typist.field->Caret();
        // Tells no change, or the handler would call itself; changes stays 1.
        typist.field->ShowText(clean);
        // The caret was at 3, behind "a$b", and is held to the 2 symbols that are left.
        typist.field->SetCaret(caret);
    });
    Stage::Tap({0, 0});
    Typist::Type("a$b");
    EXPECT_EQ(typist.field->Text(), "ab");
    EXPECT_EQ(typist.field->Caret(), 2);
    EXPECT_EQ(typist.changes, 1);
}

TEST(InputField, KindAndLimitRefuseSymbols) {
    Typist typist;
    typist.field->kind = InputKind::Number;
    typist.field->limit = 4;
    Stage::Tap({0, 0});
    Typist::Type("-1a2-345");
    // The letter and the second minus are refused, and 3 fills the limit of 4.
    EXPECT_EQ(typist.field->Text(), "-123");
    typist.field->kind = InputKind::Password;
    typist.field->ShowText("12");
    EXPECT_EQ(typist.field->label->text, "••");
}
