// Commands about the level editor.

#include <unistd.h>

#include <filesystem>
#include <memory>

#include "app/App.h"
#include "board/config/DBLevelData.h"
#include "data/AppConfig.h"
#include "data/AppSettings.h"
#include "editor/browser/MainRedactorScreen.h"
#include "editor/dialogs/ConfirmRedactorPasswordDialog.h"
#include "editor/files/LevesDataSizeReducer.h"
#include "editor/root/LevelRedactor.h"
#include "editor/screen/LevelRedactorScreen.h"
#include "editor/store/DBHubData.h"
#include "engine/base/Error.h"
#include "engine/scene/Resources.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "levels/HttpServer.h"
#include "robot/Robot.h"
#include "views/UIManager.h"

namespace {

namespace fs = std::filesystem;
using Json = Robot::Answer;

// Drives the level editor against a level web service that the robot itself runs on a temporary
// copy of the levels. The service is made in a callback given to the robot before the game starts,
// and its constructor points the settings at it. From then on a weak pointer leads the commands to
// it. Opening the editor and migrating the levels both wait for screens, pages or dialogs by
// polling, and a separate command stops and restarts the service in between.
constexpr double kSlowestPage = 20;
constexpr double kLongestMigration = 600;

// The level web service on a copy of the game's levels.
class SampleLevels {
public:
    // The levels are copied and the tutorials' path is set before Run, which hands both to the
    // service. The base URL comes after it, since the port is known only once the server is up.
    SampleLevels() {
        const fs::path assets = fs::path(*Resources::FilePath("AppSettings.json")).parent_path();
        // Three steps up from build/PRESET/assets lead past PRESET and build to the folder that
        // holds the level sources.
        const fs::path sources = assets / "../../..";  // build/PRESET/assets
        fs::create_directories(folder_);
        // What the service changes stays in this copy, and the sources keep their levels.
        fs::copy(sources / "levels", folder_ / "levels", fs::copy_options::recursive);
        tutorials_ = sources / "assets/Data/tipsWV.xml";
        Run();
        AppSettings& settings = AppSettings::Instance();
        settings.levelServerBaseUrl = server_->Address();
        settings.editorDesignerAccounts = {"Designer"};
        settings.productionAccessPassword = "1224";
        AppConfig::CHEATS_ENABLED = AppConfig::DEV_BUILD = true;
    }
    // The server goes before the folder that it serves. Removing takes an error code, because a
    // destructor must not throw.
    ~SampleLevels() {
        server_.reset();
        std::error_code ignored;
        fs::remove_all(folder_, ignored);
    }
    // Does nothing while the server runs. The first time, port 0 lets the system choose a free
    // one; its number is then read from behind the last colon, so an address ending in ":8123"
    // gives 8123. A later Run asks for 8123 again, and the base URL in the settings stays right.
    void Run() {
        if (!server_)
            server_ =
                std::make_unique<HttpServer>(LevelService({folder_ / "levels", folder_ / "others"}, tutorials_), port_);
        port_ = std::stoi(server_->Address().substr(server_->Address().rfind(':') + 1));
    }
    // Only the server goes: the folder and the port stay for the next Run.
    void End() { server_.reset(); }
    std::string Folder() const { return folder_; }

private:
    // The process id keeps robots that run at the same time out of each other's folders.
    fs::path folder_ = fs::temp_directory_path() / ("larkhaven-levels-" + std::to_string(getpid()));
    fs::path tutorials_;
    int port_ = 0;  // the same again after a pause
    std::unique_ptr<HttpServer> server_;
};

// Doesn't keep the service alive: the callback in StartService owns it.
std::weak_ptr<SampleLevels> running;  // until the game ends

std::shared_ptr<SampleLevels> Service() {
    if (auto levels = running.lock()) return levels;
    throw Error("The level web service doesn't run: begin with \"editor\".");
}

// Can be called again once the service runs. Before that it must come ahead of the game's start,
// and throws if it is too late.
void StartService(Robot& robot) {
    if (!running.expired()) return;
    if (robot.Started()) throw Error("The editor's game begins with \"editor\".");
    // A pointer to a pointer, so that the callback can fill it when it runs, and copies of the
    // callback share one service. The service lives as long as they do.
    auto levels = std::make_shared<std::shared_ptr<SampleLevels>>();
    robot.Prepare([levels] { running = *levels = std::make_shared<SampleLevels>(); });
}

// Being the current screen isn't enough: the change to it must be over as well.
template <class Screen>
void WaitForScreen(Robot& robot) {
    robot.Until([] { return UIManager::ScreenManager().IsCurrentScreen<Screen>() && !UIManager::IsChangingScreen(); },
                kSlowestPage, "the editor");
    robot.Pass(0.2);  // until its buttons work
}

void WaitForPage(Robot& robot) {
    auto& storage = App::Redactor()->models.dbStorage;
    // The current hub is looked up at each check, not kept from before the wait.
    robot.Until([&] { return !storage.CurrentHub()->IsLoading(); }, kSlowestPage, "the levels");
    robot.Frames(storage.CurrentHub()->LevelsPerPage());  // one after the other they are shown
}

// Goes to the page that should hold the level, waits for it and searches that page alone.
void OpenLevel(Robot& robot, int number) {
    DBStorageData& storage = App::Redactor()->models.dbStorage;
    storage.ChangeCurrentHub("Production", 0);
    auto hub = storage.CurrentHub();
    // Levels count from 1: with 10 on a page, level 20 gives 19 / 10 + 1 = 2, and level 21 gives
    // 3.
    int page = (number - 1) / hub->LevelsPerPage() + 1;
    DBStorageData::SetCurrentPageNum(page);
    hub->SetPageNum(page);
    WaitForPage(robot);
    for (const auto& level : hub->GetLevels()) {
        if (level->LevelNum() != number) continue;
        DBLevelsController::Edit(level);
        return WaitForScreen<LevelRedactorScreen>(robot);
    }
    throw Error("There is no level " + std::to_string(number) + ".");
}

Json OpenEditor(Robot& robot, Words& words) {
    // Without a number it stays 0, and the editor stops at its list of levels.
    int number = words.More() ? static_cast<int>(words.Number("a level")) : 0;
    StartService(robot);
    robot.NeedGame();
    // Another change of screen may still be under way, and has to end before this one begins.
    robot.Until([] { return !UIManager::IsChangingScreen(); }, kSlowestPage, "the screen");
    UIManager::ChangeScreen<MainRedactorScreen>();
    WaitForScreen<MainRedactorScreen>(robot);
    WaitForPage(robot);
    if (number > 0) OpenLevel(robot, number);
    return {{"levels", Service()->Folder()}};
}

Json SwitchService(Robot&, Words& words) {
    std::string state = words.Next("on or off");
    if (state != "on" && state != "off") throw Error("The level web service is on or off.");
    if (state == "on")
        Service()->Run();
    else
        Service()->End();
    return {};
}

// Called at each check of a wait, so it often finds no dialog. One that is closing has had its
// click and is left alone.
void TypeAccessCode() {
    auto* dialog = dynamic_cast<ConfirmRedactorPasswordDialog*>(UIManager::DialogManager().TopDialog());
    if (!dialog || dialog->IsClosing()) return;
    dialog->inputField->SetText(AppSettings::Instance().productionAccessPassword);
    dialog->okButton->Click();
}

Json Migrate(Robot& robot, Words&) {
    StartService(robot);
    robot.NeedGame();
    auto& migration = SceneObject::Create("Migration").Add<LevesDataSizeReducer>();
    migration.Run();
    // Each check also answers the password dialog, for which the migration would otherwise wait.
    auto isOver = [&] {
        TypeAccessCode();
        return !migration.IsRunning();
    };
    robot.Until(isOver, kLongestMigration, "the levels");
    // Read before the object is destroyed, since the migration goes with it.
    int failed = migration.Failed();
    migration.Object().Destroy();
    return {{"levels", Service()->Folder()}, {"failed", failed}};
}

// Runs before main, as the initial value of a constant. Each Learn is reached only if the one
// before it returned true.
const bool kLearnt =
    Robot::Learn("editor", &OpenEditor) && Robot::Learn("levels", &SwitchService) && Robot::Learn("migrate", &Migrate);

}  // namespace
