#pragma once

#include <memory>

#include "screens/loader/LoaderScreen.h"

class HomeScreen;
class LocationData;
class LocationScreen;
class MainMenuScreen;

class HomeLoaderScreen : public DataContextLoaderScreen<HomeScreen> {};

struct LevelsMapLoadData {
    bool showAds = false;  // an advertisement first, when its turn has come
    bool loadedFromLevel = false;
};

class LevelsMapLoaderScreen : public DataContextLoaderScreen<MainMenuScreen, LevelsMapLoadData> {
protected:
    void OnAnimatedIn() override;
    void OnScreenLoaded(MainMenuScreen& screen) override;

private:
    Routine WaitForAdvertisement();
};

// Builds the level on the way. One that can't be read leads to the map, which says so.
class LocationLoaderScreen : public DataContextLoaderScreen<LocationScreen, std::shared_ptr<LocationData>> {
protected:
    void OnAnimatedIn() override;
    void OnScreenLoaded(LocationScreen& screen) override;
    BaseScreen* ChangeScreen() override;

private:
    Routine Build();
};
