/*
 * Works through a fixed wish list, one move per call. Each call looks at the screen afresh and
 * answers an open popup, opens the shop, changes the tab, scrolls or buys. The place in the list
 * is kept between calls and only moves forward, so the walk ends with an empty move.
 */
#include "tests/bot/life/shopping.h"

#include "engine/base/format_text.h"
#include "engine/host/live_path.h"
#include "engine/render/renderer.h"
#include "game/ui/buttons/btn_buy.h"
#include "tests/bot/common_moves.h"

namespace bot {

namespace {

// The mileage is saved for soldiers of one's choice, and awakening stones are needed last of all.
struct wish_list {
    std::string_view shop;
    std::vector<int> rows;
};
const wish_list WISHES[] = {
    {"MileageShop", {402}},
    {"MileagePickupShop", {901}},
    {"AllySoulShop", {103, 104}},
    {"PvpShop", {203, 206, 205, 204, 209, 210, 211, 212, 208, 207, 201, 202}},
    {"VellShop", {301, 304, 302, 305, 303, 306, 309, 310, 311, 312, 313, 308, 307}},
};
constexpr int SCROLLS_MAX = 3;

bool is_affordable(const std::string& in_row) {
    const node* button = live_path::first(in_row + "/btn_buy");
    return button && button->get<btn_buy>()->interactable() && !player::sees(in_row + "/obj_soldout");
}

}  // namespace

move shopping::operator()(player& inout_player) {
    if (!player::sees("shop_all"))
        return shop_ < std::size(WISHES) ? tap_move(inout_player, {"btnShopAll"}) : move{};
    if (move buy = buy_move(inout_player)) return buy;
    // No popup is open here, so the next purchase has to choose its amount anew.
    has_chosen_amount_ = false;
    for (; shop_ < std::size(WISHES); ++shop_, row_ = 0) {
        const auto& [shop, rows] = WISHES[shop_];
        const std::string tab = format_text("tab{}", shop);
        if (player::sees(tab + "/lock")) continue;
        if (!player::sees(shop)) return tap_move(inout_player, {tab});
        for (; row_ < rows.size(); ++row_, scrolls_ = 0) {
            const std::string row = format_text("row_{}", rows[row_]);
            if (!is_affordable(row)) continue;
            if (!player::can_tap(row + "/btn_buy")) return scroll_move(inout_player);
            // The row's name is copied into the move, which is played after this call has
            // returned. The place moves on even if the tap misses, so a row is not tried twice.
            return {row, [this, &inout_player, row] { inout_player.tap(row + "/btn_buy"), ++row_; }};
        }
    }
    return {};
}

// The amount, and then the confirmation.
move shopping::buy_move(player& inout_player) {
    if (move confirm = tap_move(inout_player, {"yes"})) return confirm;
    if (!player::sees("shop_select_buy")) return {};
    if (has_chosen_amount_ || !player::can_tap("btn_max"))
        return tap_move(inout_player, {"shop_select_buy/btn_buy"});
    // The choice counts only if the tap found the button; otherwise the next call tries again.
    return {"btn_max", [this, &inout_player] { has_chosen_amount_ = inout_player.tap("btn_max"); }};
}

move shopping::scroll_move(player& inout_player) {
    return {"scroll", [this, &inout_player] {
                const vec2 screen = renderer::screen();
                inout_player.finger().drag({screen.x / 2, screen.y * 0.4f}, {screen.x / 2, screen.y * 0.65f});
                // Counting from 0, the fourth drag gives the row up, so a row that stays out of
                // reach cannot hold up the walk.
                if (++scrolls_ > SCROLLS_MAX) ++row_, scrolls_ = 0;
            }};
}

}  // namespace bot
