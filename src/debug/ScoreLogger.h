#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"

class Button;
class Label;

// Lists on the screen what the running level gave points for. The newest lines are on page 1. There is one at a time;
// without it nothing is kept.
class ScoreLogger : public Component {
public:
    Ref<Label> text;
    Ref<Button> prevButton;  // to older lines
    Ref<Button> nextButton;
    int messagesOnPage = 10;

    static void SetVisibility(bool visible);
    static void AddMessage(const std::string& message);
    static void Clear();  // hides it until the next message

protected:
    void OnWake() override;

private:
    void Turn(int pages);
    void Show();
    void Hide();

    static Ref<ScoreLogger> instance_;
    std::vector<std::string> messages_;
    int page_ = 1;
    bool isVisible_ = false;
    Subscriptions score_;
};
