/*
 * Packs padded sprites onto shared colour pages and hands out their places. put reserves a place
 * and queues a patch that loads its pixels later. Each piece carries the filling number it was
 * packed under, and clear raises that number, which makes holds false for all earlier pieces at
 * once. repack enforces the budget that put tests against.
 */
#include "engine/render/picture_pages.h"

#include <algorithm>
#include <cstring>

#include "engine/render/atlas_pages.h"
#include "engine/render/page_packer.h"

namespace {

constexpr size_t SPARE_PAGES = 2;  // beyond what one frame needs: effects come and go without a reload

struct gathered_pictures {
    page_packer packer{picture_pages::SIDE};
    std::vector<int> pages;
    // Starts at 1, so that a default piece, with 0, doesn't count as held.
    uint32_t filling = 1;
    size_t most = 0;      // the budget
    bool is_new = false;  // cleared, and waiting for the repaint that sets the budget
};
gathered_pictures& gathered() {
    // Never deleted, so it can still be used while other static objects are destroyed.
    static auto& all = *new gathered_pictures;
    return all;
}

void reserve_pages(size_t in_count) {
    for (auto& pages = gathered().pages; pages.size() < in_count;) {
        pages.push_back(atlas_pages::add({.kind = atlas_pages::format::COLOR,
                                          .width = picture_pages::SIDE,
                                          .height = picture_pages::SIDE,
                                          .is_discarded = true}));
    }
}

// Repeats the edge pixels all round. The result is valid until the next call.
const uint8_t* padded(int in_width, int in_height, const uint8_t* in_pixels) {
    constexpr int PADDING = picture_pages::PADDING;
    static auto& buffer = *new std::vector<uint8_t>;  // reused: fresh memory costs more than the copying
    const size_t row_bytes = size_t{4} * static_cast<size_t>(in_width);
    // Only grows. A picture of 10 by 10 with a padding of 4 needs 72 bytes in each of 18 rows,
    // 1296 in all.
    buffer.resize(
        std::max(buffer.size(), (row_bytes + 8 * PADDING) * static_cast<size_t>(in_height + 2 * PADDING)));
    uint8_t* to = buffer.data();
    for (int y = -PADDING; y < in_height + PADDING; ++y) {
        // Rows above the first and below the last are clamped to it, which fills the padding
        // there.
        const uint8_t* row = in_pixels + row_bytes * static_cast<size_t>(std::clamp(y, 0, in_height - 1));
        for (int i = 0; i < PADDING; ++i, to += 4) std::memcpy(to, row, 4);
        std::memcpy(to, row, row_bytes);
        to += row_bytes;
        for (int i = 0; i < PADDING; ++i, to += 4) std::memcpy(to, row + row_bytes - 4, 4);
    }
    return buffer.data();
}

}  // namespace

bool picture_pages::holds(const piece& in_piece) { return in_piece.filling == gathered().filling; }

picture_pages::piece picture_pages::put(int in_width, int in_height,
                                        std::function<const uint8_t*()> in_loader) {
    auto& all = gathered();
    int width = in_width + 2 * PADDING, height = in_height + 2 * PADDING;
    auto place = all.packer.add(width, height);
    // Over budget, everything is packed again before anything is drawn. A page opened now would stay.
    const bool is_repack_due = all.most > 0 && !all.is_new && place.page >= all.most;
    if (is_repack_due) return {.page = all.pages.front(), .filling = all.filling};
    reserve_pages(place.page + 1);

    int page = all.pages[place.page];
    atlas_pages::get(page)->patches.push_back(
        {place.x, place.y, width, height,
         [in_width, in_height, load = std::move(in_loader)] { return padded(in_width, in_height, load()); }});

    // The uv leaves out the padding: a picture 512 wide packed at x 0 starts at 4/1024 and is 0.5
    // wide.
    auto part = [](int in_texels) { return static_cast<float>(in_texels) / SIDE; };
    return {page,
            {part(place.x + PADDING), part(place.y + PADDING), part(in_width), part(in_height)},
            all.filling};
}

bool picture_pages::repack() {
    auto& all = gathered();
    if (std::exchange(all.is_new, false)) {
        // With 3 pages packed, at least 5 are reserved and become the budget, so the test below
        // passes in this call.
        reserve_pages(all.packer.pages() + SPARE_PAGES);
        all.most = all.pages.size();
    }
    if (all.packer.pages() <= all.most) return false;
    clear();
    return all.is_new = true;
}

void picture_pages::clear() {
    auto& all = gathered();
    for (int each : all.pages) {
        // Drops the queued loaders as well, as their places are about to be given away again.
        atlas_pages::get(each)->patches.clear();
        atlas_pages::get(each)->is_discarded = true;
    }
    all.packer.clear();
    ++all.filling;
}

void picture_pages::unload_unused() {
    // With a budget of 0, put opens pages freely and the next repack clears whatever is packed.
    gathered().most = 0;
    gathered().is_new = false;
}

void picture_pages::forget() {
    // Emptied first, so that clear doesn't look up page numbers that are no longer valid.
    gathered().pages.clear();
    clear();
    unload_unused();
}
