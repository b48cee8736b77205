/*
 * Chooses the merge to point a new player to, and the next step of the first floor's tutorial. The
 * functions without an item list take a snapshot from the managers and pass it to the overloads
 * that work on their arguments alone. A target stores the destination's index, kind and merge
 * level, so a caller can keep it and later ask is_target_alive whether it still holds.
 */
#include "game/backpack/model/guides/util_compose_guide.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/grid/equipment_preset_mgr.h"
#include "game/backpack/model/items/equipment_info_mgr.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/modes/stage/stage_mgr.h"

namespace ns_inventory::arrange_shop {

namespace {

using guide_item = util_compose_guide::item;
using guide_target = util_compose_guide::target;

constexpr int GUIDE_PRESET = ns_equipment_preset::equipment_preset_enum::PRESET_STAGE;

bool is_guided_scene() { return ns_scene::scene_mgr::instance().is_current_scene_game(); }

// The destination has to lie in the grid and have a merge level left to gain; runes are left out
// altogether.
bool can_receive_merge(const guide_item& in_item) {
    return in_item.is_placed && !in_item.is_rune && !in_item.is_compose_lv_max;
}

// Only the destination must be placed; the partner may still be waiting outside the grid. If item
// 3 is unplaced and item 5 placed, both of one kind and level, item 3 is passed over and 5 becomes
// the destination. The first fitting item in list order wins.
std::optional<guide_target> find_target_pair(util_compose_guide::item_list in_items) {
    for (const guide_item& dest : in_items) {
        const auto is_partner = [&](const guide_item& other) {
            return other.inventory_index != dest.inventory_index &&
                   other.equipment_index == dest.equipment_index && other.compose_lv == dest.compose_lv;
        };
        if (can_receive_merge(dest) && std::ranges::any_of(in_items, is_partner))
            return guide_target{dest.equipment_index, dest.inventory_index, dest.compose_lv, true};
    }
    return std::nullopt;
}

// Among the offered kinds, or among all when none are given.
std::optional<guide_target> find_target_cheapest(util_compose_guide::item_list in_items,
                                                 std::span<const int> in_offered) {
    const guide_item* cheapest = nullptr;
    for (const guide_item& each : in_items) {
        // Price -1 marks a kind that is disabled or has no table row, so the player isn't sent to
        // buy it. Price 0 passes.
        if (!can_receive_merge(each) || each.price_buy < 0) continue;
        if (!in_offered.empty() && std::ranges::count(in_offered, each.equipment_index) == 0) continue;
        // The strict comparison keeps the earlier item on a tie: prices 5, 3, 3 pick the second
        // item.
        if (!cheapest || each.price_buy < cheapest->price_buy) cheapest = &each;
    }
    if (!cheapest) return std::nullopt;
    return guide_target{cheapest->equipment_index, cheapest->inventory_index, cheapest->compose_lv, false};
}

}  // namespace

// Copies plain values out of the managers, so that the search doesn't depend on their objects.
std::vector<guide_item> util_compose_guide::make_item_list(int in_preset) {
    std::vector<item> items;
    for (const auto* owned : ns_equipment::equipment_info_mgr_my::instance().make_info_list_all(in_preset)) {
        const ns_equipment::equipment_data* row = owned->equipment_data();
        items.push_back({.inventory_index = owned->inventory_index(),
                         .equipment_index = owned->equipment_index(),
                         .compose_lv = owned->compose_lv(),
                         .is_rune = owned->is_rune(),
                         .is_compose_lv_max = owned->is_compose_lv_max(),
                         .is_placed = ns_equipment_equip::equipment_equip_info_mgr_my::instance().is_equipped(
                             in_preset, owned->inventory_index()),
                         .price_buy = row && row->is_enable ? row->price_buy : -1});
    }
    return items;
}

std::vector<int> util_compose_guide::make_shop_index_list() {
    std::vector<int> indices;
    const auto* offers = ns_shop_equipment::shop_equipment_mgr::instance().inven_shop_goods_list();
    if (!offers) return indices;
    for (const offer_ptr& offer : offers->items()) {
        // Slot offers are skipped, and a kind offered twice is listed once.
        if (offer->goods_type == inventory_enum::inven_shop_goods_type::EQUIPMENT && offer->sub_index >= 0 &&
            std::ranges::count(indices, offer->sub_index) == 0)
            indices.push_back(offer->sub_index);
    }
    return indices;
}

std::optional<guide_target> util_compose_guide::find_target(item_list in_items,
                                                            std::span<const int> in_offered) {
    // One merged item is enough to end the guide, whether it is placed or not. The searches below
    // therefore see merge level 0 items alone.
    const bool has_composed =
        std::ranges::any_of(in_items, [](const item& each) { return each.compose_lv > 0; });
    if (has_composed) return std::nullopt;
    // An owned pair goes first because it costs nothing more. Next comes the cheapest placed item
    // whose kind the shop offers now, and last the cheapest placed item of any kind, whose partner
    // has to turn up in a later offer.
    if (const auto pair = find_target_pair(in_items)) return pair;
    if (const auto offered = find_target_cheapest(in_items, in_offered)) return offered;
    return find_target_cheapest(in_items, {});
}

// The level must be unchanged: a target noted at level 0 is dead once its item reaches level 1.
// The partner isn't looked at, so a ready pair stays alive here even after its second item is
// gone.
bool util_compose_guide::is_target_alive(item_list in_items, const target& in_target) {
    return std::ranges::any_of(in_items, [&](const item& each) {
        return can_receive_merge(each) && each.inventory_index == in_target.inventory_index_dest &&
               each.equipment_index == in_target.equipment_index && each.compose_lv == in_target.compose_lv;
    });
}

std::optional<guide_target> util_compose_guide::find_target_current() {
    return is_guided_scene() ? find_target(make_item_list(GUIDE_PRESET), make_shop_index_list())
                             : std::nullopt;
}

bool util_compose_guide::is_target_alive(const target& in_target) {
    return is_guided_scene() && is_target_alive(make_item_list(GUIDE_PRESET), in_target);
}

int util_compose_guide::find_compose_material_index() {
    // Without a target the default one supplies the -1.
    return find_target_current().value_or(target{}).equipment_index;
}

util_quest_guide::guide_step util_quest_guide::find_step_current() {
    const auto& items = ns_equipment::equipment_mgr::instance();
    // The stage is asked about its tutorial only in the guided scene. The other two values are
    // gathered regardless and ignored when the first is false.
    return find_step(is_guided_scene() && ns_stage::stage_mgr::instance().is_stage_1_tuto_ing_1f_current(),
                     items.calc_count_all(team_type::MY_TEAM), items.is_exist_inven(GUIDE_PRESET));
}

util_quest_guide::guide_step util_quest_guide::find_step(bool in_is_first_floor_tutorial, int in_item_count,
                                                         bool in_has_waiting_item) {
    if (!in_is_first_floor_tutorial) return guide_step::NONE;
    // Buying goes before placing. One item, even an unplaced one, gives BUY; two with one of them
    // waiting give EQUIP; two placed ones give NONE.
    if (in_item_count < ITEM_COUNT_TO_BUY) return guide_step::BUY;
    return in_has_waiting_item ? guide_step::EQUIP : guide_step::NONE;
}

}  // namespace ns_inventory::arrange_shop
