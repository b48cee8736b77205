/*
 * Draws small scenes in a headless window and compares pixels, texture use and paint counts with
 * what they should be. A test builds nodes from markup with make, changes them, and reads back
 * through shows, renderer::pixel or renderer::read_pixels, which bring the picture up to date
 * first. The window is shared by the whole suite, so a test that closes or resizes it has to leave
 * it open at 360 by 640 pixels. The fixture empties the scene and undoes overrides after each
 * test.
 */
#include "engine/render/renderer.h"

#include <gtest/gtest.h>

#include <cstring>
#include <deque>
#include <random>

#include "engine/assets/content.h"
#include "engine/base/clocks.h"
#include "engine/host/window.h"
#include "engine/render/camera.h"
#include "engine/render/canvas.h"
#include "engine/render/group.h"
#include "engine/render/image.h"
#include "engine/render/painter.h"
#include "engine/render/particles.h"
#include "engine/render/picture.h"
#include "engine/render/shape.h"
#include "engine/render/sorting_layers.h"
#include "engine/scene/prefab.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"

namespace renderer_cases {

struct renderer_test : testing::Test {
    static void SetUpTestSuite() { open(); }
    static void open() { ASSERT_TRUE(window::open({.size = {360, 640}, .is_headless = true})); }
    static void TearDownTestSuite() { window::close(); }
    renderer_test() {
        content::put("prefab/ui/style.xml", "<styles/>");
        prefab::clear_cache();
    }
    ~renderer_test() override {
        scenes::clear();
        content::clear_overrides();
        prefab::clear_cache();
        sorting_layers::set({});
    }

    static node* make(const std::string& in_inside) {
        return prefab::read("made", "<canvas>" + in_inside + "</canvas>")->make(scenes::root());
    }
    // The position is in canvas units from the lower left. Allows for GPU rounding.
    static testing::AssertionResult shows(vec2 in_place, std::string_view in_color) {
        // The screen is 360 pixels wide for 720 canvas units, so the factor is 0.5 and the place
        // 360 640 is read at pixel 180 320.
        color seen = renderer::pixel(in_place * (renderer::screen().x / canvas::REFERENCE.x)), wanted;
        color::read(in_color, wanted);
        float off =
            std::max({std::abs(seen.r - wanted.r), std::abs(seen.g - wanted.g), std::abs(seen.b - wanted.b)});
        // Allows a channel to be two steps of 255 off but not three: for a wanted 0x80, 0x7E
        // passes and 0x7D fails. Alpha isn't compared.
        if (off < 2.5f / 255) return testing::AssertionSuccess();
        return testing::AssertionFailure()
               << seen.text() << " in place of " << in_color << " at " << in_place.x << " " << in_place.y;
    }
};

// Many cases put their shapes around the middle, so the edges follow from half the size: a panel
// of 200 reaches from 260 to 460, and one of 180 from 270 to 450, which is why 262 and 275 tell
// the two apart.
TEST_F(renderer_test, draws_the_expected_pixels) {
    struct place {
        vec2 at;
        const char* color;
    };
    // Some expected colours are computed. Two nested alphas of 0.5 leave 0.25 of white, which is
    // 64 or 0x40, and red turned gray keeps about 0.299 of 255, which is 76 or 0x4C.
    struct picture_of {
        const char* what;
        const char* inside;  // the screen's middle is at 360 640
        // A probe may sit just past an edge. In the first mask case 452 682 is 92 and 42 from the
        // middle: inside the 200 by 100 box, but 101 from the centre of a circle of radius 100, so
        // it stays black.
        std::vector<place> seen;
    };
    // In the case with a lip, the body ends at 590 and the lip of 20 goes on down to 570. The 8
    // units of outline run round the lip too, so 582 is blue, 574 red and 566 empty.
    for (
        auto& each : std::vector<picture_of>{
            {"a group fades its own node, wherever it stands",
             R"(<panel size="100 100" fill="#ffffff"><with component="group" alpha="0.5"/></panel>)",
             {{{360, 640}, "#808080"}}},
            {"later ones and higher orders lie above, and children go with their parent",
             R"(<panel size="100 100" order="1" fill="#ff0000"><panel size="50 50" fill="#00ff00"/></panel>
                 <panel size="200 200" fill="#0000ff"/><panel size="180 180" fill="#ffff00"/>)",
             {{{360, 640}, "#00FF00"},
              {{320, 640}, "#FF0000"},
              {{275, 640}, "#FFFF00"},
              {{262, 640}, "#0000FF"}}},
            {"alphas multiply down the tree",
             R"(<box component="group" alpha="0.5"><box component="group" alpha="0.5">
                 <panel size="100 100" fill="#ffffff"/></box><panel at="100 0" size="100 100" fill="#ffffff"/></box>)",
             {{{360, 640}, "#404040"}, {{460, 640}, "#808080"}}},
            {"a mask cuts what is below it, in the mask around it, turned and with its round corners",
             R"(<box size="200 100" component="mask"><box size="200 200" angle="45" component="mask" radius="100">
                 <panel size="400 400" angle="-45" fill="#ffffff"/></box></box><panel at="0 200" size="20 20"/>)",
             {{{360, 640}, "#FFFFFF"},
              {{360, 686}, "#FFFFFF"},
              {{360, 694}, "#000000"},
              {{452, 682}, "#000000"},
              {{456, 640}, "#FFFFFF"},
              {{360, 840}, "#FFFFFF"}}},
            {"a third mask counts as well",
             R"(<box size="40 400" component="mask"><box size="400 40" component="mask"><box size="400 400"
                 component="mask" radius="9"><panel size="400 400" fill="#ffffff"/></box></box></box>)",
             {{{360, 640}, "#FFFFFF"}, {{390, 640}, "#000000"}, {{360, 670}, "#000000"}}},
            {"looks change what is drawn, and no neighbour",
             R"(<panel size="100 100" fill="#ff0000" gray="1"/><panel at="100 0" size="100 100" fill="#ff0000"/>
                 <panel at="200 0" size="100 100" fill="#000000" whiten="0.5"/>
                 <panel at="-100 0" size="100 100" fill="#ff0000" fade="1"/>)",
             {{{360, 640}, "#4C4C4C"},
              {{460, 640}, "#FF0000"},
              {{560, 640}, "#808080"},
              {{260, 640}, "#000000"}}},
            {"a rim lies around all of it, and below",
             R"(<panel size="100 100" fill="#ff0000" rim_b="0" rim_a="1"/>)",
             {{{360, 640}, "#FF0000"},
              {{408, 640}, "#FF0000"},
              {{412, 640}, "#FFFF00"},
              {{416, 640}, "#000000"}}},
            {"the outline lies inside, the lip below, and tabs stand straight",
             R"(<panel size="200 100" fill="#ffffff" radius="40" radius_below="0" line="8" line_color="#ff0000"
                 lip="20" lip_color="#0000ff"/>)",
             {{{360, 640}, "#FFFFFF"},
              {{360, 686}, "#FF0000"},
              {{264, 686}, "#000000"},
              {{264, 594}, "#FF0000"},
              {{360, 582}, "#0000FF"},
              {{360, 574}, "#FF0000"},
              {{360, 566}, "#000000"}}},
            {"a panel without room for its dashes has none",
             R"(<panel size="5 1" line="4" dash="9"/><panel at="100 0" size="20 20" fill="#ffffff"/>)",
             {{{460, 640}, "#FFFFFF"}}},
            {"a sky goes from one colour to the other",
             R"(<panel anchor="fill" fill="#ff0000" fill_below="#0000ff"/>)",
             {{{360, 1279}, "#FF0000"}, {{360, 640}, "#800080"}, {{360, 1}, "#0000FF"}}},
        }) {
        node* made = make(each.inside);
        for (auto& [at, expected] : each.seen) EXPECT_TRUE(shows(at, expected)) << each.what;
        made->destroy();
    }
}

// With whole, the group is put together at full strength and blended once at 0.5, so blue over
// white over red gives 800080. Fading the two panels one by one would let the white through and
// give about 8040C0.
TEST_F(renderer_test, a_whole_group_fades_as_one_picture) {
    node* fading = make(R"(<panel size="300 100" fill="#ff0000"/>
        <box component="group" alpha="0.5" whole="true">
          <panel size="200 200" fill="#ffffff"/><panel size="100 200" fill="#0000ff"/></box>
        <panel size="20 20" fill="#00ff00"/>)")
                       ->children()[1];
    EXPECT_TRUE(shows({360, 640}, "#00ff00")) << "it is drawn on top";
    EXPECT_TRUE(shows({390, 640}, "#800080")) << "a covered drawable doesn't show through";
    // Nothing but black lies behind the group at this height, as the red panel ends at 690.
    EXPECT_TRUE(shows({390, 720}, "#000080"));
    EXPECT_TRUE(shows({440, 640}, "#ff8080"));
    EXPECT_TRUE(shows({500, 640}, "#ff0000"));
    fading->get<group>()->set_alpha(1);
    EXPECT_TRUE(shows({390, 640}, "#0000ff"));
}

TEST_F(renderer_test, redraws_on_every_change_and_only_then) {
    // Later layers lie above earlier ones, so top can lift red over blue in spite of its greater
    // depth.
    sorting_layers::set({"Default", "top"});
    node* red = make(R"(<panel size="100 100" fill="#ff0000"/>)")->children()[0];
    node* blue =
        make(R"(<box component="group"><panel size="100 100" fill="#0000ff"/></box>)")->children()[0];
    auto* blue_panel = blue->find_below<shape>();
    struct change {
        const char* what;
        std::function<void()> make;
        const char* color;
    };
    // Each change acts on the state that the ones before it left. Red moved by 300 covers 610 to
    // 710 and misses the middle; at a width of 800 it reaches from 260 and covers it again. A fade
    // of 0.2 leaves 51 of 255, which is 0x33.
    for (auto& each : std::vector<change>{
             {"the first", [] {}, "#0000FF"},
             {"another order in the tree", [&] { red->parent()->move_last(); }, "#FF0000"},
             {"a higher order", [&] { blue_panel->set_order(1); }, "#0000FF"},
             {"the order sinks again", [&] { blue_panel->set_order(0); }, "#FF0000"},
             {"farther away", [&] { red->set_depth(1); }, "#0000FF"},
             {"a layer", [&] { red->get<shape>()->set_layer("top"); }, "#FF0000"},
             {"moved", [&] { red->set_position({300, 0}); }, "#0000FF"},
             {"a colour", [&] { blue_panel->set_fill(color::from_bytes(0x00ff00)); }, "#00FF00"},
             {"a fade", [&] { blue_panel->set_fade(0.2f); }, "#003300"},
             {"a group", [&] { blue->get<group>()->set_alpha(0); }, "#000000"},
             {"larger", [&] { red->rect()->set_size({800, 100}); }, "#FF0000"},
             {"hidden", [&] { red->set_active(false); }, "#000000"},
             {"shown, and its component off",
              [&] { red->set_active(true), red->get<shape>()->set_enabled(false); }, "#000000"},
             {"on", [&] { red->get<shape>()->set_enabled(true); }, "#FF0000"},
             {"gone", [&] { red->destroy(); }, "#000000"},
         }) {
        each.make();
        renderer::draw();
        EXPECT_TRUE(renderer::has_new_picture()) << each.what;
        renderer::draw();
        EXPECT_FALSE(renderer::has_new_picture()) << each.what;
        EXPECT_TRUE(shows({360, 640}, each.color)) << each.what;
        renderer::draw();
    }
}

TEST_F(renderer_test, redrawing_only_what_changed_gives_the_pixels_of_a_full_redraw) {
    node* screen = make(R"(
        <panel anchor="fill" fill="#222a55" fill_below="#6a5f9e"/>
        <panel size="90" fill="#ffcc00" radius="45" softness="30" at="-200 300"/>
        <panel size="500 600" fill="#f7ead0" radius="40" line="4"/>
        <box component="mask" size="300 200" radius="30" at="100 -100"><panel size="200 300" fill="#2f9c9588"/></box>
        <panel size="200 120" fill="#00000000" radius="16" line="4" dash="10" at="0 450"/>
        <panel size="260 220" fill="#e8604c" gray="0.5" angle="20" at="-150 -400"/>)");
    std::vector<drawable*> parts = screen->all_below<drawable>();
    std::mt19937 random(1);
    auto between = [&](float in_low, float in_high) {
        return std::uniform_real_distribution(in_low, in_high)(random);
    };
    for (int step = 0; step < 60; ++step) {
        drawable& part = *parts[random() % parts.size()];
        // Every seventh step acts on the parent if that isn't the canvas, as with the panel inside
        // the mask box, so that moving or hiding a mask can be tried as well.
        node& moved = step % 7 == 0 && part.body().parent() != screen ? *part.body().parent() : part.body();
        switch (random() % 5) {
            case 0: moved.set_active(!moved.is_active_self()); break;
            case 1: moved.move_last(); break;
            case 2: part.set_alpha(step % 2 ? 1 : between(0, 1)); break;
            default: moved.set_position(moved.position() + vec2{between(-60, 60), between(-60, 60)});
        }
        // Reading draws the change alone first; redraw_all then forces the whole screen, and the
        // two must agree exactly, without the tolerance of shows.
        auto partial = renderer::read_pixels(0, 0, 360, 640);
        renderer::redraw_all();
        ASSERT_TRUE(partial == renderer::read_pixels(0, 0, 360, 640)) << step;
        // Reads without a change in between, so the frame behind it must have had nothing to draw.
        renderer::pixel({});
        ASSERT_EQ(renderer::draw_calls(), 0) << "a still screen is not drawn again";
    }
}

TEST_F(renderer_test, a_picture_samples_its_image) {
    // Red and green above, blue and half of white below.
    constexpr uint8_t COLORS[4][4] = {
        {255, 0, 0, 255}, {0, 255, 0, 255}, {0, 0, 255, 255}, {128, 128, 128, 128}};
    std::vector<uint8_t> pixels;
    for (int i = 0; i < 16; ++i) {
        // i / 8 selects the upper or lower two rows and i % 4 / 2 the left or right two columns:
        // pixel 6 gives 0 + 1, green, and pixel 13 gives 2 + 0, blue.
        auto& each = COLORS[i / 8 * 2 + i % 4 / 2];
        pixels.insert(pixels.end(), each, each + 4);
    }
    // Colours are premultiplied by alpha: half of white is stored as 128 in all four channels and
    // shows as 808080 on black.
    const image quarters = image::from_pixels(image::format::COLOR, 4, 4, pixels);
    sprite drawn{.pixels = &quarters, .size = {200, 200}};
    picture& shown = *make(R"(<box size="200 200" component="mask"><picture size="200 200"/></box>)")
                          ->find_below<picture>();

    constexpr vec2 UPPER_LEFT{310, 690}, UPPER_RIGHT{410, 690}, LOWER_LEFT{310, 590}, LOWER_RIGHT{410, 590};
    EXPECT_TRUE(shows(UPPER_LEFT, "#000000")) << "nothing is drawn without a sprite";
    shown.set_sprite(&drawn);
    struct part {
        picture::filling kind;
        float amount;
        const char *upper_left, *upper_right, *lower_left, *lower_right;
    };
    using enum picture::filling;
    // WHOLE ignores the amount. ROUND goes clockwise from the top, so 0.5 shows the right half and
    // 0.75 adds the lower left quarter.
    for (auto& each : std::vector<part>{
             {WHOLE, 0.5f, "#FF0000", "#00FF00", "#0000FF", "#808080"},
             {RIGHTWARDS, 0.5f, "#FF0000", "#000000", "#0000FF", "#000000"},
             {DOWNWARDS, 0.5f, "#FF0000", "#00FF00", "#000000", "#000000"},
             {UPWARDS, 0.5f, "#000000", "#000000", "#0000FF", "#808080"},
             {ROUND, 0.5f, "#000000", "#00FF00", "#000000", "#808080"},
             {ROUND, 0.75f, "#000000", "#00FF00", "#0000FF", "#808080"},
         }) {
        shown.set_fill_kind(each.kind);
        shown.set_fill_amount(each.amount);
        EXPECT_TRUE(shows(UPPER_LEFT, each.upper_left)) << name_of(each.kind);
        EXPECT_TRUE(shows(UPPER_RIGHT, each.upper_right)) << name_of(each.kind);
        EXPECT_TRUE(shows(LOWER_LEFT, each.lower_left)) << name_of(each.kind);
        EXPECT_TRUE(shows(LOWER_RIGHT, each.lower_right)) << name_of(each.kind);
    }
    // Closing drops the textures, so the image and the mask have to be loaded again for the same
    // picture.
    window::close();
    open();
    EXPECT_TRUE(shows(UPPER_RIGHT, "#00FF00")) << "a reopened window has the same images and masks";
}

TEST_F(renderer_test, a_picture_thinner_than_a_pixel_reads_nothing_outside_its_texture) {
    window::close();
    open();  // with empty textures, so that the image lies in a corner of one
    const image white = image::from_pixels(image::format::COLOR, 200, 200, std::vector<uint8_t>(160000, 255));
    const sprite drawn{.pixels = &white, .size = {200, 200}};
    node* screen =
        make(R"(<picture size="200 0.1"/><picture size="0.1 200"/><picture size="200 0.1" gray="1"/>)");
    const auto all = screen->all_below<picture>();
    for (picture* each : all) each->set_sprite(&drawn);
    auto move_to = [&](float in_place) {
        all[0]->body().set_position({-200, in_place}), all[1]->body().set_position({in_place, 0});
        all[2]->body().set_position({200, in_place});
    };
    // A thickness of 0.1 puts the edges 0.05 to either side. The place runs from 0.94 to 1.059, so
    // first the upper or right edge and later the lower or left one crosses 1, the middle of a
    // pixel two units wide.
    for (int i = -60; i < 60; ++i) {  // both edges pass the middle of a pixel, 1 unit from the screen's
        move_to(1 + static_cast<float>(i) / 1000);
        renderer::pixel({});
    }
    move_to(1);
    for (vec2 at : {vec2{161, 641}, {361, 641}, {561, 641}}) EXPECT_TRUE(shows(at, "#FFFFFF")) << at.x;
}

TEST_F(renderer_test, the_processor_draws_what_opengl_draws) {
    std::vector<uint8_t> pixels;
    for (int y = 0; y < 90; ++y) {  // a disc on translucent stripes
        for (int x = 0; x < 90; ++x) {
            // The disc's radius is about 34.6, the root of 1200. Outside it, stripes nine columns
            // wide alternate between alpha 0 and 90: x = 12 gives 12 / 9 % 2 = 1 and so 90.
            const bool is_disc = (x - 45) * (x - 45) + (y - 45) * (y - 45) < 1200;
            const auto alpha = static_cast<uint8_t>(is_disc ? 255 : x / 9 % 2 * 90);
            // Each channel is scaled by alpha to give premultiplied colours. On a stripe at x =
            // 12, y = 9 the four bytes are 12, 9, 45 and 90.
            const uint8_t color[] = {static_cast<uint8_t>(alpha * x / 90),
                                     static_cast<uint8_t>(alpha * y / 90), static_cast<uint8_t>(alpha / 2),
                                     alpha};
            pixels.insert(pixels.end(), color, color + 4);
        }
    }
    const image disc = image::from_pixels(image::format::COLOR, 90, 90, pixels);
    const sprite drawn{.pixels = &disc, .size = {90, 90}};
    node* screen = make(R"(
        <panel anchor="fill" fill="#222a55" fill_below="#6a5f9e"/>
        <panel size="200" fill="#ffcc00" fill_below="#000000" radius="20" softness="60" at="-200 400"/>
        <panel size="400 300" fill="#f7ead0" radius="40" radius_below="0" line="6" lip="9" gloss="0.3" at="100 330"/>
        <panel size="300 120" fill="#00000000" radius="16" line="4" dash="10" at="0 560"/>
        <panel size="260 160" fill="#e8604c" radius="30" line="5" angle="20" at="-150 60" gray="0.5" shine="0.4"/>
        <box component="mask" size="300 200" radius="60" angle="8" at="150 0">
          <box component="mask" size="240 300" radius="30"><picture size="320" angle="30"/></box></box>
        <picture size="180" at="-250 -200"/><picture size="160.6" at="-80.3 -200.7"/>
        <picture size="130" at="90 -200" angle="33" alpha="0.7"/><picture size="200" at="250 -200" tint_r="0" tint_a="0.6"/>
        <picture size="150" at="-250 -400" gray="1" whiten="0.2"/><picture size="150" at="-80 -400" fade="0.4"/>
        <picture size="150" at="90 -400" fill_kind="round" fill_amount="0.7"/><picture size="150" at="250 -400" glow="0.5"/>
        <box component="group" alpha="0.6" whole="true" at="0 -560">
          <panel size="300 90" fill="#2f9c95" radius="20"/><picture size="120"/></box>)");
    for (picture* each : screen->all_below<picture>()) each->set_sprite(&drawn);

    // Draws the same scene again in a new window under the renderer named by GAME_RENDERER. The
    // variable is set while the window opens and put back right after, so that later windows
    // aren't affected.
    auto drawn_by = [](const char* in_renderer) {
        window::close();
        const char* before = std::getenv("GAME_RENDERER");
        // A copy, since setenv may invalidate the pointer from getenv.
        const std::string kept = before ? before : "";
        setenv("GAME_RENDERER", in_renderer, 1);
        open();
        kept.empty() ? unsetenv("GAME_RENDERER") : setenv("GAME_RENDERER", kept.c_str(), 1);
        return renderer::read_pixels(0, 0, 360, 640);
    };
    const auto by_gpu = drawn_by("gpu"), by_cpu = drawn_by("cpu");
    int different = 0;
    for (size_t i = 0; i < by_gpu.size(); ++i) different += std::abs(by_gpu[i] - by_cpu[i]) > 5;  // 2%
    EXPECT_LE(different, 300);
    // The last window was opened for cpu; a new one without that setting serves the next tests.
    window::close();
    open();
}

// An opaque square of one grey that counts how often it is loaded.
struct gray_sprite {
    // read captures this and drawn points to pixels, so an object must neither be copied nor moved
    // once made.
    gray_sprite(int in_side, int in_gray) : gray(in_gray) {
        pixels = {.width = in_side, .height = in_side, .is_opaque = true, .read = [this](auto out) {
                      ++loads;
                      std::memset(out.data(), gray, out.size());
                  }};
    }
    std::string text() const { return color::from_bytes(static_cast<uint32_t>(gray) * 0x10101).text(); }

    int gray, loads = 0;
    image pixels;
    sprite drawn{.pixels = &pixels, .size = {100, 100}};
};

TEST_F(renderer_test, sprites_that_left_the_screen_make_room_for_new_ones) {
    struct series {
        const char* what;
        int side, count;
    };
    // Eight large sprites at four bytes a pixel would take 32 million bytes, over the 20 MiB
    // checked below, so older ones have to give way.
    for (auto [what, side, count] : {series{"large", 1000, 8}, {"small", 180, 80}}) {
        // Side by side, with a pixel for each of theirs.
        auto pictures =
            make(format_text(R"(<picture size="{0}" at="-{1} 0"/><picture size="{0}" at="{1} 0"/>)", 2 * side,
                             side))
                ->all_below<picture>();
        gray_sprite staying(side, 0x99);
        pictures[0]->set_sprite(&staying.drawn);
        // A deque, because emplace_back leaves the earlier sprites in place, and the pictures and
        // read callbacks point at them.
        std::deque<gray_sprite> passing;
        for (int i = 0; i < count; ++i) {
            pictures[1]->set_sprite(&passing.emplace_back(side, 0x10 + 2 * i).drawn);
            renderer::redraw_all();
            EXPECT_TRUE(shows({460, 640}, passing.back().text())) << what;
            EXPECT_TRUE(shows({260, 640}, staying.text())) << what;
            EXPECT_LE(renderer::texture_bytes(), size_t{20} << 20) << what;
        }
        pictures[1]->set_sprite(&passing.front().drawn);
        EXPECT_TRUE(shows({460, 640}, passing.front().text())) << what;
        // Twice means that it had been dropped and was loaded once more on its return.
        EXPECT_EQ(passing.front().loads, 2) << what;
        EXPECT_LE(staying.loads, 3) << what;
        // The pictures have to go before the sprites they point at, which end with this pass.
        scenes::clear();
    }
}

TEST_F(renderer_test, a_sprite_is_loaded_only_once_it_can_be_seen) {
    gray_sprite hidden(300, 0x40), outside(300, 0x80), tile(300, 0xc0);
    auto pictures = make(R"(<picture size="100"/><picture size="100" at="0 900"/>
        <picture size="400" at="-200 0"/><picture size="400" at="200 0"/>)")
                        ->all_below<picture>();
    // The first goes behind the tiles and the second above the screen. The two tiles share one
    // sprite and meet at 360, right over the middle of hidden.
    for (size_t i = 0; auto* each : {&hidden, &outside, &tile, &tile})
        pictures[i++]->set_sprite(&each->drawn);
    EXPECT_TRUE(shows({360, 640}, tile.text()));
    EXPECT_EQ(hidden.loads + outside.loads, 0) << "also where two tiles meet";
    // Opens a gap from 360 to 370, through which hidden is seen and therefore loaded.
    pictures[3]->body().set_position({210, 0});
    EXPECT_TRUE(shows({365, 640}, hidden.text()));
}

TEST_F(renderer_test, a_large_sprite_can_be_loaded_ahead_one_tile_a_frame) {
    gray_sprite first(500, 0x30), second(500, 0x60);
    sprite whole{.pixels = &first.pixels, .size = {200, 100}, .large_tiles = {first.drawn, second.drawn}};
    whole.large_tiles[0].held = {0, 0, .5f, 1}, whole.large_tiles[1].held = {.5f, 0, .5f, 1};
    auto* shown = make(R"(<picture size="2000 1000"/>)")->all_below<picture>().front();
    renderer::load_ahead(whole);
    // One tile in each of the first two frames, and nothing left to load in the third.
    for (const int loaded : {1, 2, 2}) {
        renderer::pixel({});  // a frame
        EXPECT_EQ(first.loads + second.loads, loaded);
    }
    shown->set_sprite(&whole);
    // The picture is 2000 units wide around 360, so its right half starts there and 500 lies in
    // the second tile.
    EXPECT_TRUE(shows({500, 640}, second.text()));
    EXPECT_EQ(first.loads + second.loads, 2);
}

TEST_F(renderer_test, a_picture_that_is_shown_small_averages_its_pixels) {
    constexpr int SIDE = 200;
    std::vector<uint8_t> stripes;  // every fourth column is white
    // i counts bytes: i % 4 == 3 is an alpha byte, set to opaque, and i / 4 % 4 is the column's
    // place within four, since a row of 200 is a multiple of four.
    for (int i = 0; i < SIDE * SIDE * 4; ++i) stripes.push_back(i % 4 == 3 || i / 4 % 4 == 0 ? 255 : 0);
    const image pixels = image::from_pixels(image::format::COLOR, SIDE, SIDE, stripes);
    const sprite drawn{.pixels = &pixels, .size = {100, 100}};
    make(R"(<picture size="90"/>)")->find_below<picture>()->set_sprite(&drawn);
    // One white column in four averages to 255 / 4, about 64 or 0x40. With 45 screen pixels for
    // 200 columns, reading single columns would give white or black instead.
    for (float x : {340, 342, 344, 371}) EXPECT_TRUE(shows({x, 640}, "#404040"));
}

TEST_F(renderer_test, a_canvas_fills_every_screen_size_and_maps_touches) {
    struct shape_of_screen {
        vec2 pixels, units;
    };
    // The scale is the smaller of width / 720 and height / 1280, so the canvas never falls below
    // 720 by 1280 units: for 1536 by 2048 it is 1.6, which gives 960 by 1280.
    for (auto& each : std::vector<shape_of_screen>{{{720, 1280}, {720, 1280}},
                                                   {{720, 1560}, {720, 1560}},
                                                   {{1080, 2340}, {720, 1560}},
                                                   {{1536, 2048}, {960, 1280}}}) {
        renderer::set_screen(each.pixels);
        node* eye = scenes::root().add_child();
        eye->set_tag("main_camera");
        eye->add<camera>().set_size(3);
        // Off the origin, so that a mapping that leaves out the camera's position fails.
        eye->set_position({7, -2});
        node* made = make(R"(<panel anchor="top_right" size="9" fill="#ff0000"/>)");
        EXPECT_NEAR(made->rect()->size().x, each.units.x, 0.01);
        EXPECT_NEAR(made->rect()->size().y, each.units.y, 0.01);
        vec2 corner = camera::main()->to_screen(made->children()[0]->rect()->world_corners()[2]);
        EXPECT_NEAR((corner - each.pixels).length(), 0, 0.01);
        EXPECT_NEAR((camera::main()->to_world(corner) - made->children()[0]->world_position()).length(), 0,
                    0.01);
        EXPECT_EQ(renderer::pixel(each.pixels - vec2{3, 3}), color::from_bytes(0xff0000));
        scenes::clear();
    }
    renderer::set_screen({360, 640});
}

// Records the pixel sizes that it is painted for.
struct written_text : drawable {
    std::vector<float> sizes;
    image glyph = image::from_pixels(image::format::COVERAGE, 4, 4, std::vector<uint8_t>(16, 255));
    bool is_text() const override { return true; }
    void paint(painter& p) override {
        // One entry for each painting, so the length of sizes counts how often the text was
        // painted.
        sizes.push_back(p.pixels());
        p.add({.what = quad::kind::GLYPH, .box = {-10, -10, 20, 20}, .shown = &glyph});
    }
};

TEST_F(renderer_test, a_glyph_appears_in_its_first_frame) {
    make("")->add_child()->add<written_text>();
    EXPECT_TRUE(shows({360, 640}, "#FFFFFF"));
}

TEST_F(renderer_test, glyphs_are_rasterized_again_once_their_scale_settles) {
    node* page = make("");
    page->set_scale(0.01f);
    node* written = page->add_child();
    written->set_scale(0.1f);
    auto& letters = written->add<written_text>();
    std::vector<float> drawn;
    // Scales 0.1 and 0.5 are painted at 0.5, the size for a scale of one at half a pixel a unit.
    // The first frame at 2 still keeps that size; the second, with the scale unchanged, goes to 2
    // * 0.5 = 1.
    for (float scale : {0.1f, 0.5f, 2.0f, 2.0f, 2.0f, 2.0f}) {
        written->set_scale(scale);
        renderer::draw();
        drawn.push_back(letters.sizes.back());
    }
    EXPECT_FLOAT_EQ(drawn[0], 0.5f) << "a node that scales up from zero is sharp at once";
    EXPECT_EQ(drawn[1], drawn[0]);
    EXPECT_EQ(drawn[2], drawn[0]);
    EXPECT_FLOAT_EQ(drawn[3], 1.0f);
    EXPECT_EQ(letters.sizes.size(), 4u) << "not painted again once it has settled";
}

TEST_F(renderer_test, particles_start_when_activated_and_use_game_time_or_real_time) {
    manual_clock clock;
    clocks::use(&clock);
    auto pass = [&](double in_seconds) {
        clock.pass(in_seconds);
        clocks::begin_frame();
        scenes::update();
    };
    // Alpha 0 keeps the second and third out of the pixels, so the colour checks follow the first
    // while is_alive tells about the others.
    node* effect = make(R"(<node><particles burst="3" life="0.5" duration="0.1" diameter="100"/>
                                 <particles rate="10" life="0.2" delay="0.2" duration="0.5" alpha="0"/>
                                 <particles burst="1" life="0.5" duration="0.1" alpha="0" real_time="true"/></node>)")
                       ->children()[0];
    auto& first = *effect->find_below<particles>();
    pass(0.1);
    EXPECT_TRUE(shows({360, 640}, "#FFFFFF"));
    clocks::set_time_scale(0);
    // 2.7 seconds pass in real time and none in game time. The first burst stays in sight, while
    // the one on real time is past its 0.1 + 0.5 seconds and has ended.
    for (int i = 0; i < 9; ++i) pass(0.3);
    EXPECT_TRUE(shows({360, 640}, "#FFFFFF"));
    EXPECT_FALSE(effect->children()[2]->get<particles>()->is_alive());
    clocks::set_time_scale(1);
    // Brings game time to 0.7: past the first one's 0.1 + 0.5, but short of the second's 0.2 + 0.5
    // + 0.2.
    pass(0.3), pass(0.3);
    EXPECT_TRUE(shows({360, 640}, "#000000"));
    EXPECT_FALSE(first.is_alive());
    EXPECT_TRUE(effect->children()[1]->get<particles>()->is_alive());
    for (int i = 0; i < 3; ++i) pass(0.3);
    EXPECT_FALSE(effect->children()[1]->get<particles>()->is_alive());

    effect->set_active(false);
    effect->set_active(true);
    EXPECT_TRUE(shows({360, 640}, "#FFFFFF")) << "from the start";
    first.clear();
    EXPECT_TRUE(shows({360, 640}, "#000000"));
    // clock is local, so it must be taken out of use before the test returns.
    clocks::use(nullptr);
}

}  // namespace renderer_cases
