#include "engine/render/sprite.h"

#include <charconv>
#include <cstring>
#include <deque>
#include <map>
#include <set>
#include <string>

#include "engine/assets/content.h"
#include "engine/base/log.h"
#include "engine/render/atlas_pages.h"

struct sprite::source {
    int width = 0, height = 0;
    std::string file;
    size_t from = 0, size = 0;      // byte range of its compressed pixels in the file
    std::vector<uint8_t> pixels;    // for a sprite without a file
    picture_pages::piece on_page;   // valid until the pages are cleared
    std::optional<bool> is_opaque;  // known once it has been loaded
    bool is_corrupt = false;

    const uint8_t* load();  // valid until the next call on any source
    size_t bytes() const { return size_t{4} * static_cast<size_t>(width * height); }
};

namespace {

struct sprite_book {
    std::map<std::string, sprite, std::less<>> all;
    std::deque<sprite::source> sources;
    std::map<std::string, bool, std::less<>> atlases;  // whether each atlas loaded successfully
    std::set<std::string, std::less<>> missing;
};
sprite_book& known_sprites() {
    static auto& book = *new sprite_book;
    return book;
}

// Parses the index that tools/atlas writes before the pixels.
class atlas_reader {
  public:
    atlas_reader(std::string_view in_atlas, const std::string& in_file, std::string_view in_bytes)
        : atlas_(in_atlas), file_(in_file), rest_(in_bytes), whole_(in_bytes.size()) {}

    bool read(sprite_book& out) {
        std::map<std::string, sprite, std::less<>> drawings;
        size_t first = out.sources.size(), packed = 0;
        for (std::string_view line = next_line(); !line.empty(); line = next_line()) {
            float n[13];
            if (next_word(line) != "drawing") return false;
            std::string name = format_text("{}/{}", atlas_, next_word(line));
            if (!numbers(line, n, 13) || n[1] <= 0 || n[2] <= 0 ||
                std::max(n[1], n[2]) > picture_pages::LARGEST)
                return false;
            size_t size = static_cast<size_t>(n[0]) * 4;
            out.sources.push_back(
                {static_cast<int>(n[1]), static_cast<int>(n[2]), file_, packed, size, {}, {}});
            packed += size;
            sprite made;
            made.drawn = &out.sources.back();
            made.size = {n[3], n[4]};
            made.held = {n[5] / n[7], 1 - (n[6] + n[2]) / n[8], n[1] / n[7], n[2] / n[8]};
            made.border = {n[9], n[10], n[11], n[12]};
            // Further lines of one name are the tiles of a large drawing.
            auto [whole, is_first] = drawings.try_emplace(name, made);
            auto& tiles = whole->second.large_tiles;
            if (!is_first && tiles.empty()) tiles.push_back(sprite(whole->second));
            if (!is_first) tiles.push_back(made);
        }
        size_t index = whole_ - rest_.size();
        if (drawings.empty() || !content::read_piece(file_, index + packed, 0)) return false;
        for (size_t i = first; i < out.sources.size(); ++i) out.sources[i].from += index;
        out.all.merge(drawings);
        return true;
    }

  private:
    std::string_view next_line() {
        size_t end = std::min(rest_.find('\n'), rest_.size());
        std::string_view line = rest_.substr(0, end);
        rest_.remove_prefix(std::min(end + 1, rest_.size()));
        return line;
    }
    static std::string_view next_word(std::string_view& inout_line) {
        size_t end = std::min(inout_line.find(' '), inout_line.size());
        std::string_view word = inout_line.substr(0, end);
        inout_line.remove_prefix(std::min(end + 1, inout_line.size()));
        return word;
    }
    static bool numbers(std::string_view in_line, float* out, int in_count) {
        for (int i = 0; i < in_count; ++i) {
            std::string_view word = next_word(in_line);
            if (std::from_chars(word.data(), word.data() + word.size(), out[i]).ec != std::errc{})
                return false;
        }
        return true;
    }

    std::string_view atlas_;
    const std::string& file_;
    std::string_view rest_;
    size_t whole_;
};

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

}  // namespace

bool sprite::load(std::string_view in_atlas) {
    auto& book = known_sprites();
    if (auto known = book.atlases.find(in_atlas); known != book.atlases.end()) return known->second;
    std::string file = format_text("art/{}.atlas", in_atlas);
    std::optional<std::string> begin;  // up to the empty line that ends the index
    size_t size = 16 * 1024;
    do {
        begin = content::read_piece(file, 0, size *= 4);
    } while (begin && begin->size() == size && begin->find("\n\n") == std::string::npos);
    bool is_read = begin && atlas_reader(in_atlas, file, *begin).read(book);
    if (!is_read) log_error("sprite", begin ? "{} is broken" : "missing atlas {}", file);
    book.atlases.emplace(in_atlas, is_read);
    return is_read;
}

const uint8_t* sprite::source::load() {
    if (file.empty()) return pixels.data();
    static auto& buffer = *new std::vector<uint8_t>;  // reused: fresh memory costs more than the decoding
    buffer.resize(std::max(buffer.size(), bytes()));
    const std::span<uint8_t> loaded(buffer.data(), bytes());
    const auto packed = content::read_piece(file, from, size);
    if (!packed || !unpack_pixels(*packed, loaded)) {
        if (!std::exchange(is_corrupt, true)) log_error("sprite", "{} contains a corrupt sprite", file);
        std::ranges::fill(loaded, 0);
    }
    return loaded.data();
}

const picture_pages::piece& sprite::on_page() const {
    if (!drawn) return own;
    source& from = *drawn;
    if (picture_pages::holds(from.on_page)) return from.on_page;
    if (!from.is_opaque) {
        const uint8_t* pixels = from.load();
        size_t alpha = 3;
        while (alpha < from.bytes() && pixels[alpha] == 255) alpha += 4;
        from.is_opaque = alpha >= from.bytes();
    }
    from.on_page = picture_pages::put(from.width, from.height, [&from] { return from.load(); });
    from.on_page.is_opaque = *from.is_opaque;
    return from.on_page;
}

const sprite* sprite::add(std::string_view in_name, std::string_view in_png) {
    auto& book = known_sprites();
    if (auto known = book.all.find(in_name); known != book.all.end()) return &known->second;
    auto page = atlas_pages::read_png(in_png);
    if (!page) return log_error("sprite", "{} is not a valid image", in_name), nullptr;
    sprite& made = book.all[std::string(in_name)];
    made.size = {static_cast<float>(page->width), static_cast<float>(page->height)};
    made.drawn =
        &book.sources.emplace_back(source{page->width, page->height, {}, 0, 0, std::move(page->pixels), {}});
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
