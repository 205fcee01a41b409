/*
 * Holds the shared pointers through which the game reaches its controllers. They are empty after
 * construction and are filled one by one when App runs Build. A constructor that runs meanwhile
 * finds the earlier ones set and the later ones null. The object is the owner: when it goes, it
 * lets go of them in reverse.
 */
#pragma once

#include <memory>

// Declarations are enough for the pointers and keep this header light. Whoever calls a controller
// includes its own header.
class AdsController;
class AppleSignInController;
class BatchDialogQueue;
class BoostersController;
class ClearProgressController;
class ConfirmDialogController;
class CrashReportSender;
class FbController;
class HomeScreenDialogsQueue;
class IAPDataController;
class InitialStepController;
class LevelModeController;
class LivesController;
class LocalizationController;
class LocationsController;
class LoggingDialogsController;
class MainMenuDialogsQueue;
class MediaController;
class RateUsController;
class ScoresController;
class SpecialOffersController;
class StarterPacksController;
class StatisticController;
class StoreController;
class TipsConfigLoaderController;
class VibrationController;
class XmasLightsController;

// Every controller of the app, built in the order in which they stand here. Building them starts nothing: Boot does
// that.
class AppControllers {
public:
    AppControllers();
    ~AppControllers();
    // A copy would share the same controllers and keep them alive after App has ended.
    AppControllers(const AppControllers&) = delete;
    AppControllers& operator=(const AppControllers&) = delete;

    // The first field is released last. The order of the fields rules only the destruction, that
    // of the lines in Build the construction, so a change to one has to be made in the other.
    std::shared_ptr<LocationsController> locations;
    std::shared_ptr<FbController> fbController;
    std::shared_ptr<MediaController> mediaController;
    std::shared_ptr<TipsConfigLoaderController> tips;
    std::shared_ptr<BoostersController> boosterController;
    std::shared_ptr<StoreController> store;
    std::shared_ptr<LivesController> lives;
    std::shared_ptr<LocalizationController> localization;
    std::shared_ptr<ClearProgressController> clearProgress;
    std::shared_ptr<AdsController> ads;
    std::shared_ptr<SpecialOffersController> specialOffers;
    std::shared_ptr<CrashReportSender> crashReportSender;
    std::shared_ptr<StatisticController> statisticController;
    std::shared_ptr<MainMenuDialogsQueue> mainMenuDialogsQueue;
    std::shared_ptr<HomeScreenDialogsQueue> homeScreenDialogsQueue;
    std::shared_ptr<BatchDialogQueue> batchDialogQueue;
    std::shared_ptr<XmasLightsController> xmasLightsController;
    std::shared_ptr<ScoresController> scores;
    std::shared_ptr<RateUsController> rateUsController;
    std::shared_ptr<StarterPacksController> starterPacksController;
    std::shared_ptr<InitialStepController> initialStepController;
    std::shared_ptr<LoggingDialogsController> loggingDialogsController;
    std::shared_ptr<AppleSignInController> appleSignInController;
    std::shared_ptr<IAPDataController> iapDataController;
    std::shared_ptr<LevelModeController> levelModeController;
    std::shared_ptr<VibrationController> vibrationController;
    std::shared_ptr<ConfirmDialogController> confirmDialogController;

private:
    // Apart from the constructor, because controllers look for those built before them.
    void Build();
    // Lets App alone start the building, which has to wait until App::Controllers() can find this
    // object.
    friend class App;
};
