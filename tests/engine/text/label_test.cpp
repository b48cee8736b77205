/*
 * Checks how labels turn marked-up, translated text into glyph quads: fonts, markup, line
 * breaking, fitting, alignment, carets and glyph caching. The usual path is make(), which hangs a
 * label with a rectangle under the scene root, then paint(), which collects the quads, or seen(),
 * which reduces them to their bounds. Other tests read the placed lines and letters directly,
 * without painting. The y axis points up throughout. Language, text source and scene tree belong
 * to the whole process, so the fixture resets them after a test.
 */
#include "engine/text/label.h"

#include <gtest/gtest.h>

#include <set>

#include "engine/render/painter.h"
#include "engine/scene/prefab.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"
#include "engine/text/glyph_cache.h"

namespace {

struct label_test : testing::Test {
    ~label_test() {
        label::set_text_source({});
        font::set_language("en");
        scenes::clear();
    }
    // The scene tree owns the label, so the returned reference holds until the fixture clears the
    // scenes, even after further calls.
    static label& make(std::string_view in_text, vec2 in_size = {200, 100}, text_style in_style = {}) {
        node* made = scenes::root().add_child();
        made->add<rectangle>().set_size(in_size);
        auto& shown = made->add<label>();
        shown.set_style(in_style);
        shown.set_text(in_text);
        return shown;
    }
    // The quads come in drawing order. Their boxes are in the label's units; multiplied by
    // in_pixels they give pixels.
    static std::vector<quad> paint(label& in_label, float in_pixels = 1) {
        std::vector<quad> quads;
        painter p(quads, in_pixels);
        in_label.paint(p);
        return quads;
    }
    // The bounds of all glyphs.
    static area seen(label& in_label) {
        area all;
        for (auto& each : paint(in_label)) {
            // Starting from the empty area would pull the origin into the bounds, so the first box
            // replaces it. A label without glyphs returns the empty area.
            if (all == area{}) all = each.box;
            all = area::from_corners(
                {std::min(all.x, each.box.x), std::min(all.y, each.box.y)},
                {std::max(all.right(), each.box.right()), std::max(all.top(), each.box.top())});
        }
        return all;
    }
};

// One line per language, with the punctuation that the game's texts use.
struct sample {
    const char *language, *text;
} SAMPLES[] = {
    {"en", "Quick fix: 1.24K → \"done\" ▼ · × ★"},
    {"ko", "레벨 업! 전투력을 확인하세요 → ▼ ·"},
    {"ja", "レベルアップ！「戦闘力」を確認しよう… → ▼ ·"},
    {"zh-hans", "升级！战斗力：“整理”背包——好吗？→ ▼ ·"},
    {"zh-hant", "升級！戰鬥力：「整理」背包——好嗎？→ ▼ ·"},
    {"th", "เพิ่มเลเวล ผู้ใหญ่ซื้อน้ำปั่น ฿5 → ▼ ·"},
    {"de", "Größte Überraschung: Kämpferstärke „neu“ → ▼ ·"},
    {"fr", "« Épée » à l’œil brûlé, ça ira ! → ▼ ·"},
    {"pt", "Poção mágica, ação e coração → ▼ ·"},
    {"es", "¿Cuánto? ¡Sube de nivel, niño! → ▼ ·"},
    {"vi", "Ẩn Ủy Đặng Nguyễn, sức mạnh ợ ỵ ₫ → ▼ ·"},
    {"id", "Teman-teman siap naik level → ▼ ·"},
    {"ru", "Повышение уровня: ёж, щит, «Ура» ₽ → ▼ ·"},
};

}  // namespace

TEST_F(label_test, the_fonts_cover_every_language) {
    for (auto& [language, text] : SAMPLES) {
        font::set_language(language);
        for (const char* path :
             {"normal/regular", "normal/medium", "normal/bold", "serif/regular", "serif/bold"}) {
            // Glyph 0 is what a font gives for a character that it lacks, so a nonzero id in a
            // real face means that the character is covered.
            for (auto& each : font::find(path)->shape(text))
                EXPECT_TRUE(each.face && each.id != 0)
                    << path << " at " << std::string_view(text).substr(each.byte);
        }
    }
    // One character with a different glyph in each region.
    std::set<uint32_t> forms;
    // These languages share one code point for this character, so only the language set beforehand
    // can lead to different glyphs.
    for (const char* language : {"ja", "zh-hans", "zh-hant"}) {
        font::set_language(language);
        forms.insert(font::find("normal")->shape("骨")[0].id);
    }
    EXPECT_EQ(forms.size(), 3u);
}

TEST_F(label_test, markup_is_applied_and_unknown_tags_are_shown) {
    // The count follows what the reader sees: "Gold +120" has 4 + 1 + 4 = 9 characters, whatever
    // its tags. Closing tags without a partner vanish, while an opening tag with a value that
    // can't be used stays as text, as in "<color=red>x", whose closing tag is still dropped. A
    // byte that isn't valid UTF-8 counts as one character.
    struct {
        std::string text, readable_text;
        int characters;
    } cases[] = {
        {"<b>Gold</b> <color=#e8604c>+<size=75%>120</size></color>", "Gold +120", 9},
        {"<b=>x</b></color></size>", "x", 1},
        {"<text> a<b 1<2> <color=red>x</color>", "<text> a<b 1<2> <color=red>x", 28},
        {"<size=0>a<size=%>b<size=9x>", "<size=0>a<size=%>b<size=9x>", 27},
        {"จำนวน\nผู้", "จำนวน\nผู้", 6},  // combining marks stay with their base letters
        {"", "", 0},
        {"by " + label::plain("<b>@me</b>"), "by <b>@me</b>", 13},
        {label::plain("@SHOP"), "@SHOP", 5},
        {"\xff ok", "\xff ok", 4},
    };
    for (auto& each : cases) {
        auto& shown = make(each.text);
        EXPECT_EQ(shown.readable_text(), each.readable_text);
        EXPECT_EQ(shown.characters(), each.characters) << each.text;
    }

    // The colors nest: after the inner tag closes, "d" returns to the half transparent red of "b",
    // and "e" to the style's own fill.
    auto quads = paint(make("a<color=#ff000080>b<color=#00ff00>c</color>d</color>e"));
    std::vector<std::string> colors;
    for (auto& each : quads) colors.push_back(each.fill.text());
    // The light green is deepened, because dark text stands on paper.
    EXPECT_EQ(colors,
              (std::vector<std::string>{"#2A1D35FF", "#FF000080", "#009700FF", "#FF000080", "#2A1D35FF"}));

    text_style error;
    error.fill = {1, 0, 0};  // stands on a dark background
    // The same green as above stays as it is here, since the style's bright fill tells that the
    // background is dark.
    EXPECT_EQ(paint(make("<color=#00ff00>a</color>", {200, 100}, error)).front().fill.text(), "#00FF00FF");
}

TEST_F(label_test, a_text_fits_its_own_preferred_size) {
    for (auto& [language, text] : SAMPLES) {
        for (float size : {16.0f, 19.0f, 27.0f}) {
            text_style style;
            style.size = size;
            style.padding = {7, 3, 5, 2};
            auto& shown = make(text, {10, 10}, style);
            // The height is asked for at exactly the preferred width, where the slightest rounding
            // error would already wrap the last word.
            float width = shown.preferred_width(), height = shown.preferred_height(width);
            // At a width of 10'000 nothing has to wrap, so equal heights mean that the preferred
            // width holds the text in one line.
            EXPECT_EQ(height, shown.preferred_height(10'000)) << "one line: " << text;
            // Eight units less must cost a second line, so the preferred width isn't too generous
            // either.
            EXPECT_GT(shown.preferred_height(width - 8), height) << text;
            shown.body().rect()->set_size({width, height});
            EXPECT_LE(seen(shown).height, height) << text;
        }
    }
}

TEST_F(label_test, long_text_wraps_shrinks_or_gets_an_ellipsis) {
    constexpr const char* LONG = "Donaudampfschifffahrt und andere Angriffe";
    text_style style;
    style.size = 30;
    auto inside = [](label& in_label) {
        // One unit of tolerance on all sides lets glyph boxes stand out a little beyond the
        // rectangle.
        area room = in_label.body().rect()->local_area().grown(1);
        area all = seen(in_label);
        return all.x >= room.x && all.right() <= room.right() && all.y >= room.y && all.top() <= room.top();
    };
    EXPECT_TRUE(inside(make(LONG, {150, 300}, style))) << "a long word is broken too";
    // The style may not shrink yet, and at size 30 the wrapped lines need more than 60 units of
    // height. The following steps change one setting at a time to see which of them makes the text
    // fit.
    EXPECT_FALSE(inside(make(LONG, {150, 60}, style)));
    style.smallest = 6;
    EXPECT_TRUE(inside(make(LONG, {150, 60}, style)));
    style.wraps = false;
    EXPECT_TRUE(inside(make(LONG, {150, 60}, style)));
    // Zero forbids shrinking again, so the single line sticks out until the dots cut it off.
    style.smallest = 0;
    EXPECT_FALSE(inside(make(LONG, {150, 60}, style)));
    style.ends_in_dots = true;
    EXPECT_TRUE(inside(make(LONG, {150, 60}, style)));
    style.wraps = true;
    EXPECT_TRUE(inside(make(LONG, {150, 60}, style)));
    EXPECT_TRUE(paint(make("", {150, 60}, style)).empty());
}

TEST_F(label_test, a_centred_paragraph_does_not_end_in_a_lone_word) {
    // The last line's width, relative to the one above it.
    auto last_share = [&](const char* in_text, alignment in_align) {
        text_style style;
        style.size = 20;
        style.align = in_align;
        // The text must have at least two lines, because lines.size() - 2 would otherwise wrap
        // around to a huge index. In the sample with a line break, both lines compared come after
        // the break.
        auto& lines = make(in_text, {250, 200}, style).placed().lines();
        return lines.back().width / lines[lines.size() - 2].width;
    };
    for (const char* text : {"Something with a beard sat up", "今日は兵士のショップへ行く。",
                             "Under the mushroom, all at once,\nsomething with a beard sat up"}) {
        // Left-aligned text is the control: it shows that the sample does leave a short last line
        // at this width, so that the centred result means something.
        EXPECT_LT(last_share(text, alignment::LEFT), 0.4f) << text;
        EXPECT_GT(last_share(text, alignment::CENTER), 0.6f) << text;
    }
}

TEST_F(label_test, a_centred_paragraph_breaks_where_a_reader_would_pause) {
    text_style style;
    style.size = 20;
    for (std::string wanted :
         {"I see a gap. |There is always a gap.", "하나만 골라. |두 개를 빼면 가게가 넘어져.",
          "几个箱子长着牙。|走到尽头，带它们回家。", "整个留着也行，|像面包一样掰开也行。",
          "Heilt sie um 10 % |der max. LP", "Todo vacío. |¡Nadie puede entrar así!",
          "It is very late, |and only the owls are up.", "It pays for one run |of your tower",
          "Four sleepy |lamp-lighters came by", "เชิดหน้าไว้จ้ะหนู |ป้าเก็บแดดเที่ยงไว้ให้"}) {
        const size_t second_line = wanted.find('|');
        wanted.erase(second_line, 1);
        auto& placed = make(wanted.c_str(), {250, 200}, style).placed();
        // This has to stop the test on failure, because lines()[1] is read next.
        ASSERT_EQ(placed.lines().size(), 2) << wanted;
        // A line knows the index of its first letter, and the letter knows its byte in the text;
        // characters outside ASCII make the two numbers differ.
        EXPECT_EQ(placed.letters()[static_cast<size_t>(placed.lines()[1].first)].byte, second_line) << wanted;
    }
}

TEST_F(label_test, a_long_japanese_phrase_does_not_leave_its_full_stop_alone) {
    text_style style;
    style.size = 20;
    for (float width = 60; width < 260; width += 5) {
        auto& placed = make("とてもむずかしいのです。", {width, 300}, style).placed();
        // The last line must begin before the last letter, so it holds at least two. The widths
        // from 60 to 255 move the break through many places in the phrase.
        EXPECT_LT(placed.lines().back().first, std::ssize(placed.letters()) - 1) << width;
    }
}

TEST_F(label_test, alignment_is_relative_to_the_rectangle) {
    // The alignments are numbered row by row from the top left, so i % 3 is the column and i / 3
    // the row. For 5 that is column 2 and row 1: 0.95 across and 0.5 up. The upright shares fall
    // because y points up.
    constexpr float ACROSS[] = {0.05f, 0.5f, 0.95f}, UPRIGHT[] = {0.95f, 0.5f, 0.05f};
    text_style style;
    for (int i = 0; i < 9; ++i) {
        style.align = static_cast<alignment>(i);
        auto& shown = make("HH", {300, 300}, style);
        // Painting once before the pivot moves makes sure that a placement kept from the first
        // painting follows the change.
        paint(shown);
        // With the pivot in the lower left corner the local area runs from 0 to 300, so dividing
        // by 300 gives a share of the rectangle.
        shown.body().rect()->set_pivot({0, 0});
        vec2 middle = seen(shown).center() / 300;
        EXPECT_NEAR(middle.x, ACROSS[i % 3], 0.02f) << i;
        EXPECT_NEAR(middle.y, UPRIGHT[i / 3], 0.02f) << i;
    }
}

TEST_F(label_test, world_labels_use_a_hundred_units_per_world_unit) {
    area on_screen = seen(make("1.24K"));
    // This label has no rectangle, which makes it a world label: its glyphs come out a hundred
    // times smaller than those of the same text above.
    auto& hit = scenes::root().add_child()->add<label>();
    hit.set_text("1.24K");
    std::vector<quad> quads = paint(hit, 100);
    // Front and back must exist before they are read, and with one quad per character they are the
    // leftmost and the rightmost glyph.
    ASSERT_EQ(quads.size(), 5u);
    EXPECT_NEAR(quads.back().box.right() - quads.front().box.x, on_screen.width / 100, 0.005f);
    EXPECT_NEAR((quads.back().box.right() + quads.front().box.x) / 2, 0, 0.015f) << "centred on the node";
}

TEST_F(label_test, outlines_are_drawn_under_all_glyphs) {
    text_style style;
    style.fill = {1, 1, 1, 1};
    style.outline = 0.22f;
    style.shadow = {0, -3};
    auto quads = paint(make("พลัง 力", {200, 100}, style));
    // The quads come in three passes of equal length: shadows, outlines, letters. Glyph i is
    // therefore found at i, letters + i and 2 * letters + i, and no outline can cover a
    // neighbouring letter.
    size_t letters = quads.size() / 3;
    ASSERT_GE(letters, 4u);
    for (size_t i = 0; i < letters; ++i) {
        const quad &shadow = quads[i], &outline = quads[letters + i], &letter = quads[2 * letters + i];
        EXPECT_EQ(shadow.fill, style.shadow_color);
        EXPECT_EQ(outline.fill, style.outline_color);
        EXPECT_EQ(letter.fill, style.fill);
        // The shadow is the outline's shape moved by the style's offset, here 3 units down.
        EXPECT_EQ(shadow.box.y, outline.box.y - 3);
        EXPECT_LT(outline.box.x, letter.box.x);
        EXPECT_GT(outline.box.top(), letter.box.top());
    }
    style.outline = 40;  // an oversized outline must not overflow the glyph page
    EXPECT_EQ(paint(make("M", {200, 100}, style), 10).size(), 3u);
}

TEST_F(label_test, a_text_is_typed_out_by_its_characters) {
    auto& shown = make("<color=#ff0000>배</color> <size=75%>ที่</size>");
    EXPECT_EQ(shown.characters(), 3);
    EXPECT_TRUE(shown.is_space(1));
    // Indices outside the text, such as 3 and -1 here, answer false instead of failing.
    EXPECT_FALSE(shown.is_space(0) || shown.is_space(2) || shown.is_space(3) || shown.is_space(-1));
    // Quads after 0, 1, 2 and 3 characters: the space adds none, and the last character brings
    // three at once, its base letter and two marks.
    size_t quads[] = {0, 1, 1, 4};
    for (int count = 0; count <= 3; ++count) {
        shown.set_visible_characters(count);
        EXPECT_EQ(paint(shown).size(), quads[count]) << count;
    }
    // A negative count shows the whole text.
    shown.set_visible_characters(-1);
    EXPECT_EQ(paint(shown).size(), quads[3]);
}

TEST_F(label_test, a_caret_finds_every_place_between_characters) {
    text_style style;
    // Plain text has no markup and no keys, so "<b>" and "@x" are characters that the caret stops
    // at.
    style.is_plain = true;
    for (std::string text : {"<b> Wren and friends\n\n레벨 업!\n", "ผู้ใหญ่ซื้อน้ำปั่น @x", ""}) {
        auto& shown = make(text, {120, 200}, style);
        size_t byte = 0;
        for (int steps = 0; steps <= shown.characters(); ++steps) {
            // Going many steps at once from the start must lead to the same byte as going one by
            // one.
            EXPECT_EQ(byte, shown.byte_beside(0, steps));
            area caret = shown.caret(byte);
            EXPECT_EQ(shown.byte_at(caret.center()), byte) << text;
            size_t next = shown.byte_beside(byte, 1);
            // At the end of the text next equals byte, so a step back from there is simply the
            // step before byte. Elsewhere, one step forward and one back must return to byte.
            EXPECT_EQ(shown.byte_beside(next, -1), next > byte ? byte : shown.byte_beside(byte, -1));
            byte = next;
        }
        EXPECT_EQ(byte, text.size());
        // Far below and to the right means the end of the text, far above and to the left its
        // start.
        EXPECT_EQ(shown.byte_at({1000, -1000}), text.size());
        EXPECT_EQ(shown.byte_at({-1000, 1000}), 0u);
    }
}

TEST_F(label_test, keys_follow_the_language_also_while_hidden) {
    auto& known = make("@SHOP");
    auto& unknown = make("@Wren99");
    // Without a text source, a key is shown without its sign.
    EXPECT_EQ(known.readable_text(), "SHOP");
    std::string shop = "Shop";
    // The source holds shop by reference, so assigning to shop and refreshing plays the part of a
    // language change.
    label::set_text_source([&](std::string_view key) -> std::optional<std::string> {
        if (key != "SHOP") return {};
        return shop;
    });
    label::refresh_all();
    EXPECT_EQ(known.readable_text(), "Shop");
    EXPECT_EQ(unknown.readable_text(), "@Wren99");
    size_t letters = paint(known).size();
    known.body().set_active(false);
    shop = "상점";
    label::refresh_all();
    // "Shop" has four glyphs and its Korean counterpart two. The label is inactive here, so the
    // refresh must reach hidden labels as well.
    EXPECT_EQ(paint(known).size(), letters - 2);
}

TEST_F(label_test, templates_set_the_style) {
    auto made = prefab::read("made", R"(
        <text text="one\ntwo" font="serif" weight="bold" text_size="30" text_color="#ffffff" align="top_left"
              wrap="false" fit="12" dots="true" line_spacing="0.9" text_padding="4" outline="0.22"
              outline_color="#102030" text_shadow="0 -2" text_shadow_color="#000000"/>)");
    auto* shown = made->make(scenes::root())->get<label>();
    EXPECT_EQ(shown->readable_text(), "one\ntwo");
    // The styles are compared as a whole, so a member that the template doesn't mention must keep
    // its default.
    text_style wanted;
    wanted.letters = font::find("serif/bold");
    wanted.size = 30;
    wanted.smallest = 12;
    wanted.fill = {1, 1, 1, 1};
    wanted.align = alignment::TOP_LEFT;
    wanted.wraps = false;
    wanted.ends_in_dots = true;
    wanted.line_spacing = 0.9f;
    wanted.padding = {4, 4, 4, 4};
    wanted.outline = 0.22f;
    wanted.outline_color = color::from_bytes(0x102030);
    wanted.shadow = {0, -2};
    wanted.shadow_color = color::from_bytes(0);
    EXPECT_EQ(shown->style(), wanted);

    ref<label> none;
    EXPECT_FALSE(set_text(none, "x"));
    // An empty text is replaced by the last argument.
    EXPECT_TRUE(set_text(shown, "", "else"));
    EXPECT_EQ(shown->text(), "else");
}

TEST_F(label_test, glyphs_snap_to_pixels_and_survive_a_cache_reset) {
    // The odd height and the half unit of width put the centre between pixels, so the glyphs are
    // sharp only if they are snapped.
    auto& shown = make("Agility 34 / 40", {200.5f, 33});
    auto is_sharp = [&](float in_pixels) {
        for (auto& each : paint(shown, in_pixels)) {
            // Sharp means that the corner lies on a whole pixel and that one texel covers one
            // pixel. The coverage is read back too, because a glyph whose place in the cache was
            // wiped would keep its box but be blank.
            const auto texels = static_cast<float>(each.shown->width);
            float left = each.box.x * in_pixels, low = each.box.y * in_pixels;
            if (std::abs(left - std::round(left)) > 0.01f || std::abs(low - std::round(low)) > 0.01f)
                return false;
            if (std::abs(texels - each.box.width * in_pixels) > 0.01f) return false;
            std::vector<uint8_t> coverage(each.shown->bytes());
            each.shown->read(coverage);
            if (std::ranges::max(coverage) <= 128) return false;
        }
        return true;
    };
    for (float pixels : {1.0f, 1.5f, 2.37f}) EXPECT_TRUE(is_sharp(pixels)) << pixels;

    text_style style;
    style.letters = font::find("normal/bold");
    auto& many = make("ABCDEFGHIJKLMNOPQRSTUVWXYZ", {2000, 200}, style);
    // Each new size needs 26 new glyphs, which fills the cache. The upper limit ends the loop
    // after 360 sizes if the cache never gets crowded.
    for (style.size = 60; style.size < 150 && !glyph_cache::is_crowded(); style.size += 0.25f)
        many.set_style(style), paint(many);
    ASSERT_TRUE(glyph_cache::is_crowded());
    // The label is painted just before the frame ends and the cache is emptied, so it must fetch
    // its glyphs anew for the last check.
    paint(shown);
    routines::advance_frame_end();
    EXPECT_FALSE(glyph_cache::is_crowded());
    EXPECT_TRUE(is_sharp(1.5f));
}
