#include "engine/render/sprite.h"

#include <array>
#include <charconv>
#include <cmath>
#include <cstring>
#include <deque>
#include <map>
#include <set>
#include <string>
#include <tuple>

#include "engine/assets/content.h"
#include "engine/base/log.h"
#include "engine/base/texts.h"
#include "engine/render/cpu/bitmap.h"
#include "engine/render/image.h"

namespace {

struct sprite_book {
    std::map<std::string, sprite, std::less<>> all;
    std::deque<image> images;
    std::map<std::string, bool, std::less<>> atlases;  // whether each atlas loaded successfully
    std::set<std::string, std::less<>> missing;
    // By what they are made of.
    std::map<std::tuple<const sprite*, std::string, std::vector<const sprite*>>, sprite> baked;
};
sprite_book& known_sprites() {
    static auto& book = *new sprite_book;
    return book;
}

std::string atlas_file(std::string_view in_atlas) { return format_text("art/{}.atlas", in_atlas); }

// Decodes the run-length encoding of tools/atlas.
bool unpack_pixels(std::string_view in_packed, std::span<uint8_t> out) {
    const char* from = in_packed.data();
    const char* end = from + in_packed.size();
    uint8_t* to = out.data();
    uint8_t* last = to + out.size();
    while (from < end) {
        uint32_t head, pixel;
        std::memcpy(&head, from, 4);
        from += 4;
        size_t bytes = size_t{head >> 1} * 4;
        bool is_run = head & 1;
        if (bytes > static_cast<size_t>(last - to) || (is_run ? 4 : bytes) > static_cast<size_t>(end - from))
            return false;
        if (is_run) {
            std::memcpy(&pixel, from, 4);
            std::fill_n(reinterpret_cast<uint32_t*>(to), bytes / 4, pixel);
            from += 4;
        } else {
            std::memcpy(to, from, bytes);
            from += bytes;
        }
        to += bytes;
    }
    return to == last;
}

// Reads one drawing's pixels from its atlas file. A corrupt one is logged once, and shows nothing.
struct atlas_pixels {
    std::string_view atlas;  // a key of sprite_book::atlases
    size_t from, size;       // the byte range in the file
    bool is_corrupt = false;

    void operator()(std::span<uint8_t> out) {
        const auto packed = content::read_piece(atlas_file(atlas), from, size);
        if (packed && unpack_pixels(*packed, out)) return;
        if (!std::exchange(is_corrupt, true))
            log_error("sprite", "{} contains a corrupt sprite", atlas_file(atlas));
        std::ranges::fill(out, 0);
    }
};

// ---- baked sprites

struct corner {
    int x, y;
};

// Where a tile begins in its whole drawing, in pixels from the upper left.
corner corner_of(const sprite& in_tile) {
    const vec2 part{in_tile.held.x / in_tile.held.width, (1 - in_tile.held.top()) / in_tile.held.height};
    return {static_cast<int>(std::lround(part.x * static_cast<float>(in_tile.pixels->width))),
            static_cast<int>(std::lround(part.y * static_cast<float>(in_tile.pixels->height)))};
}

// Replaces each of the pixels by in_mix(pixel, the same one of in_other), two at a time.
void mix_pixels(std::span<uint32_t> inout, const uint32_t* in_other, auto in_mix) {
    size_t i = 0;
    for (; i + 1 < inout.size(); i += 2)
        store_two(in_mix(load_two(&inout[i]), load_two(in_other + i)), &inout[i]);
    if (i == inout.size()) return;
    uint32_t last[2] = {inout[i]};
    const uint32_t other[2] = {in_other[i]};
    store_two(in_mix(load_two(last), load_two(other)), last);
    inout[i] = last[0];
}

channels part_of_255(channels in, channels in_share) {
    const channels product = in * in_share + 128;
    return (product + (product >> 8)) >> 8;
}

void lay_over(const sprite& in_tile, corner in_from, int in_width, int in_height, std::span<uint32_t> inout) {
    const image& above = *in_tile.pixels;
    const auto [left, top] = corner_of(in_tile);
    const int x = std::max(left, in_from.x), end_x = std::min(left + above.width, in_from.x + in_width);
    const int y = std::max(top, in_from.y), end_y = std::min(top + above.height, in_from.y + in_height);
    if (x >= end_x || y >= end_y) return;
    std::vector<uint8_t> pixels(above.bytes());
    above.read(pixels);
    const auto* other = reinterpret_cast<const uint32_t*>(pixels.data());
    for (int row = y; row < end_y; ++row) {
        const int to = (row - in_from.y) * in_width + x - in_from.x;
        mix_pixels(inout.subspan(static_cast<size_t>(to), static_cast<size_t>(end_x - x)),
                   other + (row - top) * above.width + x - left, [](channels in_below, channels in_above) {
                       const channels alpha =
                           __builtin_shufflevector(in_above, in_above, 3, 3, 3, 3, 7, 7, 7, 7);
                       return in_above + part_of_255(in_below, 255 - alpha);
                   });
    }
}

image bake(const sprite& in_tile, color in_tint, const std::vector<const sprite*>& in_over) {
    const image& plain = *in_tile.pixels;
    auto read = [&in_tile, in_tint, in_over](std::span<uint8_t> out) {
        const image& source = *in_tile.pixels;
        source.read(out);
        const std::span pixels(reinterpret_cast<uint32_t*>(out.data()), out.size() / 4);
        auto share = [](float in_part) { return static_cast<uint16_t>(std::lround(in_part * 255)); };
        const uint16_t r = share(in_tint.r), g = share(in_tint.g), b = share(in_tint.b);
        const channels tint{r, g, b, 255, r, g, b, 255};
        mix_pixels(pixels, pixels.data(), [tint](channels in, channels) { return part_of_255(in, tint); });
        for (const sprite* over : in_over) {
            for (const sprite& each : over->tiles())
                lay_over(each, corner_of(in_tile), source.width, source.height, pixels);
        }
    };
    return {.width = plain.width, .height = plain.height, .is_opaque = plain.is_opaque, .read = read};
}

// Parses the index that tools/atlas writes before the pixels.
class atlas_reader {
  public:
    atlas_reader(std::string_view in_atlas, std::string_view in_bytes) : atlas_(in_atlas), rest_(in_bytes) {}

    bool read(sprite_book& out) {
        const size_t index_end = rest_.find("\n\n");
        if (index_end == rest_.npos) return false;
        std::map<std::string, sprite, std::less<>> drawings;
        size_t pixels_at = index_end + 2;
        for (std::string_view line = take_until(rest_, '\n'); !line.empty(); line = take_until(rest_, '\n')) {
            if (take_until(line, ' ') != "drawing") return false;
            std::string name = format_text("{}/{}", atlas_, take_until(line, ' '));
            std::array<float, 14> numbers;
            if (!read_numbers(line, numbers)) return false;
            const auto [words, columns, rows, width, height, left, top, full_columns, full_rows, cover,
                        border_left, border_top, border_right, border_bottom] = numbers;
            if (std::min(columns, rows) < 1 || std::max(columns, rows) > image::LARGEST_SIDE) return false;

            const size_t size = static_cast<size_t>(words) * 4;
            out.images.push_back({.width = static_cast<int>(columns),
                                  .height = static_cast<int>(rows),
                                  .is_opaque = cover == OPAQUE,
                                  .is_hollow = cover == HOLLOW,
                                  .read = atlas_pixels{atlas_, pixels_at, size}});
            pixels_at += size;
            const sprite made{.pixels = &out.images.back(),
                              .size = {width, height},
                              .border = {border_left, border_top, border_right, border_bottom},
                              .held = {left / full_columns, 1 - (top + rows) / full_rows,
                                       columns / full_columns, rows / full_rows}};
            // Further lines of one name are the tiles of a large drawing.
            auto [whole, is_first] = drawings.try_emplace(name, made);
            auto& tiles = whole->second.large_tiles;
            if (!is_first && tiles.empty()) tiles.push_back(sprite(whole->second));
            if (!is_first) tiles.push_back(made);
        }
        if (drawings.empty() || !content::read_piece(atlas_file(atlas_), pixels_at, 0)) return false;
        out.all.merge(drawings);
        return true;
    }

  private:
    static constexpr float OPAQUE = 1, HOLLOW = 2;

    static bool read_numbers(std::string_view in_line, std::span<float> out) {
        return std::ranges::all_of(out, [&](float& each) {
            std::string_view word = take_until(in_line, ' ');
            return std::from_chars(word.data(), word.data() + word.size(), each).ec == std::errc{};
        });
    }

    std::string_view atlas_;
    std::string_view rest_;
};

}  // namespace

bool sprite::load(std::string_view in_atlas) {
    auto& book = known_sprites();
    if (auto known = book.atlases.find(in_atlas); known != book.atlases.end()) return known->second;
    std::string file = atlas_file(in_atlas);
    std::optional<std::string> begin;  // up to the empty line that ends the index
    size_t size = 16 * 1024;
    do {
        begin = content::read_piece(file, 0, size *= 4);
    } while (begin && begin->size() == size && begin->find("\n\n") == std::string::npos);
    auto& [name, is_read] = *book.atlases.emplace(in_atlas, false).first;
    is_read = begin && atlas_reader(name, *begin).read(book);
    if (!is_read) log_error("sprite", begin ? "{} is broken" : "missing atlas {}", file);
    return is_read;
}

const sprite* sprite::baked(color in_tint, const std::vector<const sprite*>& in_over) const {
    auto& book = known_sprites();
    auto [made, is_new] = book.baked.try_emplace({this, in_tint.text(), in_over}, *this);
    sprite& copy = made->second;
    if (!is_new) return &copy;
    copy.pixels = &book.images.emplace_back(bake(tiles().front(), in_tint, in_over));
    for (size_t i = 0; i < large_tiles.size(); ++i)
        copy.large_tiles[i].pixels = &book.images.emplace_back(bake(large_tiles[i], in_tint, in_over));
    return &copy;
}

const sprite* sprite::add(std::string_view in_name, std::string_view in_png) {
    auto& book = known_sprites();
    if (auto known = book.all.find(in_name); known != book.all.end()) return &known->second;
    auto downloaded = image::from_png(in_png);
    if (!downloaded) return log_error("sprite", "{} is not a valid image", in_name), nullptr;
    sprite& made = book.all[std::string(in_name)];
    made.size = {static_cast<float>(downloaded->width), static_cast<float>(downloaded->height)};
    made.pixels = &book.images.emplace_back(std::move(*downloaded));
    return &made;
}

bool sprite::exists(std::string_view in_path) {
    size_t slash = in_path.rfind('/');
    return slash != in_path.npos && load(in_path.substr(0, slash)) && known_sprites().all.contains(in_path);
}

const sprite* sprite::find(std::string_view in_path) {
    auto& book = known_sprites();
    if (auto known = book.all.find(in_path); known != book.all.end()) return &known->second;
    size_t slash = in_path.rfind('/');
    if (slash != in_path.npos) {
        if (!load(in_path.substr(0, slash))) return nullptr;
        if (auto found = book.all.find(in_path); found != book.all.end()) return &found->second;
    }
    if (book.missing.emplace(in_path).second) log_error("sprite", "missing sprite '{}'", in_path);
    return nullptr;
}
