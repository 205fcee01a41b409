#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "views/BasePermanentView.h"

// A permanent panel that shows itself while one of its views is on top: the last opened dialog, else the screen. Under
// all others it hides.
class PanelOfView : public BasePermanentView {
public:
    void Show();
    void Hide();

protected:
    explicit PanelOfView(std::vector<std::string_view> views) : views_(std::move(views)) {}  // by their type names

    void OnViewCreated() override;                        // overrides call this
    virtual void OnViewChanged(const std::string& view);  // another one is on top

    void UpdateForCurrentView();
    static bool IsMapBusy();  // then taps on panels are ignored

private:
    void DropPendingShow();
    void CancelTransition() const;

    std::vector<std::string_view> views_;
    int pendingShow_ = 0;
};
