/*
 * Runs the trade on a merchant cell. do_make() draws the offers and stores them on the cell,
 * do_select() checks the player's wish, and buy() carries it out, directly or after the player has
 * named a relic slot to give up. The cell under the party is looked up anew in each step instead
 * of being remembered, so a step that comes too late finds no open cell and does nothing. Prices
 * and abilities are derived from the stored ids whenever they are needed. Screens learn of new
 * offers and finished purchases through the events.
 */
#include "game/modes/maze_events/merchant/merchant_mgr.h"

#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/util_use.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/modes/maze_events/event_helpers.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/maze_events/shrines/shrine_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_maze_obj::merchant::merchant_mgr)

namespace ns_maze_obj::merchant {

namespace {

using adventure_item::adventure_item_mgr;
using ns_goods::goods_mgr;
using ns_stage::stage_info_mgr;

// Passes the goods to the player and tells whether that worked. A special item is used on the spot
// and takes no slot. A relic goes into a free slot when in_replaced_slot is negative, and
// otherwise takes the place of the relic in that slot.
bool hand_over(const merchant_mgr::cell& in_cell, merchant_enum::item_type in_type, int in_replaced_slot) {
    if (in_type == merchant_enum::item_type::SPECIAL_ITEM) {
        const auto ability = merchant_mgr::make_ability_special_item(in_cell.special_item_index);
        return ability && ns_ability::util_use_direct::do_use(*ability);
    }
    auto& run = stage_info_mgr::instance();
    const int id = merchant_mgr::get_relic_id(in_cell, in_type);
    return in_replaced_slot < 0 ? run.add_item_adventure_item(id)
                                : run.replace_item_adventure_item(in_replaced_slot, id);
}

}  // namespace

int merchant_mgr::get_relic_id(const cell& in_cell, item_type in_type) {
    if (in_type == item_type::ADVENTURE_ITEM) return in_cell.adventure_item_id;
    return in_type == item_type::ADVENTURE_ITEM_2 ? in_cell.adventure_item_id_2 : -1;
}

// An item type of NONE needs no check of its own: its relic id is -1, no valid row has a negative
// id, and so there is no price. An empty result means that the item cannot be bought.
std::optional<ns_reward::reward_data> merchant_mgr::calc_cost(const cell& in_cell, item_type in_type) {
    if (in_type == item_type::SPECIAL_ITEM) return calc_cost_special_item(in_cell.special_item_index);
    return adventure_item_mgr::instance().calc_buy_cost(get_relic_id(in_cell, in_type));
}

std::optional<ns_reward::reward_data> merchant_mgr::calc_cost_special_item(int in_special_index) {
    switch (in_special_index) {
        case merchant_enum::SPECIAL_ID_REVIVAL: return make_coins(merchant_enum::SPECIAL_ITEM_COST_REVIVAL);
        case merchant_enum::SPECIAL_ID_FOOD: return make_coins(merchant_enum::SPECIAL_ITEM_COST_FOOD);
        default: return std::nullopt;
    }
}

// Both the purchase and the card's text use this record, so what the card promises and what the
// purchase does come from the same values.
std::optional<ns_ability::ability_stat_data> merchant_mgr::make_ability_special_item(int in_special_index) {
    switch (in_special_index) {
        case merchant_enum::SPECIAL_ID_REVIVAL:
            return make_team_ability(ability_index::REVIVAL_SOLDIER_DIRECT,
                                     merchant_enum::SPECIAL_ITEM_REVIVAL_HP_RATIO);
        case merchant_enum::SPECIAL_ID_FOOD:
            return make_team_ability(ability_index::FOOD_ADD_DIRECT, merchant_enum::SPECIAL_ITEM_FOOD_ADD);
        default: return std::nullopt;
    }
}

const sprite* merchant_mgr::make_pic_special_item(int in_special_index) {
    switch (in_special_index) {
        case merchant_enum::SPECIAL_ID_REVIVAL:
            // The revival has no picture of its own here and borrows the one of the shrine that
            // revives.
            return shrine::shrine_mgr::instance().get_pic(shrine::shrine_enum::ID_REVIVAL);
        case merchant_enum::SPECIAL_ID_FOOD:
            return goods_mgr::instance().get_pic_goods_stage(ns_goods::goods_enum::goods_type_etc::FOOD);
        default: return nullptr;
    }
}

bool merchant_mgr::show_select() {
    return find_open_cell<cell>() &&
           ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::STAGE_OBJ_SELECT_MERCHANT);
}

bool merchant_mgr::do_make() {
    auto* stall = find_open_cell<cell>();
    if (!stall) return ns_notice::refuse();

    constexpr auto SOURCE = adventure_item_mgr::take_source::MERCHANT;
    const auto& relics = adventure_item_mgr::instance();
    const int first = relics.make_random_id(SOURCE);
    // The first relic is excluded from the second draw. If the first draw found nothing, the
    // second is not tried.
    const int second = first < 0 ? -1 : relics.make_random_id(SOURCE, {first});
    stall->adventure_item_id = first;
    // When no second relic can be offered, both places show the same one. This cannot lead to two
    // purchases, because the first one clears the cell. If nothing was drawn at all, both ids are
    // -1 and neither has a price.
    stall->adventure_item_id_2 = second < 0 ? first : second;
    // Decided once, when the offers are made. The choice is stored on the cell and does not follow
    // later changes in the team.
    stall->special_item_index = ns_team::util_team_my::instance().get_dead_unit()
                                    ? merchant_enum::SPECIAL_ID_REVIVAL
                                    : merchant_enum::SPECIAL_ID_FOOD;
    // Saved before the event is raised, so the offers shown are those that a reloaded run would
    // show again.
    stage_info_mgr::instance().save();
    event_make_succ.raise();
    return true;
}

bool merchant_mgr::do_select(item_type in_type) {
    const auto* stall = find_open_cell<cell>();
    const auto cost = stall ? calc_cost(*stall, in_type) : std::nullopt;
    if (!cost) return ns_notice::refuse();
    // These cases need no question: a special item uses no slot, and a relic still has a free one.
    // The -1 tells hand_over() to add instead of replace.
    if (in_type == item_type::SPECIAL_ITEM || !stage_info_mgr::instance().is_adventure_item_slot_full())
        return buy(in_type, -1);

    // Checked before the question, so the player is not asked to give up a relic for something too
    // expensive. buy() checks again, as the coins may have changed by the time of the answer.
    if (!goods_mgr::instance().has_goods(*cost, true)) return false;
    const bool did_ask =
        adventure_item_mgr::instance().show_replace_popup(get_relic_id(*stall, in_type), [=, this](int slot) {
            // A negative slot buys nothing and leaves the stall open. The callback keeps just the
            // item type and the manager, not the cell, and buy() looks the cell up again when the
            // answer comes.
            if (slot >= 0) buy(in_type, slot);
        });
    if (!did_ask) ns_notice::refuse();
    // False even when the popup opened, since nothing has been bought yet. A purchase after the
    // answer is reported by event_select_result alone.
    return false;
}

// The coins are taken last, so that a refused hand-over costs nothing.
bool merchant_mgr::buy(item_type in_type, int in_replaced_slot) {
    // Cell and price are determined afresh, because this may run long after do_select(). If the
    // merchant has been left in the meantime, no open cell is found and the purchase is refused.
    auto* stall = find_open_cell<cell>();
    const auto cost = stall ? calc_cost(*stall, in_type) : std::nullopt;
    if (!cost) return ns_notice::refuse();

    auto& goods = goods_mgr::instance();
    if (!goods.has_goods(*cost, true)) return false;
    if (!hand_over(*stall, in_type, in_replaced_slot)) return ns_notice::refuse();
    goods.sub_goods(*cost, "merchant_buy");
    // Clearing also saves the run, so it comes after the goods and the coins have changed hands.
    // The event goes last, when the purchase is complete.
    clear_cell(*stall);
    event_select_result.raise(in_type);
    return true;
}

// Leaving clears the cell without a purchase, so the offers cannot be visited again. The result is
// false if there was no open merchant cell, for instance because a purchase had already cleared
// it.
bool merchant_mgr::do_exit() {
    auto* stall = find_open_cell<cell>();
    if (stall) clear_cell(*stall);
    return stall != nullptr;
}

}  // namespace ns_maze_obj::merchant
