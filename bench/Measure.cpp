// What the game is held to, each with its limit, in one table. Machines differ, so drawing is compared with what SDL
// alone takes for the same triangles, and a still frame with a busy one.

#include <SDL_render.h>
#include <fmt/core.h>
#include <time.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <functional>
#include <map>
#include <new>
#include <string>
#include <thread>
#include <vector>

#include "app/App.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/Element.h"
#include "boot/Boot.h"
#include "engine/app/Application.h"
#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Window.h"
#include "engine/scene/Clock.h"
#include "engine/scene/FrameLoop.h"
#include "engine/tween/Tween.h"
#include "play/DrawnLevel.h"
#include "robot/Robot.h"
#include "rules/level/Location.h"
#include "rules/turn/StepQueue.h"
#include "views/UIManager.h"

namespace {

constexpr double kFrame = 1.0 / 60;

thread_local int64_t allocations = 0;  // of the game, not of what goes on beside it

// What the game hands to the card.
struct CardCall {
    // The vertices and indices are copies, so they outlast the buffers that the caller passed. The
    // texture is merely pointed at and must still exist when the call is replayed.
    SDL_Texture* texture;
    std::vector<SDL_Vertex> vertices;
    std::vector<int> indices;
};
// Never set back. Whoever wants the calls of one frame compares the values before and after it.
int64_t cardCalls = 0;
int64_t cardBytes = 0;  // of pictures that are on it
// A level's peak is found by setting this back to cardBytes first, as MeasurePlayedLevels does.
int64_t mostCardBytes = 0;
// Null except while MeasureDrawing records its one frame.
std::vector<CardCall>* recorder = nullptr;

}  // namespace

// Replaces the global operator for the whole program. The standard new[] calls it too, so arrays
// are counted as well.
void* operator new(size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
// Memory from the operator above came from malloc, so it has to go back through free in both
// forms.
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

// The linker leads the game's calls of SDL_RenderGeometry here.
extern "C" int __real_SDL_RenderGeometry(SDL_Renderer*, SDL_Texture*, const SDL_Vertex*, int, const int*, int);
extern "C" int __wrap_SDL_RenderGeometry(SDL_Renderer* card, SDL_Texture* texture, const SDL_Vertex* vertices,
                                         int vertexCount, const int* indices, int indexCount) {
    ++cardCalls;
    // Copies the triangles before they are passed on. While no recorder is set, the wrapper adds
    // little more than a counter to the call.
    if (recorder) recorder->push_back({texture, {vertices, vertices + vertexCount}, {indices, indices + indexCount}});
    return __real_SDL_RenderGeometry(card, texture, vertices, vertexCount, indices, indexCount);
}

// And those that make and destroy its pictures.
extern "C" SDL_Texture* __real_SDL_CreateTexture(SDL_Renderer*, Uint32, int, int, int);
extern "C" SDL_Texture* __wrap_SDL_CreateTexture(SDL_Renderer* card, Uint32 format, int access, int width, int height) {
    // Widened to 64 bits before multiplying, so that large pictures can't overflow. A picture of
    // 1024 by 1024 with four bytes to a pixel adds 4194304.
    cardBytes += int64_t{width} * height * SDL_BYTESPERPIXEL(format);
    mostCardBytes = std::max(mostCardBytes, cardBytes);
    return __real_SDL_CreateTexture(card, format, access, width, height);
}
extern "C" void __real_SDL_DestroyTexture(SDL_Texture*);
extern "C" void __wrap_SDL_DestroyTexture(SDL_Texture* texture) {
    Uint32 format = 0;
    int width = 0;
    int height = 0;
    // The size has to be asked for while the texture still exists. It goes through the same
    // formula as at its creation, so that both amounts cancel out.
    SDL_QueryTexture(texture, &format, nullptr, &width, &height);
    cardBytes -= int64_t{width} * height * SDL_BYTESPERPIXEL(format);
    __real_SDL_DestroyTexture(texture);
}

namespace {

double ProcessorSeconds() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

// Processor time of the calling thread, so sleeping and the work of other threads are left out.
// MeasureStart needs the wall clock instead, because its work happens in another process.
double SecondsOf(const std::function<void()>& work) {
    double start = ProcessorSeconds();
    work();
    return ProcessorSeconds() - start;
}

// Resolves links, so that the folders are found from where the program really lies. MeasureStart
// also uses it to run the same program again.
std::string OwnPath() { return std::filesystem::canonical("/proc/self/exe").string(); }
// Goes up two steps: for /x/bench/measure it gives /x/assets.
std::string Assets() { return std::filesystem::path(OwnPath()).parent_path().parent_path() / "assets"; }

// One of the two is set and the other stays 0. A `least` above 0 makes it a lower limit; otherwise
// `most` is the upper one, which may itself be 0.
struct Limit {
    double most = 0;
    double least = 0;
};

// One miss turns it false for good, and main makes the exit code from it.
bool allKept = true;

void Report(const char* what, double measured, Limit limit) {
    // A measurement that is not a number fails both comparisons and counts as missed. That is what
    // comes of a division of zero by zero, when there was nothing to measure.
    bool isKept = limit.least > 0 ? measured >= limit.least : measured <= limit.most;
    allKept &= isKept;
    fmt::print("{:<62}{:>8.3g}   {} {:<5}{}\n", what, measured, limit.least > 0 ? "at least" : "at most",
               std::max(limit.least, limit.most), isKept ? "kept" : "MISSED");
    // A later measurement may end the program with an error, and lines still in the buffer would
    // be lost with it.
    std::fflush(stdout);
}

// A game that draws as if somebody looked.
class SeenGame {
public:
    explicit SeenGame(decltype(Robot::Options::watch) watch = {}) {
        Robot::Options options;
        options.watch = std::move(watch);
        options.assets = Assets();
        // Built here and not in the initializer list, since the options have to be filled first.
        // That is why the member is optional.
        robot_.emplace(options);
        Do("set Data.MaxDoneLevel 30");
        robot_->NeedGame();
        Drawing::Begin(Drawing::Card(), 1'000'000);
    }
    // Removing a file that was never written is no error, so this also holds for games that didn't
    // call BeginLevel.
    ~SeenGame() { std::filesystem::remove(file_); }

    // Turns a refused command into an exception, so that no measurement goes on with a game in the
    // wrong state.
    void Do(const std::string& command) {
        Robot::Answer answer = robot_->Do(command);
        if (!answer["ok"].get<bool>()) throw Error(command + ": " + answer["error"].get<std::string>());
    }
    // The two bombs in the middle clear the whole board.
    void BeginLevel() {
        // The stream is a temporary and closes at the end of this statement, so the file is
        // complete before the level is read from it.
        std::ofstream(file_) << DrawnLevel::Write({"234523452", "452345234", "234513423", "452341012", "2345**345",
                                                   "452345234", "234513423", "452341012", "234523452"});
        Do("level " + file_);
        Drawing::Paint();                                  // waits for the pictures that are seen
        // Ends once a whole turn has left the bytes on the card unchanged. The -1 makes sure of a
        // first turn. The sleep gives real time to what loads beside the game, and the command
        // gives time to the game itself.
        for (int64_t before = -1; before != cardBytes;) {  // and those that may soon be
            before = cardBytes;
            std::this_thread::sleep_for(std::chrono::milliseconds(50));
            Do("wait 0.1");
        }
    }

private:
    // With the process's number in its name, two runs at once don't overwrite each other's level.
    std::string file_ = std::filesystem::temp_directory_path() / ("larkhaven-" + std::to_string(getpid()) + ".json");
    std::optional<Robot> robot_;
};

// Replays the recorded calls past the wrapper, so that they are neither counted nor recorded
// again. It clears and presents as a drawn frame does, which leaves the scene layer as the
// difference.
void DrawBare(const std::vector<CardCall>& calls) {
    SDL_Renderer* card = Drawing::Card();
    SDL_RenderClear(card);
    for (const auto& [texture, vertices, indices] : calls)
        __real_SDL_RenderGeometry(card, texture, vertices.data(), static_cast<int>(vertices.size()), indices.data(),
                                  static_cast<int>(indices.size()));
    SDL_RenderPresent(card);
}

void MeasureDrawing() {
    SeenGame game;
    game.BeginLevel();
    auto drawBoard = [] {
        Drawing::Paint();
        SDL_RenderPresent(Drawing::Card());
    };
    std::vector<CardCall> calls;
    // Holds for exactly one frame. Left set, it would add the copying of all triangles to the
    // measured time, and it would point to a vector that is gone after this method.
    recorder = &calls;
    drawBoard();
    recorder = nullptr;
    double bare = 1e9;  // the fastest of each, since other programs disturb them
    double drawn = 1e9;
    for (int i = 0; i < 1000; ++i) {
        // Moves the pieces by one unit, left when i is even and right when it is odd, so the board
        // is never at rest when it is drawn. This happens outside both timings. The bare calls
        // keep the places of the recorded frame.
        for (const Ref<Element>& piece : App::Location()->grid->GetAllElements())
            piece->Place().SetLocalPosition(piece->Place().LocalPosition() + Vec3(i % 2 ? 1 : -1, 0, 0));
        bare = std::min(bare, SecondsOf([&] { DrawBare(calls); }));
        drawn = std::min(drawn, SecondsOf(drawBoard));
    }
    Report("drawing a full board, to SDL alone with the same triangles", drawn / bare, {.most = 1.5});
}

// Sums over the frames of one kind; dividing by `count` gives the average.
struct Frames {
    double seconds = 0;
    int64_t allocations = 0;
    int count = 0;
};

void MeasureFrames() {
    SeenGame game;
    game.BeginLevel();
    // Columns 4 and 5 of row 4 hold the two bombs, so this swap sets off the cascade.
    game.Do("swap 4 4 5 4");
    Frames still;
    Frames busy;
    // Ten seconds of the game, the last two of them with its clock stopped.
    for (int i = 0; i < 600; ++i) {
        if (i == 480) Clock::SetScale(0);  // else the scenery goes on moving
        int64_t callsBefore = cardCalls;
        int64_t allocationsBefore = allocations;
        double seconds = SecondsOf([] { Application::Step(kFrame); });
        // A frame that hands nothing to the card counts as still. What tells the kinds apart is
        // the drawing and not the state of the game.
        bool isStill = cardCalls == callsBefore;
        // Something was drawn though the queue had no work, as when scenery moves. Such a frame is
        // neither still nor part of the cascade, and it would blur the average of either.
        if (!isStill && !App::Location()->queue->IsQueueBusy()) continue;
        Frames& kind = isStill ? still : busy;
        kind.seconds += seconds;
        kind.allocations += allocations - allocationsBefore;
        ++kind.count;
    }
    // If one kind never occurred, its average is not a number and Report calls the limit missed.
    Report("a frame in which nothing moves, to one in a full cascade",
           still.seconds / still.count / (busy.seconds / busy.count), {.most = 0.2});
    // The sum over all still frames, not an average: a single allocation in one of them is a miss.
    Report("allocations of frames in which nothing moves", static_cast<double>(still.allocations), {.most = 0});
}

// The longest frame of each part of a round: the fastest of a few rounds, since other programs disturb them.
class LongestFrames {
public:
    // The pointer stays good while other parts are added, since a map doesn't move its items.
    // Beginning a part again in the same round goes on with its maximum, as for "Close" and
    // "Play", which MeasureWays taps more than once.
    void Begin(const std::string& part) { part_ = &thisRound_[part]; }
    // Frames before the first Begin of a round belong to no part and are dropped, so the start of
    // the game doesn't count.
    void Take(double seconds) {
        if (part_) *part_ = std::max(*part_, seconds);
    }
    // Keeps for each part the smaller of this round's maximum and the best so far. The pointer has
    // to be cleared along with the map that it points into.
    void EndRound() {
        for (const auto& [part, seconds] : thisRound_) {
            auto [fastest, isNew] = fastest_.emplace(part, seconds);
            if (!isNew) fastest->second = std::min(fastest->second, seconds);
        }
        thisRound_.clear();
        part_ = nullptr;
    }
    // The largest of the parts' best values. If level 1 took 9 and then 6 ms, and level 11 took 5
    // and then 7, they keep 6 and 5, and the result is 6. Rounds that weren't ended are not in it.
    double Milliseconds() const {
        double longest = 0;
        for (const auto& [part, seconds] : fastest_) longest = std::max(longest, seconds);
        return longest * 1000;
    }

private:
    std::map<std::string, double> thisRound_;
    std::map<std::string, double> fastest_;
    double* part_ = nullptr;
};

// From each level's start to its result, with all that is used there for the first time.
void MeasurePlayedLevels() {
    LongestFrames frames;
    int64_t mostInLevel = 0;
    for (int round = 0; round < 2; ++round) {
        // A new game for each round, so that what is loaded at first use is loaded again. The hook
        // has to run the frame it is given; here SecondsOf does so.
        SeenGame game([&](const std::function<void()>& frame) { frames.Take(SecondsOf(frame)); });
        // Eight levels: 1, 11, 21 and so on up to 71.
        for (int level = 1; level <= 71; level += 10) {
            std::string start = "level " + std::to_string(level);
            frames.Begin(start);
            game.Do(start);
            // Starts the peak anew from what is on the card once the level stands, so what was
            // there only during the change of level doesn't count.
            mostCardBytes = cardBytes;
            game.Do("play");
            mostInLevel = std::max(mostInLevel, mostCardBytes);
        }
        frames.EndRound();
    }
    Report("milliseconds of the longest frame of play", frames.Milliseconds(), {.most = 8});
    Report("megabytes of pictures on the card in a level", static_cast<double>(mostInLevel) / 1e6, {.most = 150});
}

// From screen to screen, and through what lies over the map, each for the first time.
void MeasureWays() {
    constexpr double kFingerIsDown = 3 * kFrame;
    LongestFrames frames;
    double longestWait = 0;
    for (int round = 0; round < 3; ++round) {
        // Declared before the game, whose hook writes to it.
        double waited = 0;
        SeenGame game([&](const std::function<void()>& frame) {
            double seconds = SecondsOf(frame);
            frames.Take(seconds);
            // A frame that is done early still lasts until the next one is due: 5 ms count as
            // 16.7, while 25 ms count as 25.
            waited += std::max(seconds, kFrame);
        });
        for (const char* tap :
             {"Play", "CoinsPanelView/Safe/Panel/Counter/Add", "StoreDialog/Panel/Close", "Episodes", "Close",
              "Settings", "Close", "Play", "PreLevelDialog/Panel/Play", "Pause", "PauseDialog/Panel/Leave"}) {
            // Lets the last screen settle. These frames still belong to the tap before, because
            // Begin comes after them; in front of the first tap they are dropped.
            game.Do("wait 3");
            frames.Begin(tap);
            // Starts below zero by three frames, 0.05 seconds, so that the time in which the
            // finger is down isn't taken for waiting.
            waited = -kFingerIsDown;
            game.Do(std::string("click ") + tap);
            while (UIManager::IsLoadingScreen()) game.Do("wait 0.01");
            // The worst of all taps and rounds, unlike the frames, for which the fastest round
            // counts.
            longestWait = std::max(longestWait, waited);
        }
        frames.EndRound();
    }
    Report("milliseconds of the longest frame elsewhere", frames.Milliseconds(), {.most = 8});
    Report("seconds from a tap to the map or a level", longestWait, {.most = 0.6});
}

void MeasureTweens() {
    constexpr int kSprites = 1500;
    constexpr int kFrames = 2000;
    FrameLoop::ResetAll();
    SceneObject& board = SceneObject::Create("Board");
    // All of them move there and back without end, so the number of running tweens stays at 1500
    // throughout the 2000 frames.
    for (int i = 0; i < kSprites; ++i)
        Tween::MoveLocal(SceneObject::Create("Piece", &board).transform, {100, 100}, 0.7f)
            .SetEase(Ease::InOutCubic)
            .LoopForever(Loop::ThereAndBack);
    double seconds = SecondsOf([&] {
        for (int i = 0; i < kFrames; ++i) {
            FrameLoop::Step(kFrame);
            for (const SceneObject* piece : board.Children()) piece->transform.World();  // as drawing asks for
        }
    });
    FrameLoop::ResetAll();
    // Seconds divided by three million moves: 0.3 seconds in all would come to 0.1 microseconds,
    // just at the limit.
    Report("microseconds of a frame for each sprite that a tween moves", seconds * 1e6 / kFrames / kSprites,
           {.most = 0.1});
}

void MeasurePlay() {
    Robot::Options options;
    options.assets = Assets();
    options.blind = true;
    Robot robot(options);
    // A level that gets stuck is no fast play.
    auto answer = [&](const std::string& command) {
        Robot::Answer answer = robot.Do(command);
        if (!answer["ok"].get<bool>()) throw Error(command + ": " + answer["error"].get<std::string>());
        return answer;
    };
    // The game's own time, which runs apart from the processor's.
    auto time = [&] { return answer("state")["time"].get<double>(); };
    double fastest = 0;  // of a few rounds, since other programs disturb them
    for (int round = 0; round < 5; ++round) {
        double start = time();
        double seconds = SecondsOf([&] {
            for (int level = 1; level <= 71; level += 10) {
                answer("level " + std::to_string(level));
                answer("play");
            }
        });
        // A rate, so the fastest round is the largest one. A round that plays 2000 seconds in 1.6
        // of the processor gives 1250.
        fastest = std::max(fastest, (time() - start) / seconds);
    }
    Report("seconds of play for each of the processor, without pictures", fastest, {.least = 1000});
}

// Runs in the process that MeasureStart launches. Its exit code is the only answer: 1 if the game
// doesn't open, otherwise 0.
int ShowFirstPicture(const char* folder) {
    Application::Options options;
    options.assets = Assets();
    options.data = folder;
    options.offscreen = true;
    if (!Application::Open(options, &Boot::Start)) return 1;
    Application::Step(kFrame);
    Window::Screenshot();
    // Leaves without destructors or exit handlers, so that closing the game isn't part of the
    // measured start.
    std::_Exit(0);
}

// From nothing, in a process of its own. Means something only while the machine has little else to do.
void MeasureStart() {
    std::string folder = std::filesystem::temp_directory_path() / ("larkhaven-" + std::to_string(getpid()));
    double fastest = 1e9;
    for (int i = 0; i < 5; ++i) {
        auto start = std::chrono::steady_clock::now();
        // Anything but 0 means that the shell or the game failed, and the time of such a run would
        // mean nothing.
        if (std::system(("'" + OwnPath() + "' '" + folder + "' 2>/dev/null").c_str()) != 0)
            throw Error("The game doesn't start.");
        fastest = std::min(fastest, std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
        // The next run has to begin without the player's data that this one may have left.
        std::filesystem::remove_all(folder);
    }
    Report("seconds from the start to the first picture, with warm files", fastest, {.most = 1});
}

}  // namespace

int main(int count, char** words) {
    // With an argument the program isn't the table but the short-lived game of MeasureStart, and
    // the argument is its data folder.
    if (count > 1) return ShowFirstPicture(words[1]);
    Log::SetEcho(false);
    // A driver that takes every call and draws nothing: what software spends on pixels would hide all else.
    setenv("GALLIUM_NOOP", "1", 1);
    MeasureDrawing();
    MeasureFrames();
    MeasurePlayedLevels();
    MeasureWays();
    // Processes inherit the environment, so this has to be undone before MeasureStart launches the
    // game, which is to draw its first picture for real.
    unsetenv("GALLIUM_NOOP");
    MeasureTweens();
    MeasurePlay();
    MeasureStart();
    return allKept ? 0 : 1;
}
