/*
 * Gives the tests small views that log their own steps or count input, and a stage to run them on.
 * WitnessView sits between a view and its base class and writes each step down before it calls the
 * base. ViewStage points the diaries at its own list and has the managers' events write there as
 * well, so one list shows the order of both.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/base/Store.h"
#include "engine/ui/Button.h"
#include "engine/ui/Stage.h"
#include "views/UIManager.h"

// Writes down the steps of its life and what the managers tell meanwhile.
template <class View>
class WitnessView : public View {
public:
    // There is one for each base class, not one for all, which is why ViewStage sets three. While
    // it is null, nothing is written.
    inline static std::vector<std::string>* diary = nullptr;

protected:
    void OnShowBegin() override {
        Note("show");
        View::OnShowBegin();
    }
    void OnShowEnd() override {
        Note("shown");
        View::OnShowEnd();
    }
    void OnHideBegin() override {
        Note("hide");
        View::OnHideBegin();
    }
    void OnHideEnd() override {
        Note("hidden");
        View::OnHideEnd();
    }

private:
    void Note(const std::string& step) const {
        if (diary) diary->push_back(TypeName(*this) + " " + step);
    }
};

class TownScreen : public WitnessView<BaseScreen> {};
class HarborScreen : public WitnessView<BaseScreen> {};
class LevelRedactorScreen : public BaseScreen {};
class CoveringScreen : public WitnessView<BaseScreen>, public ILoaderScreen {};
class CounterPanel : public WitnessView<BasePermanentView> {};
class MovingDialog : public WitnessView<BaseDialog> {};

class NoteDialog : public WitnessView<BaseDialog> {
public:
    Ref<Button> button;
    int clicks = 0;
    int backs = 0;

protected:
    void OnWake() override {
        // Uses the button at once, so it has to be set before the dialog wakes.
        AddController(*button, [this] { ++clicks; });
    }
    void OnBackButton() override { ++backs; }
};

// A game with the views above and nothing else.
struct ViewStage : Stage {
    ViewStage() {
        Store::Open("");
        Resources::AddRoot(TEST_DATA "/data");
        WitnessView<BaseScreen>::diary = WitnessView<BaseDialog>::diary = WitnessView<BasePermanentView>::diary =
            &diary;
        screens.ScreenChanged.Add(nullptr, [this](const std::string& name) { diary.push_back(name + " current"); });
        dialogs.DialogChanged.Add(nullptr, [this](const std::string& name) { diary.push_back(name + " open"); });
        dialogs.DialogClosed.Add(nullptr, [this](const std::string& name) { diary.push_back(name + " closed"); });
    }
    ~ViewStage() {
        Resources::RemoveRoot(TEST_DATA "/data");
        FrameLoop::ResetAll();
        Store::Close();
    }
    // Counts 60 frames to a second; the half rounds to the nearest: 0.1 gives 6.5, cut to 6
    // frames.
    static void Pass(double seconds) { Frames(static_cast<int>(seconds * 60 + 0.5)); }
    // Leaves the diary empty, so the next call returns only what came since.
    std::vector<std::string> TakeDiary() { return std::exchange(diary, {}); }

    ScreenManager& screens = UIManager::ScreenManager();
    DialogManager& dialogs = UIManager::DialogManager();
    std::vector<std::string> diary;
};
