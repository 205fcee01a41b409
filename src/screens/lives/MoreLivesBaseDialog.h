#pragma once

#include <memory>

#include "views/BaseDialog.h"

class Label;
class LivesData;

// Of the player's lives. LivesController opens the one that suits them.
class MoreLivesBaseDialog : public DataContextDialog<std::shared_ptr<LivesData>> {
public:
    Ref<Button> btnOk;
    Ref<Button> btnClose;

    static inline bool videoViewedOnScreen = false;  // one brings a life at each visit to the map

protected:
    void OnWake() override;  // overrides call this
    void OnBackButton() override { Close(); }
};

// None is missing.
class MoreLivesFullDialog : public MoreLivesBaseDialog {
public:
    Ref<Label> textCount;

protected:
    void OnInitialize() override;
};

// As many as the player likes, for the time that it shows.
class MoreLivesUnlimitedDialog : public MoreLivesBaseDialog {
public:
    Ref<Label> textTimer;

protected:
    void OnInitialize() override;
    void OnHideEnd() override;

private:
    Routine CountDown();

    bool showFullDialogOnClose_ = false;  // the time is over
};
