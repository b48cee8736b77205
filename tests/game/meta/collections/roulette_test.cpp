/*
 * Checks that the roulette grants the right prize once and shows the same one under its pointer. A
 * spin decides and grants the prize before the wheel turns, so the tests look at the player's
 * goods both before and after the animation. The helpers read the slots from their places on the
 * screen, apart from what the roulette reports. Quest Q12 unlocks the wheel, and the tests that
 * spin need it first.
 */
#include <gtest/gtest.h>

#include "engine/base/rng.h"
#include "engine/host/live_path.h"
#include "engine/scene/node.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/meta/collections/roulette/roulette_info_mgr.h"
#include "game/meta/collections/roulette/roulette_mgr.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/given/given.h"
#include "tests/support/logged_in_player.h"

namespace {

using namespace ns_roulette;
using ns_popup::popup_mgr;
constexpr auto WHEEL = roulette_enum::type::TYPE_1;
constexpr auto FREE_SPIN = roulette_enum::cost_type::FREE, AD_SPIN = roulette_enum::cost_type::AD;

// Returns what the player owns of the slot's goods, not what the slot pays. Rounding lets the
// tests compare whole numbers exactly.
double amount_of_prize(int in_slot) {
    const auto prize = roulette_mgr::instance().get_data_using_type(WHEEL, in_slot)->reward_data();
    return std::round(
        static_cast<double>(ns_goods::goods_mgr::instance().get_value_infinity(prize.type(), prize.index())));
}

// The amount on the slot that is nearest to the pointer.
std::string text_at_pointer() {
    const vec2 pointer = live_path::on_screen(*live_path::first("roulette/pointer"));
    const auto slots = live_path::all("roulette/slot");
    // Squared distances give the same nearest slot as real ones, so no root is needed.
    const node* nearest = *std::ranges::min_element(slots, {}, [&](const node* in_slot) {
        const vec2 way = live_path::on_screen(*in_slot) - pointer;
        return way.x * way.x + way.y * way.y;
    });
    // The wheel has to stop with the middle of a slot at the pointer, not just somewhere on it.
    EXPECT_NEAR(live_path::on_screen(*nearest).x, pointer.x, 1);
    return live_path::readable_text(*nearest);
}

TEST(roulette, the_wheel_stops_on_the_prize_that_is_granted) {
    logged_in_player player({"quest Q12"});
    auto& roulette = roulette_mgr::instance();
    ASSERT_TRUE(roulette.show_roulette(roulette_enum::type::TYPE_2));
    ASSERT_TRUE(player.wait_for("btn_spin"));
    for (int slot : {3, 0, 5, 1, 4, 2}) {
        SCOPED_TRACE(slot);
        const auto prize = roulette.get_data_using_type(WHEEL, slot)->reward_data();
        const double before = amount_of_prize(slot);
        // Aims at the middle of the slot's sixth of the range. Slot 3 gives 3.5 / 6 = 0.583,
        // between 0.5 and 0.667.
        rng::script([slot] { return (slot + 0.5) / 6; });
        ASSERT_TRUE(roulette.do_spin(WHEEL, AD_SPIN));
        const bool did_spin = player.wait_until([&] { return roulette.is_spin_ing(); });
        // The script is removed before the ASSERT, which would otherwise leave the test with the
        // script still set.
        rng::script({});
        ASSERT_TRUE(did_spin);
        EXPECT_EQ(amount_of_prize(slot), before + prize.value_int()) << "granted before the wheel turns";
        EXPECT_FALSE(roulette.do_spin(WHEEL, AD_SPIN));

        ASSERT_TRUE(player.wait_until([&] { return player.w.count("close_msg") > 0; }));
        EXPECT_EQ(text_at_pointer(), prize.str_value());
        // The amount is the same as before the wheel turned, so the end of the spin doesn't grant
        // the prize a second time.
        EXPECT_EQ(amount_of_prize(slot), before + prize.value_int());
        // Closes the prize popup, or the next round would find its "close_msg" at once and measure
        // a wheel that is still turning.
        popup_mgr::instance().hide(popup_mgr::instance().last_showing_index(), false);
    }
}

TEST(roulette, only_a_granted_prize_uses_up_the_free_spin) {
    logged_in_player player;
    auto& roulette = roulette_mgr::instance();
    auto& record = roulette_info_mgr::instance();
    EXPECT_FALSE(roulette.do_spin(WHEEL, FREE_SPIN)) << "locked";
    ASSERT_TRUE(given("quest Q12"));
    EXPECT_FALSE(roulette.do_spin(roulette_enum::type::TYPE_2, AD_SPIN));
    EXPECT_EQ(roulette.get_item_count(roulette_enum::type::TYPE_2), 6);

    // No store takes a talent that doesn't exist.
    ASSERT_TRUE(local_data_type_1::instance().load_data(R"({"infos":[{"i":0,"r_t":6,"r_i":999,"r_v":1}]})"));
    // The spin itself is accepted, and the grant fails afterwards. The free spin must then stay
    // unused and the wheel must be ready again.
    ASSERT_TRUE(roulette.do_spin(WHEEL, FREE_SPIN));
    player.w.seconds(1);
    EXPECT_FALSE(record.did_free_use(WHEEL) || roulette.is_spin_ing());

    ASSERT_TRUE(local_data_type_1::instance().load_data());
    ASSERT_TRUE(roulette.do_spin(WHEEL, FREE_SPIN));
    player.w.seconds(1);
    // One spin is on record although two were started, so the failed one wasn't counted.
    EXPECT_EQ(record.save_to_str(), R"({"free_use_list":[0],"record_spin_count":1})");
    // Ends the running spin, so that the refusal below can come only from the used free spin.
    roulette.reset_spin_ing();
    EXPECT_FALSE(roulette.do_spin(WHEEL, FREE_SPIN));
}

TEST(roulette, the_second_wheel_shows_its_prizes_but_cannot_be_spun_yet) {
    logged_in_player player({"quest Q12"});
    auto& roulette = roulette_mgr::instance();
    ASSERT_TRUE(roulette.show_roulette(roulette_enum::type::TYPE_2));
    ASSERT_TRUE(player.wait_for("btn_spin"));
    EXPECT_EQ(player.w.count("tab_list"), 0);
    node* wheel = live_path::first("roulette/wheel1");
    // The tabs are hidden from the player, so the test switches them on by hand to reach the
    // second wheel.
    wheel->parent()->child("tab_list")->set_active(true);
    player.w.frames(2);
    player.w.tap("tab2");
    // A wheel that hasn't been spun rests with its slot 0 at the pointer.
    EXPECT_EQ(text_at_pointer(),
              roulette.get_data_using_type(roulette_enum::type::TYPE_2, 0)->reward_data().str_value());
    player.w.tap("btn_spin");
    player.w.seconds(1);
    EXPECT_FALSE(roulette.is_spin_ing());
}

}  // namespace
