#pragma once

#include <functional>
#include <string>

#include "views/BaseDialog.h"

class Label;
class TextTranslator;

struct StandInQuestion {
    std::string title;  // a key
    std::string text;
    std::string note;     // a key; empty: none
    std::string price;    // empty: it costs nothing
    bool isLeft = false;  // by itself, as a player does who changes his mind
    std::function<void(bool isAgreed)> closed;
};

// What the desktop's stand-ins ask the player, as the outside services would on a screen of their own.
class StandInDialog : public DataContextDialog<StandInQuestion> {
public:
    static StandInDialog* Ask(StandInQuestion question);  // none, which is no, without its template

    Ref<TextTranslator> titleText;
    Ref<Label> infoText;
    Ref<TextTranslator> noteText;
    Ref<Button> allowButton;
    Ref<Button> buyButton;  // in its place when it costs money
    Ref<Label> priceText;
    Ref<Button> cancelButton;

    void Close() override { Answer(false); }

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnShowEnd() override;
    void OnHideEnd() override;
    void OnBackButton() override { Close(); }

private:
    void Answer(bool isAgreed);
    Routine LeaveSoon();
};
