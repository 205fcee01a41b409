#include "PagePacker.h"

#include <stb_rect_pack.h>

#include <algorithm>

namespace {

// Whether all fitted. Those that did are marked `was_packed`.
bool TryPacking(std::vector<stbrp_rect>& rects, int width) {
    std::vector<stbrp_node> nodes(width);
    stbrp_context context;
    stbrp_init_target(&context, width, kLargestPage, nodes.data(), width);
    return stbrp_pack_rects(&context, rects.data(), int(rects.size())) != 0;
}

PixelSize UsedArea(const std::vector<stbrp_rect>& rects) {
    PixelSize used;
    for (const stbrp_rect& rect : rects) {
        if (!rect.was_packed) continue;
        used.width = std::max(used.width, int(rect.x) + int(rect.w));
        used.height = std::max(used.height, int(rect.y) + int(rect.h));
    }
    return used;
}

// Fills one page with as much as fits, in the width that wastes least.
std::vector<stbrp_rect> FillPage(const std::vector<stbrp_rect>& open) {
    std::vector<stbrp_rect> best;
    long bestArea = 0;
    for (int width = 128; width <= kLargestPage; width *= 2) {
        std::vector<stbrp_rect> tried = open;
        const bool all = TryPacking(tried, width);
        const PixelSize used = UsedArea(tried);
        const long area = long(used.width) * used.height;
        if (all && (best.empty() || area < bestArea)) {
            best = tried;
            bestArea = area;
        }
        if (width == kLargestPage && best.empty()) best = tried;
    }
    return best;
}

}  // namespace

PackedPages PackPages(const std::vector<PixelSize>& sizes) {
    PackedPages result;
    result.places.resize(sizes.size());
    std::vector<stbrp_rect> open;
    for (size_t i = 0; i < sizes.size(); i++) {
        open.push_back({int(i), sizes[i].width, sizes[i].height, 0, 0, 0});
    }
    while (!open.empty()) {
        const std::vector<stbrp_rect> page = FillPage(open);
        open.clear();
        for (const stbrp_rect& rect : page) {
            if (rect.was_packed) {
                result.places[rect.id] = {int(result.pages.size()), int(rect.x), int(rect.y)};
            } else {
                open.push_back({rect.id, rect.w, rect.h, 0, 0, 0});
            }
        }
        result.pages.push_back(UsedArea(page));
    }
    return result;
}
