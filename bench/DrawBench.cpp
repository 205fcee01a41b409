// A full board drawn by the scene layer, and the same quads handed to SDL by a bare loop. What counts is the ratio of
// the two: it is to stay below 1.5. They take turns, so that whatever else the machine does meets both.

#include <SDL_render.h>
#include <benchmark/benchmark.h>
#include <time.h>

#include <algorithm>
#include <vector>

#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Pixels.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Texture.h"
#include "engine/draw/Window.h"
#include "engine/scene/FrameLoop.h"

namespace {

constexpr int kCells = 9;
// In scene units. With nine cells the board is 990 units wide and high, and i from 0 to 80 numbers
// the cells row by row.
constexpr float kCellSize = 110;
constexpr int kLayers = 4;  // field, piece, what lies on it, frame
// Small, since software draws the pixels here; that is the same for both.
constexpr int kWidth = 192;
constexpr int kHeight = 108;
// Pixels for a unit of the scene: a cell of 110 becomes 11 pixels and the board 99, which fits
// into the height of 108. Only the bare quads are computed with it; the sprites get their places
// unscaled.
constexpr float kScale = 0.1f;

// Time that this thread spent on the processor. Waiting doesn't count, nor does work that is done
// on other threads.
double ProcessorSeconds() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

// White and opaque, four bytes to a pixel. The scene's pages and the bare textures are both filled
// from it, so their pixels are the same.
Pixels Page() {
    Pixels page{512, 512, std::vector<uint8_t>(512 * 512 * 4, 255)};
    return page;
}

// `area` is in pixels of the window, `uv` in fractions of the texture.
struct PlainQuad {
    SDL_FRect area;
    SDL_FRect uv;
};

// A layer of the board in both forms.
struct BoardLayer {
    // Owned by whoever called BuildBoard. CompareBoards destroys it when its loop has ended.
    SDL_Texture* texture;
    std::vector<PlainQuad> quads;
};

// Makes a sprite and its plain quad in the same pass, from the same column and place, so that the
// two forms can't drift apart. A change to one has to be made to the other, or the ratio compares
// different work.
std::vector<BoardLayer> BuildBoard() {
    std::vector<BoardLayer> plain;
    SceneObject& board = SceneObject::Create("Board");
    // Layers 0 and 1 take the first page, layers 2 and 3 the second, by layer / 2.
    std::shared_ptr<Picture> pages[] = {Picture::FromPixels(Page()), Picture::FromPixels(Page())};
    for (int layer = 0; layer < kLayers; ++layer) {
        SDL_Texture* texture =
            SDL_CreateTexture(Drawing::Card(), SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, 512, 512);
        SDL_UpdateTexture(texture, nullptr, Page().bytes.data(), 512 * 4);
        SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
        // The reference holds until the next emplace_back, which may move the vector's items. It
        // isn't used beyond this pass.
        BoardLayer& quads = plain.emplace_back(BoardLayer{texture, {}});
        for (int i = 0; i < kCells * kCells; ++i) {
            // A copy for each piece, because the uv differs from piece to piece and the page's own
            // Picture has to stay as it is.
            auto picture = std::make_shared<Picture>(*pages[layer / 2]);
            // Goes through the eight columns of the page: piece 9 gets column 1, so its uv begins
            // at 0.125 and is 64 pixels wide.
            auto column = static_cast<float>(i % 8) / 8;
            picture->uv = {column, 0, 1.f / 8, 1.f / 8};
            picture->size = {kCellSize, kCellSize};
            picture->part = {0, 0, kCellSize, kCellSize};
            auto& sprite = SceneObject::Create("Piece", &board).Add<Sprite>();
            sprite.picture = picture;
            // Gives 0, 5, 10 and 15, so the orders of the layers never meet.
            sprite.SetOrder(layer * 5);
            // The whole-number 9 / 2 is 4, which puts cell 40 at the origin. Cell 0 lands at
            // (-440, -440) and cell 80 at (440, 440).
            Vec2 place{static_cast<float>(i % kCells - kCells / 2) * kCellSize,
                       static_cast<float>(i / kCells - kCells / 2) * kCellSize};
            sprite.Place().SetLocalPosition(place);
            float size = kCellSize * kScale;
            // From the middle of the window, with y turned round since SDL counts it downwards.
            // Cell 0 gets x = 96 - 44 - 5.5 = 46.5 and y = 54 + 44 - 5.5 = 92.5.
            quads.quads.push_back(
                {{kWidth / 2 + place.x * kScale - size / 2, kHeight / 2 - place.y * kScale - size / 2, size, size},
                 {column, 0, 1.f / 8, 1.f / 8}});
        }
    }
    return plain;
}

// The caller lends the two vectors and keeps them between frames: clear() leaves their memory in
// place, so after the first frame the loop needn't allocate. The board must have an even number of
// layers, as layer + 1 is read without a check.
void DrawBare(const std::vector<BoardLayer>& board, std::vector<SDL_Vertex>& vertices, std::vector<int>& indices) {
    SDL_Renderer* card = Drawing::Card();
    SDL_SetRenderDrawColor(card, 0, 0, 0, 255);
    SDL_RenderClear(card);
    // Two layers share a page, as they do in the scene.
    for (size_t layer = 0; layer < board.size(); layer += 2) {
        vertices.clear();
        indices.clear();
        for (size_t half : {layer, layer + 1}) {
            for (const auto& [area, uv] : board[half].quads) {
                // Indices count from the start of the joined list, so a quad's corners are moved
                // up by what is there already. The second quad starts at 4 and adds 4, 5, 6, 4, 6,
                // 7.
                int first = static_cast<int>(vertices.size());
                SDL_Color white{255, 255, 255, 255};
                vertices.push_back({{area.x, area.y + area.h}, white, {uv.x, uv.y + uv.h}});
                vertices.push_back({{area.x, area.y}, white, {uv.x, uv.y}});
                vertices.push_back({{area.x + area.w, area.y}, white, {uv.x + uv.w, uv.y}});
                vertices.push_back({{area.x + area.w, area.y + area.h}, white, {uv.x + uv.w, uv.y + uv.h}});
                for (int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(first + corner);
            }
        }
        // One call for 162 quads. The first layer's texture serves both layers of the pair, which
        // works because all these textures have the same pixels.
        SDL_RenderGeometry(card, board[layer].texture, vertices.data(), static_cast<int>(vertices.size()),
                           indices.data(), static_cast<int>(indices.size()));
    }
    SDL_RenderPresent(card);
}

// `change` alters the scene before each frame.
template <class Change>
void CompareBoards(benchmark::State& state, const Change& change) {
    FrameLoop::ResetAll();
    Window::Options options;
    options.offscreen = true;
    options.width = kWidth;
    options.height = kHeight;
    // Without a window there is no renderer to measure with, so the benchmark ends here, before
    // the board and its textures are made.
    if (!Window::Open(options)) {
        state.SkipWithError("no window");
        return;
    }
    Drawing::Begin(Drawing::Card(), 1'000'000);  // as if somebody looked
    SceneObject::Create("Camera").Add<Camera>();
    auto board = BuildBoard();
    std::vector<SDL_Vertex> vertices;
    std::vector<int> indices;
    // Sums over all frames, not the fastest ones, so the ratio at the end is one of averages.
    double scene = 0;
    double bare = 0;
    for (auto unused : state) {
        double start = ProcessorSeconds();
        DrawBare(board, vertices, indices);
        double between = ProcessorSeconds();
        // Lies after `between`, so the cost of altering the scene is charged to the scene and not
        // to the bare loop.
        change();
        FrameLoop::Step(1.0 / 60);
        double end = ProcessorSeconds();
        bare += between - start;
        scene += end - between;
        // The time reported for the benchmark is the scene's alone. The bare loop shows up in the
        // counters.
        state.SetIterationTime(end - between);
    }
    state.counters["bare_us"] = bare * 1e6 / static_cast<double>(state.iterations());
    state.counters["ratio"] = scene / bare;
    // Textures belong to their renderer, so they go while the window is still open.
    for (BoardLayer& layer : board) SDL_DestroyTexture(layer.texture);
    FrameLoop::ResetAll();
    Window::Close();
}

void BoardAtRest(benchmark::State& state) {
    CompareBoards(state, [] {});
}

void BoardThatMoves(benchmark::State& state) {
    float shift = 0;
    CompareBoards(state, [&] {
        // Turns 0 into 1 and back, which moves all renderers one unit to the right in one frame
        // and to the left in the next. Over two frames nothing drifts.
        shift = 1 - shift;
        for (Renderer* renderer : DrawOrder::Get()) {
            Transform& place = renderer->Place();
            place.SetLocalPosition(place.LocalPosition() + Vec3(shift * 2 - 1, 0, 0));
        }
    });
}

void BoardWithNewPieces(benchmark::State& state) {
    bool on = false;
    CompareBoards(state, [&] {
        on = !on;
        // Reaches the board through the first renderer in the draw order, which therefore has to
        // be a piece. The board's last child is then switched on in odd frames and off in even
        // ones.
        DrawOrder::Get().front()->Object().Parent()->Children().back()->SetActive(on);
    });
}

}  // namespace

// Manual time is needed because an iteration contains both ways of drawing; otherwise the bare
// loop would be counted as well.
BENCHMARK(BoardAtRest)->UseManualTime()->Unit(benchmark::kMicrosecond)->Iterations(1000);
BENCHMARK(BoardThatMoves)->UseManualTime()->Unit(benchmark::kMicrosecond)->Iterations(1000);
BENCHMARK(BoardWithNewPieces)->UseManualTime()->Unit(benchmark::kMicrosecond)->Iterations(1000);
