/*
 * Follows drawings from SVG text to pixels. draw() puts SVG files in a temporary folder, written()
 * packs that folder into one atlas and returns its bytes, and content::put() offers them under an
 * art/ path, where sprite::find() looks a sprite up by atlas path plus drawing name. pixel() then
 * reads single pixels back as 32-bit values. Log lines gather in errors, so a test can check what
 * was reported and how often. The last test skips the atlas and hands encoded images to
 * sprite::add().
 */
#include "engine/render/sprite.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <cstring>
#include <filesystem>
#include <fstream>

#include "engine/assets/content.h"
#include "engine/base/packing.h"
#include "engine/render/image.h"
#include "tools/atlas/atlas.h"

namespace sprite_cases {

struct sprite_test : testing::Test {
    // The process id keeps test processes that run side by side out of each other's folder.
    std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("sprite_test_" + std::to_string(getpid()));
    std::vector<std::string> errors;

    sprite_test() {
        std::filesystem::create_directories(folder);
        logger::set_reader([this](log_level, std::string_view line) { errors.emplace_back(line); });
    }
    ~sprite_test() override {
        // The reader set in the constructor captures this, so it has to be replaced before the
        // fixture is gone. Overrides would otherwise stay in place for the next test.
        std::filesystem::remove_all(folder);
        content::clear_overrides();
        logger::set_reader({});
    }
    void draw(const std::string& in_name, std::string_view in_svg) {
        // The stream is a temporary: the file is flushed and closed when this statement ends,
        // before written() looks at the folder.
        std::ofstream(folder / (in_name + ".svg")) << in_svg;
    }
    std::string written() {
        // The result lies below the input folder, and the fixture does not create "out", so
        // write_atlas() has to. A second call runs with the first result still in place.
        std::string file = (folder / "out" / "written.atlas").string();
        EXPECT_TRUE(write_atlas(folder.string(), file, 2));
        std::ifstream stream(file, std::ios::binary);
        return {std::istreambuf_iterator<char>(stream), {}};
    }
    // Samples the pixel centre; (0, 0) is the lower left and (1, 1) the upper right.
    static uint32_t pixel(const sprite& in_sprite, float in_x, float in_y) {
        const image& pixels = *in_sprite.pixels;
        std::vector<uint8_t> bytes(pixels.bytes());
        pixels.read(bytes);
        // Truncation picks the pixel that holds the point: .75 of a width of 2 is 1.5, which gives
        // column 1. Keep in_x below 1 and in_y above 0, because 1 would step into the next row and
        // 0 into the row past the last, where at() throws.
        const auto x = static_cast<int>(in_x * static_cast<float>(pixels.width));
        const auto y = static_cast<int>((1 - in_y) * static_cast<float>(pixels.height));
        uint32_t found = 0;
        // On a little-endian machine the first byte is the lowest, so the value reads as alpha,
        // blue, green, red.
        std::memcpy(&found, &bytes.at(static_cast<size_t>(y * pixels.width + x) * 4), 4);
        return found;
    }
};

TEST_F(sprite_test, a_sprite_is_read_as_it_was_drawn) {
    draw("dot", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="-20 -10 40 20">
        <path d="M0 -5 h10 v5 h-10 Z" fill="#ff8000"/> <path d="M0 0 h10 v5 h-10 Z" fill="#0000ff" opacity=".5"/></svg>)");
    draw("frame", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 30 30" data-border="4 5 6 7">
        <path d="M0 0 h30 v30 h-30 Z" fill="#00ff00"/></svg>)");
    // The inner path runs the opposite way round, which cuts a hole under SVG's default fill rule.
    // The hole spans x 4 to 24 and y 5 to 23, leaving 4, 5, 6 and 7 units at the left, top, right
    // and bottom: the numbers in data-border.
    draw("ring", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 30 30" data-border="4 5 6 7">
        <path d="M0 0 h30 v30 h-30 Z M4 5 v18 h20 v-18 Z" fill="#00ff00"/></svg>)");
    std::string file = written();
    EXPECT_EQ(file, written()) << "the output is deterministic";
    // No two tests share an atlas name, so a lookup remembered from one cannot affect another.
    content::put("art/drawn/here.atlas", file);

    auto* dot = sprite::find("drawn/here/dot");
    auto* frame = sprite::find("drawn/here/frame");
    // The message is evaluated only on failure, so errors[0] is not touched when errors is empty.
    ASSERT_TRUE(dot && frame) << errors[0];
    EXPECT_EQ(dot->size, (vec2{40, 20}));
    // The view box starts at (-20, -10) and the shapes at (0, -5), so they begin 20 and 5 units
    // in, at (120, 105), and are 10 by 10. The trimmed area may start up to one unit earlier, but
    // must cover them.
    area place = dot->place_in({100, 100, 40, 20});
    EXPECT_TRUE((area{119, 104, 12, 12}).grown(.01f).contains(place.low()))
        << "transparent margins are trimmed";
    EXPECT_TRUE((area{120, 105, 10, 10}).common(place) == (area{120, 105, 10, 10}));
    EXPECT_EQ(pixel(*dot, .5f, .75f), 0xff0080ffu) << "red comes first in memory";
    EXPECT_NEAR(pixel(*dot, .5f, .25f) >> 16 & 255, 128, 1) << "premultiplied alpha";
    EXPECT_EQ(pixel(*dot, 0, .5f), 0u) << "a transparent pixel keeps the edge soft";

    EXPECT_EQ(frame->border, (edges{4, 5, 6, 7}));
    // The drawing fills its view box, so there is no margin to trim.
    EXPECT_EQ(frame->held, (area{0, 0, 1, 1}));
    EXPECT_TRUE(frame->pixels->is_opaque);
    EXPECT_FALSE(dot->pixels->is_opaque || dot->pixels->is_hollow);
    EXPECT_TRUE(sprite::find("drawn/here/ring")->pixels->is_hollow);
}

TEST_F(sprite_test, a_baked_sprite_has_the_tint_and_the_drawing_over_it) {
    // Large enough to be cut into tiles.
    draw("wall", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1200 20">
        <path d="M0 0 h1200 v20 h-1200 Z" fill="#ffffff"/></svg>)");
    // Covers just the upper half of the last 20 units, so the lower half of the last tile shows
    // the tint alone.
    draw("light", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1200 20">
        <path d="M1180 0 h20 v10 h-20 Z" fill="#ff0000" opacity=".4"/></svg>)");
    content::put("art/drawn/baked.atlas", written());
    const sprite* wall = sprite::find("drawn/baked/wall");
    const sprite* light = sprite::find("drawn/baked/light");
    ASSERT_TRUE(wall && light) << errors[0];

    const color tint{0.2f, 0.4f, 1};
    const sprite* baked = wall->baked(tint, {light});
    // The second call passes a new list with equal contents and still gets the same sprite.
    EXPECT_EQ(baked, wall->baked(tint, {light})) << "it is made once";
    ASSERT_GT(baked->tiles().size(), 1u);
    // White times the tint gives 51, 102 and 255, or 0x33, 0x66 and 0xff.
    EXPECT_EQ(pixel(baked->tiles().front(), .5f, .75f), 0xffff6633u);
    EXPECT_EQ(pixel(baked->tiles().back(), .95f, .25f), 0xffff6633u);
    // Red is .4 * 255 + .6 * 51 = 133, green .6 * 102 = 61 and blue .6 * 255 = 153.
    EXPECT_EQ(pixel(baked->tiles().back(), .95f, .75f), 0xff993d85u) << "0.4 of red over it";
    // Baking leaves the source sprite as it was.
    EXPECT_EQ(pixel(wall->tiles().back(), .95f, .75f), 0xffffffffu);
}

TEST_F(sprite_test, a_missing_or_broken_sprite_is_logged_once) {
    draw(
        "dot",
        R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"><path d="M1 1 h5 v5 Z" fill="red"/></svg>)");
    std::string whole = written();
    content::put("art/whole.atlas", whole);
    EXPECT_EQ(sprite::find("whole/none"), nullptr);
    EXPECT_EQ(sprite::find("whole/none"), nullptr);
    EXPECT_EQ(errors, (std::vector<std::string>{"sprite: missing sprite 'whole/none'"}));

    int number = 0;
    // Cut near the end, cut near the start, and empty. Each gets a fresh name, so each is loaded
    // anew and has to log its own line.
    for (auto& text : {whole.substr(0, whole.size() - 9), whole.substr(0, 30), std::string()}) {
        errors.clear();
        std::string name = "broken" + std::to_string(number++);
        content::put("art/" + name + ".atlas", text);
        EXPECT_EQ(sprite::find(name + "/dot"), nullptr);
        EXPECT_EQ(errors, (std::vector<std::string>{"sprite: art/" + name + ".atlas is broken"}));
    }

    errors.clear();
    std::string damaged = whole;
    damaged[whole.find("\n\n") + 5] ^= 0x20;  // a run that would overflow the image
    content::put("art/damaged.atlas", damaged);
    auto* found = sprite::find("damaged/dot");
    ASSERT_TRUE(found);
    // The atlas keeps its length and the sprite is still found. Both reads give transparent
    // pixels, yet a single line is logged.
    for (int i = 0; i < 2; ++i) EXPECT_EQ(pixel(*found, .5f, .5f), 0u);
    EXPECT_EQ(errors, (std::vector<std::string>{"sprite: art/damaged.atlas contains a corrupt sprite"}));
}

TEST_F(sprite_test, a_downloaded_image_works_as_a_sprite) {
    std::string two_dots = *from_base64(
        "iVBORw0KGgoAAAANSUhEUgAAAAIAAAABCAYAAAD0In+KAAAADklEQVR4nGP4z8AAQg0AD3oDfnfpf5cAAAAASUVORK5CYII=");
    std::string white_line = *from_base64(
        "iVBORw0KGgoAAAANSUhEUgAACAIAAAACCAYAAADIdexhAAAAKklEQVR42u3QAQkAAAACoP6frh+hE0wBAAAAAAAAgBtRAAAA"
        "AAAAAAA/Bl4O06IrA8RXAAAAAElFTkSuQmCC");
    // A failed add does not occupy the name: the next call uses it again and succeeds.
    EXPECT_EQ(sprite::add("https://news.example/1", "<html>"), nullptr);
    auto* dots = sprite::add("https://news.example/1", two_dots);
    ASSERT_TRUE(dots);
    EXPECT_EQ(pixel(*dots, .25f, .5f), 0xff0000ffu);
    EXPECT_EQ(pixel(*dots, .75f, .5f), 0x80800000u) << "premultiplied alpha";
    EXPECT_EQ(sprite::add("https://news.example/1", white_line), dots) << "found by name";
    auto* line = sprite::add("https://news.example/2", white_line);
    EXPECT_EQ(line->size, (vec2{684, 1})) << "a large image is scaled down";
    // Half a pixel in from the right edge, which is the centre of the last column, 683.
    EXPECT_EQ(pixel(*line, 1 - .5f / 684, .5f), 0xffffffffu);
}

}  // namespace sprite_cases
