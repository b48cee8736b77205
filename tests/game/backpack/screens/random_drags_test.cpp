/*
 * Plays the shop with random touches from a fixed seed and keeps accounts of it. The test loop
 * lets step() press, move or lift a finger, then audited_frame() takes read_books() before and
 * after a single frame and explains the difference between the two. Coins are recomputed from the
 * old prices and compared with the shop's. The counters at the end show whether purchases, sales
 * and merges took place at all. The check helpers use fatal assertions, which only leave the
 * function they stand in, so the test wraps the calls in ASSERT_NO_FATAL_FAILURE.
 */
#include <random>
#include <set>

#include "game/app/scenes/scene_index.h"
#include "game/backpack/model/shop/shop_equipment_enum.h"
#include "game/backpack/model/shop/util_price.h"
#include "game/ui/popups/popup_index.h"
#include "tests/game/backpack/screens/shop_screen_test.h"

namespace {

using ns_shop_equipment::shop_equipment_enum;
using ns_shop_equipment::util_price;

// Two fingers wander over the shop. After every frame, each change of coins, items and cells must be
// explained by a purchase, a sale, a merge or a refresh.
class random_drags : public shop_screen_test {
  protected:
    struct owned {
        int equipment_index, compose_lv, price_sell;
    };
    // Offers are keyed by equipment index, so two offers of the same equipment share one entry.
    // price_cells stays -1 while no cells are on offer.
    struct books {
        int coins, cells_and_tokens, refreshes, price_refresh, price_cells = -1;
        std::map<int, owned> items;
        std::map<int, int> offers;  // prices by equipment index
    };

    books read_books() const {
        // Cells and unspent tokens are added up, so turning a token into a cell leaves the sum as
        // it was and isn't taken for a purchase.
        books now{shop.get_coin(), grid().count_slot() + shop.get_inven_slot(),
                  shop.store()->shop_refresh_count(), util_price::calc_refresh_cost()->value_int()};
        for (const auto* each : items.make_info_list_all(-1))
            now.items[each->inventory_index()] = {each->equipment_index(), each->compose_lv(),
                                                  util_price::calc_sell_cost(*each)->value_int()};
        for (const auto& offer : shop.inven_shop_goods_list()->items()) {
            const bool is_item = offer->goods_type == ns_inventory::inven_shop_goods_data::type::EQUIPMENT;
            (is_item ? now.offers[offer->sub_index] : now.price_cells) = offer->cost_data()->value_int();
        }
        return now;
    }

    void audited_frame() {
        const books before = read_books();
        w.frame();
        const books after = read_books();

        int coins = before.coins - (after.refreshes - before.refreshes) * before.price_refresh;
        // A loss is not zero either and so fails the next assertion: the sum may only grow, and by
        // exactly one pack per frame.
        if (const int gained = after.cells_and_tokens - before.cells_and_tokens) {
            ASSERT_EQ(gained, shop_equipment_enum::SLOT_ADD_COUNT);
            coins -= before.price_cells;
        }
        // When two potions of level 0 merge, one rises to level 1 and puts {potion, 0} in here;
        // the other disappears and takes that entry out again. It is a multiset because one frame
        // may hold two equal merges.
        std::multiset<std::pair<int, int>> used_up;  // what the merges of this frame must have taken
        for (const auto& [index, now] : after.items) {
            if (!before.items.contains(index)) {
                ASSERT_TRUE(before.offers.contains(now.equipment_index));
                coins -= before.offers.at(now.equipment_index);
                ++purchases;
            } else if (const owned& was = before.items.at(index); was.compose_lv != now.compose_lv) {
                ASSERT_EQ(now.compose_lv, was.compose_lv + 1);
                used_up.insert({was.equipment_index, was.compose_lv});
                ++merges;
            }
        }
        for (const auto& [index, was] : before.items) {
            // The order matters: extract runs only for an item that is gone. Given a key, it
            // removes a single match, where erase would remove all equal ones.
            if (after.items.contains(index) || used_up.extract({was.equipment_index, was.compose_lv}))
                continue;
            coins += was.price_sell;
            ++sales;
        }
        // An entry left over would be a level gained without a second item being spent.
        ASSERT_TRUE(used_up.empty());
        ASSERT_EQ(after.coins, coins);
        check_grid();
    }

    void check_grid() {
        std::set<int> covered;
        for (const auto& [index, placed] : grid().items()) {
            ASSERT_TRUE(items.get_info(index));
            for (const row_col_data cell : placed.cells(scene_enum::index::GAME)) {
                ASSERT_TRUE(grid().is_slot_exist(cell.row, cell.col));
                // insert reports false for a cell that is already in the set, which means that two
                // items overlap.
                ASSERT_TRUE(covered.insert(grid().limits().calc_slot_index(cell.row, cell.col)).second);
            }
        }
    }

    void check_at_rest() {
        ASSERT_FALSE(hub.drag.is_drag_ing());
        ASSERT_EQ(
            w.count("rect_action") + w.count("area_buy") + w.count("grid/fits") + w.count("grid/blocked"), 0);
        ASSERT_EQ(w.count("packed/*"), grid().items().count());
        ASSERT_EQ(w.count("packed/*") + w.count("loose/*"), items.count());
    }

    int roll(int in_below) { return static_cast<int>(dice() % in_below); }
    // Paths may be repeated in the list to make them likelier. A path without a match gives a
    // point from 0 to 719 across and 0 to 1279 up; a match is missed by up to 30 either way.
    vec2 aim(std::initializer_list<std::string_view> in_paths) {
        const auto found = live_path::all(in_paths.begin()[roll(in_paths.size())]);
        const auto scatter = [&](int in_reach) { return static_cast<float>(roll(2 * in_reach) - in_reach); };
        if (found.empty()) return vec2{360 + scatter(360), 640 + scatter(640)};
        return live_path::on_screen(*found[roll(found.size())]) + vec2{scatter(30), scatter(30)};
    }
    void step(int in_finger) {
        const bool was_down = is_down[in_finger];
        // A finger that is down lifts in two of five steps, at the place of its last move.
        if (was_down && roll(5) < 2) {
            input::touch_up(in_finger, place[in_finger]);
            is_down[in_finger] = false;
        } else if (was_down) {
            place[in_finger] =
                aim({"open", "open", "packed/*", "loose/*", "area_sell", "area_rotate", "anywhere"});
            input::touch_move(in_finger, place[in_finger]);
        } else {
            place[in_finger] = aim({"loose/*", "loose/*", "packed/*", "packed/*", "goods", "btn_buy",
                                    "btn_refresh", "add", "btn_slot_apply", "anywhere"});
            input::touch_down(in_finger, place[in_finger]);
            is_down[in_finger] = true;
            ++presses;
        }
    }

    std::mt19937 dice{7};
    vec2 place[2];
    bool is_down[2] = {};
    int presses = 0, purchases = 0, sales = 0, merges = 0;
};

TEST_F(random_drags, never_lose_or_double_anything_and_never_leave_a_drag_open) {
    constexpr int PRESSES = 2500, ROUND_FRAMES = 40, ITEMS_MAX = 14;
    const auto SHOP = ns_popup::popup_enum::index::SHOP_EQUIPMENT;
    for (int round = 0; presses < PRESSES; ++round) {
        // Both set-ups run between audited frames, so the books never have to explain them.
        if (items.count() > ITEMS_MAX)
            set_up({"empty_backpack", "slot_tokens 0", "item rune_force placed", "item bow tier 3 placed"});
        if (round % 4 == 0)
            set_up({"offers potion potion sword_s", "coins 150", "item shield", "item shield"});
        if (!shop.is_show_shop()) open_shop();

        for (int frame = 0; frame < ROUND_FRAMES; ++frame) {
            step(0);
            if (roll(3) == 0) step(1);
            // The flags are cleared along with the touches, or the next step would move or lift a
            // finger that is no longer down.
            if (roll(300) == 0) input::cancel_touches(), is_down[0] = is_down[1] = false;
            ASSERT_NO_FATAL_FAILURE(audited_frame()) << "round " << round;
            for (const auto other : popups.index_list()) {
                if (other != SHOP) popups.hide(other, false);
            }
        }
        for (const int each : {0, 1}) {
            if (std::exchange(is_down[each], false)) input::touch_up(each, place[each]);
        }
        // What the lifted fingers dropped is still booked in these frames, before the check at
        // rest.
        for (int frame = 0; frame < 4; ++frame) ASSERT_NO_FATAL_FAILURE(audited_frame());
        if (shop.is_show_shop()) ASSERT_NO_FATAL_FAILURE(check_at_rest()) << "round " << round;
    }
    // The fingers did reach what they are meant to test.
    EXPECT_GT(std::min({purchases, sales, merges}), 0) << purchases << " " << sales << " " << merges;
}

}  // namespace
