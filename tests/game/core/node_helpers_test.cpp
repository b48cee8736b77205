/*
 * Tries the helpers that change pictures, labels and nodes, which report by their result whether
 * there was something to change. An empty reference gives false instead of failing, so callers
 * needn't check for one first.
 */
#include "game/core/node_helpers.h"

#include <gtest/gtest.h>

#include "engine/render/picture.h"
#include "engine/text/label.h"
#include "game/app/game_info_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "tests/world.h"

TEST(node_helpers, setters_accept_missing_parts) {
    world w;
    node* top =
        w.show_text(R"(<panel><picture name="face"/><text name="line" text="Hello" weight="bold"/></panel>)");
    ref<picture> face = top->child("face")->get<picture>(), no_face;
    ref<label> line = top->child("line")->get<label>();
    sprite drawn;

    EXPECT_TRUE(set_img(face, &drawn));
    EXPECT_FALSE(set_img(face, nullptr));
    // Setting no image has left the picture invisible; the next line shows it again.
    EXPECT_FALSE(is_visible(face, false));
    EXPECT_TRUE(set_visible_obj(face, true) && is_active(face));
    EXPECT_TRUE(set_alpha_ui(top, 0.5f, true));
    // The alpha was set on the parent and has reached the child.
    EXPECT_EQ(line->tint().a, 0.5f);
    EXPECT_TRUE(set_color(line, "#FF0000"));
    EXPECT_EQ(line->style().fill, (color{1, 0, 0}));
    EXPECT_TRUE(set_font_serif(line, true));
    // The serif font keeps the bold weight given in the markup.
    EXPECT_EQ(line->style().letters, font::find("serif/bold"));
    EXPECT_FALSE(set_visible_outline(line, false)) << "it has none";

    std::vector<ref<picture>> faces = {face, no_face};
    // Destroys the node itself, so face becomes empty too, although the list holds only a copy of
    // the reference.
    dispose_game_obj_list(faces);
    EXPECT_FALSE(face || set_img(face, &drawn) || set_visible_obj(no_face, true) || dispose(face));
}

TEST(node_helpers, texts_have_a_space_before_a_parenthesis_where_that_is_usual) {
    world w;
    lang_mgr::instance();  // labels depend on it
    ref<label> line = w.show_text(R"(<text text="Hello"/>)")->find_below<label>();
    // Only the parenthesis directly after Axe gains a space in English; the leading one and the
    // one already spaced stay as they are.
    for (auto [lang, text] : {std::pair(lang_enum::lang_type::ENG, "(1) Axe (3) (4)"),
                              std::pair(lang_enum::lang_type::KR, "(1) Axe(3) (4)")}) {
        game_info_mgr::instance().set_lang_type(lang);
        set_text(line, "(1) Axe(3) (4)");
        EXPECT_EQ(line->readable_text(), text);
    }
}
