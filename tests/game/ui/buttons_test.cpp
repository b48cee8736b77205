/*
 * Checks what price, level-up and highlight buttons show and when they can be pressed. Each test
 * builds a world, and most fill the player's purse before the button under test is given its cost.
 * The level-up tests drive a small row type that really spends that gold, so taps, prices and
 * offered amounts follow from one another. Rows with a key share one global strip record, which
 * outlives a world and has to be reset by the test that uses it.
 */
#include <gtest/gtest.h>

#include "engine/host/live_path.h"
#include "engine/host/window.h"
#include "engine/render/renderer.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/text/label.h"
#include "game/battle/abilities/records/level_add_data.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_type.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/buttons/btn_container_abstract.h"
#include "game/ui/buttons/btn_highlight.h"
#include "game/ui/buttons/obj_cost.h"
#include "tests/world.h"

namespace buttons_cases {

using ns_goods::goods_enum;
using ns_reward::reward_data;
using ns_reward::reward_enum;
using goods = goods_enum::goods_type;

reward_data cost(goods in_type, BBNumber in_amount) {
    return {reward_enum::type::GOODS, static_cast<int>(in_type), in_amount};
}

// Sets the amounts rather than adding to them, so a test knows the exact purse whatever the world
// began with.
void fill_purse(BBNumber in_gold, int64_t in_rubies) {
    ns_user::user_info_mgr::instance().set_goods(goods::GOLD, in_gold, "test");
    ns_user::user_info_mgr::instance().set_goods(goods::RUBY, in_rubies, "test");
}

// The purse of 2500 gold and 100 rubies covers a price of 1500 gold but not one of 150 rubies. One
// button goes through all the cases, so set_info also has to undo what the case before left, such
// as the disabled state.
TEST(btn_buy, shows_the_cost_and_whether_it_is_affordable) {
    world w;
    fill_purse(2500, 100);
    auto* made = w.show_text(R"(<price name="it"/>)")->get<btn_buy>();
    struct {
        reward_data cost;
        bool shows_current;
        std::string_view text;
        bool is_interactable;
    } const CASES[] = {
        {cost(goods::GOLD, 1500), false, "1.5K", true},
        {cost(goods::GOLD, 1500), true, "2.5K/1.5K", true},
        {cost(goods::RUBY, 150), false, "150", false},
        {cost(goods::RUBY, 150), true, "100/150", false},
        {cost(goods::RUBY, 0), true, "", true},  // "Free", once the texts are there
        {cost(goods::AD, 3), false, "", true},
        {cost(goods::CASH, 4900), false, "4900", true},  // the store asks for it
    };
    for (auto& each : CASES) {
        EXPECT_TRUE(made->set_info(each.cost, each.shows_current));
        EXPECT_EQ(w.readable_text("it/price"), each.text);
        EXPECT_EQ(made->interactable(), each.is_interactable) << each.text;
    }
    // An empty reward and a negative amount are both refused with false, and the last valid price
    // stays on the button.
    EXPECT_FALSE(made->set_info(reward_data()));
    EXPECT_FALSE(made->set_info(goods::RUBY, -1));
    EXPECT_EQ(w.readable_text("it/price"), "4900") << "without a cost nothing changes";
}

// Relative luminance, from which accessibility guidelines compute contrast.
float luminance(color in_color) {
    // Only the power part of the sRGB curve is used. For a channel of 0 it gives about 0.0008
    // instead of 0, which hardly counts beside the FLARE of 0.05.
    auto linear = [](float in_channel) { return std::pow((in_channel + 0.055f) / 1.055f, 2.4f); };
    return 0.2126f * linear(in_color.r) + 0.7152f * linear(in_color.g) + 0.0722f * linear(in_color.b);
}

TEST(btn_buy, an_unaffordable_price_is_red_on_gray_with_an_outline_to_read_it_by) {
    // Contrast is the lighter luminance over the darker, each with 0.05 added: white on black
    // gives 1.05 / 0.05 = 21. Large text is asked to reach 3.
    constexpr float LARGE_TEXT_CONTRAST = 3, FLARE = 0.05f;
    // Pixels are read back further down, which takes a real, if headless, window. The loop uses
    // only EXPECT checks, so window::close is reached after a failed one too.
    ASSERT_TRUE(window::open({.size = {720, 1280}, .is_headless = true}));
    for (const char* button : {R"(<price width="300"/>)", R"(<buy width="300" title="Buy"/>)",
                               R"(<buy width="300" title="Buy" style="great"/>)"}) {
        world w;
        node& made = *w.show_text(button);
        // No purse is filled here: the test counts on a new world holding fewer than 150 rubies.
        made.get<btn_buy>()->set_info(cost(goods::RUBY, 150));
        w.frame();
        // Sampled 120 to the side, away from the button's own point, to hit its face and not the
        // text.
        const color face = renderer::pixel(live_path::on_screen(made) + vec2{120, 0});
        const color price = live_path::first("price")->get<label>()->style().fill;
        EXPECT_GT(price.r, 2 * price.g) << button;
        // Gray means that the strongest and weakest channel lie close together: 0.50, 0.55 and
        // 0.58 differ by 0.08 and pass.
        EXPECT_LT(std::max({face.r, face.g, face.b}) - std::min({face.r, face.g, face.b}), 0.1f) << button;
        const text_style& style = live_path::first("price")->get<label>()->style();
        EXPECT_GT(style.outline, 0.2f) << button;
        // The price is measured against its outline and not against the face, since the outline is
        // what sets the letters off.
        EXPECT_GT((luminance(price) + FLARE) / (luminance(style.outline_color) + FLARE), LARGE_TEXT_CONTRAST)
            << button;
        for (auto* text : made.all_below<label>()) EXPECT_EQ(text->look(), material::NORMAL) << button;
    }
    window::close();
}

TEST(obj_cost, is_red_when_unaffordable) {
    world w;
    auto* made = w.show_text(R"(<cost name="it"/>)")->get<obj_cost>();
    // Anything but the normal ink colour counts as red here; the hue itself is not looked at.
    auto is_red = [&] {
        return made->body().find_below<label>()->style().fill != color::from_bytes(0x2a1d35);
    };
    made->set_info(5, 3);
    EXPECT_TRUE(w.readable_text("it/price") == "5" && is_red());
    made->set_info(5, 3, true);
    EXPECT_TRUE(w.readable_text("it/price") == "3/5" && !is_red()) << "only the 3";
    // Owning exactly the cost is enough.
    made->set_info(5, 5);
    EXPECT_FALSE(is_red());
}

// ---- level-ups: a level costs a gold piece

levelup_container_data shared_strip;

// A row whose levels cost one gold each, so the gold left after a tap is also the number of levels
// still on offer. It pays from the real purse, and its key stands for the record that a list would
// show in it.
struct levelup : btn_container_abstract {
    void bind(binder& b) override {
        btn_container_abstract::bind(b);
        b.value("key", key);
    }
    reward_data calc_levelup_cost(int, int in_lv_add) const override {
        return key == 9 ? reward_data() : cost(goods::GOLD, in_lv_add);  // 9 is at its top level
    }
    // The costs of 10, 100 and as many levels as the gold allows, the last one followed by that
    // number. With 50 gold left the largest offer is 50.
    level_add_data calc_levelup_add_data() const override {
        int most = static_cast<int>(ns_user::user_info_mgr::instance().gold());
        return {cost(goods::GOLD, 10), cost(goods::GOLD, 100), cost(goods::GOLD, most), most};
    }
    bool do_levelup_internal(int in_lv_add, bool) override {
        // Payment comes first: if it fails, the level stays as it was and false is returned.
        // Afterwards set_btn_levelup has to run with the new level to bring the buttons up to
        // date.
        if (!ns_user::user_info_mgr::instance().sub_goods(goods::GOLD, BBNumber(in_lv_add), "test"))
            return false;
        lv += in_lv_add;
        return set_btn_levelup(lv);
    }
    // A row without a key keeps the record of its base class, while rows with one share
    // shared_strip and so compete for the single strip.
    levelup_container_data& container_data() override {
        return key < 0 ? btn_container_abstract::container_data() : shared_strip;
    }
    int index() const override { return std::max(key, 0); }

    int key = -1, lv = 1;
};
REGISTER_COMPONENT(buttons_cases::levelup);

TEST(btn_container, a_level_up_shows_the_bulk_buttons_for_a_while) {
    // The first tap itself costs 1 gold, so the offers follow from what remains: 8 leaves 7, too
    // few for +10, and 151 leaves 150, enough for all three. With 1 gold nothing is left to offer.
    struct {
        int gold;
        std::string_view offers;
    } const CASES[] = {{8, "+7"}, {51, "+10 +50"}, {151, "+10 +100 +150"}, {1, ""}};
    for (auto& [gold, offers] : CASES) {
        world w;
        fill_purse(gold, 0);
        w.show_text(R"(<levelup component="buttons_cases::levelup"/>)")->get<levelup>()->set_btn_levelup(1);
        EXPECT_EQ(w.count("strip"), 0);
        w.tap("btn_levelup");
        std::string seen;
        for (std::string_view each : {"btn_levelup_10", "btn_levelup_100", "btn_levelup_max/title"}) {
            if (w.count(each) > 0) seen += (seen.empty() ? "" : " ") + w.readable_text(each);
        }
        EXPECT_EQ(seen, offers);
    }

    world w;
    fill_purse(200, 0);
    auto* made = w.show_text(R"(<levelup component="buttons_cases::levelup" at="200 0"/>)")->get<levelup>();
    made->set_btn_levelup(1);
    w.tap("btn_levelup");
    w.seconds(2);
    w.tap("btn_levelup_10");
    // By now 4.8 seconds have passed since the first tap but only 2.8 since the second. With the
    // 0.3 below it is 3.1, so the strip has to vanish between 2.8 and 3.1 seconds after the last
    // level-up.
    w.seconds(2.8f);
    EXPECT_EQ(w.count("strip"), 1) << "each level-up restarts the timer";
    w.seconds(0.3f);
    EXPECT_EQ(w.count("strip"), 0);
    // 1 at the start, 1 from the first tap and 10 from the bulk button.
    EXPECT_EQ(made->lv, 12);
}

TEST(btn_container, only_the_last_used_row_shows_bulk_buttons) {
    world w;
    // The record is global, so without this a strip left by an earlier test could still count as
    // open.
    shared_strip = {};
    fill_purse(200, 0);
    w.show_text(R"(
        <column anchor="center" spacing="20">
            <levelup name="a" component="buttons_cases::levelup" key="3"/><levelup name="b" component="buttons_cases::levelup" key="5"/>
        </column>)");
    auto* a = live_path::first("a")->get<levelup>();
    auto* b = live_path::first("b")->get<levelup>();
    a->set_btn_levelup(1);
    b->set_btn_levelup(1);
    w.frame();
    w.tap("a/btn_levelup");
    EXPECT_EQ(w.count("a/strip"), 1);
    w.tap("b/btn_levelup");
    // Setting the unchanged level makes a look at the shared record again, which by now belongs to
    // b.
    a->set_btn_levelup(a->lv);
    EXPECT_EQ(w.count("a/strip"), 0);
    EXPECT_EQ(w.count("b/strip"), 1);
    b->key = 7;  // the list recycles the row for another record, and back
    b->set_btn_levelup(1);
    EXPECT_EQ(w.count("b/strip"), 0);
    b->key = 5;
    b->set_btn_levelup(1);
    // Showing key 7 in between must not have cleared the record, or the strip could not come back
    // for key 5.
    EXPECT_EQ(shared_strip.levelup_multi_index, 5);
    EXPECT_EQ(w.count("b/strip"), 1);
    b->key = 9;
    b->set_btn_levelup(1);
    EXPECT_EQ(w.count("b/strip"), 0);
}

TEST(btn_highlight, resumes_when_shown_again_and_restores_the_button) {
    world w;
    auto* made = w.show_text(R"(<button component="btn_highlight" text="Take"/>)")->get<btn_highlight>();
    // Enabled while hidden: set_enable reports whether the setting changed, not whether the effect
    // can be seen.
    made->body().set_active(false);
    EXPECT_TRUE(made->set_enable(true));
    EXPECT_FALSE(made->set_enable(true));
    auto* face = made->body().get<drawable>();
    for (bool is_shown : {true, false, true}) {
        made->body().set_active(is_shown);
        // The moment is chosen to fall within the pulse, where the scale is clearly above 1.
        // Another pulse length may need another time here.
        w.seconds(0.35f);
        EXPECT_EQ(made->body().scale().x > 1.01f, is_shown);
        EXPECT_EQ(face->look() != material::NORMAL, is_shown);
    }
    made->set_enable(false);
    w.seconds(0.5f);
    // Compared exactly: the scale has to be put back to 1, not merely left near it.
    EXPECT_EQ(made->body().scale().x, 1);
    EXPECT_EQ(face->look(), material::NORMAL);
}

}  // namespace buttons_cases
