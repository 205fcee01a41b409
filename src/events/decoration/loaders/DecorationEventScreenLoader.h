#pragma once

#include <memory>
#include <string>

#include "screens/loader/LoaderScreen.h"

class DecorationEventLocationScreen;
class Template;

// To the event's location, whose template comes with the event's bundle. The screen is there when IsLoading ends, and
// its opener uncovers it by AnimateHide as soon as it is filled. If it can't be had, the map comes in its place.
class DecorationEventScreenLoader : public DataContextLoaderScreen<DecorationEventLocationScreen> {
public:
    void SetLabel(std::string label) { label_ = std::move(label); }  // the event's name
    bool IsLoading() const { return isLoading_; }

protected:
    void OnAnimatedIn() override;
    BaseScreen* ChangeScreen() override;
    void OnScreenShown() override;

private:
    Routine FetchScreen();
    void OnFetched(std::shared_ptr<Template> screen);

    std::string label_;
    std::shared_ptr<Template> screen_;
    bool isLoading_ = true;
};
