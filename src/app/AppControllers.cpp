/*
 * Makes the controllers one after another, each through the factory that its class has registered
 * with APP_PART. The classes are only declared here, since neither the factory call nor shared_ptr
 * needs more. App calls Build once it has stored the object.
 */
#include "app/AppControllers.h"

#include "app/AppPart.h"

AppControllers::AppControllers() = default;
AppControllers::~AppControllers() = default;

// The order counts: a constructor may use the controllers above its own.
void AppControllers::Build() {
    // A class that has not registered leaves its pointer empty, and the building goes on.
    AppPart<LocationsController>::Build(locations);
    AppPart<FbController>::Build(fbController);
    AppPart<MediaController>::Build(mediaController);
    AppPart<TipsConfigLoaderController>::Build(tips);
    AppPart<BoostersController>::Build(boosterController);
    AppPart<StoreController>::Build(store);
    AppPart<LivesController>::Build(lives);
    AppPart<LocalizationController>::Build(localization);
    AppPart<ClearProgressController>::Build(clearProgress);
    AppPart<AdsController>::Build(ads);
    AppPart<SpecialOffersController>::Build(specialOffers);
    AppPart<CrashReportSender>::Build(crashReportSender);
    // Comes after ads, but uses it only in Init; its constructor merely makes the analytics.
    AppPart<StatisticController>::Build(statisticController);
    AppPart<MainMenuDialogsQueue>::Build(mainMenuDialogsQueue);
    AppPart<HomeScreenDialogsQueue>::Build(homeScreenDialogsQueue);
    AppPart<BatchDialogQueue>::Build(batchDialogQueue);
    AppPart<XmasLightsController>::Build(xmasLightsController);
    AppPart<ScoresController>::Build(scores);
    AppPart<RateUsController>::Build(rateUsController);
    AppPart<StarterPacksController>::Build(starterPacksController);
    AppPart<InitialStepController>::Build(initialStepController);
    AppPart<LoggingDialogsController>::Build(loggingDialogsController);
    AppPart<AppleSignInController>::Build(appleSignInController);
    AppPart<IAPDataController>::Build(iapDataController);
    AppPart<LevelModeController>::Build(levelModeController);
    AppPart<VibrationController>::Build(vibrationController);
    // A new controller needs a line here and a field at the same place in the header, so that the
    // two orders agree.
    AppPart<ConfirmDialogController>::Build(confirmDialogController);
}
