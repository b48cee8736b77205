/*
 * Looks up item rows, lists a team's items by where they lie, and merges, sells or discards the
 * player's items. A list starts from the team's item store and is then narrowed by what the grids
 * say is placed. Merging and selling first test whether the action is allowed, and only then
 * change the store and tell listeners. Item pointers come straight from the store and end with a
 * removal, so what is needed from an item is read or copied before that.
 */
#include "game/backpack/model/equipment_mgr.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/grid/equipment_equip_mgr.h"
#include "game/backpack/model/grid/equipment_preset_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/model/items/equipment_info_mgr.h"
#include "game/backpack/model/items/equipment_tables.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/liveops/achievement/achievement_info_mgr.h"
#include "game/meta/collections/backpack_cards/backpack_card_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/tutorial/tutorial_mgr.h"
#include "game/ui/notices/refuse.h"

CREATE_MANAGER(ns_equipment::equipment_mgr)

namespace ns_equipment {

namespace {

using ns_equipment_equip::equipment_equip_info_mgr;
using ns_equipment_equip::equipment_equip_info_mgr_my;
using ns_equipment_equip::equipment_equip_mgr;

// Any negative number stands for the proper preset, not just -1.
int preset_or_proper(int in_preset) {
    return in_preset < 0 ? ns_equipment_preset::equipment_preset_mgr::instance().preset_proper() : in_preset;
}

// Merges made while another scene is current count neither for the achievement nor for the record.
void count_merge_in_stage_run() {
    if (!ns_scene::scene_mgr::instance().is_current_scene_game()) return;
    ns_achievement::achievement_info_mgr::instance().add_value(
        ns_achievement::achievement_enum::condition::BACKPACK_MERGE_COUNT, 1);
    ns_record::record_info_mgr::instance().add_compose_count();
}

}  // namespace

const equipment_data* equipment_mgr::get_data(int in_equipment_index) const {
    return local_data::instance().get_data_using_list_index(in_equipment_index);
}

const equipment_data* equipment_mgr::get_data(type in_type, int in_generation, int in_tier) const {
    return local_data::instance().get_data(in_type, in_generation, in_tier);
}

// With several rows for one rune, the first in the list wins; with none the result is null.
const equipment_data* equipment_mgr::get_data_rune(equipment_enum::rune_type in_rune) const {
    const local_data::row_list rows = local_data::instance().get_data_list_using_rune(in_rune);
    return rows.empty() ? nullptr : rows.front();
}

const equipment_type_data* equipment_mgr::get_type_data(type in_type) const {
    return local_data_type::instance().get_data_using_type(in_type);
}

equipment_enum::type equipment_mgr::get_type(int in_equipment_index) const {
    const equipment_data* row = get_data(in_equipment_index);
    return row ? row->type : type::NONE;
}

equipment_enum::main_type equipment_mgr::get_main_type(type in_type) const {
    const equipment_type_data* row = get_type_data(in_type);
    return row ? row->main_type : main_type::NONE;
}

// Index 0 of the backpack cards decides: until it is graduated new items are of generation 0,
// afterwards of generation 1, which is GENERATION_MAX.
int equipment_mgr::generation_current() const {
    return ns_backpack_card::backpack_card_mgr::instance().is_graduated(0) ? 1 : 0;
}

// A team or preset without a grid gives an empty list. Otherwise the store's items for that grid
// are filtered by validity, main type and whether they are placed in this one grid.
equipment_mgr::item_list equipment_mgr::make_equipment_list(bool in_is_equip, main_type in_main_type,
                                                            team_type in_team, int in_preset) const {
    const auto* grid = equipment_equip_info_mgr::get_item(in_team, preset_or_proper(in_preset));
    if (!grid) return {};
    // Uses the grid's own preset, because in_preset may still be -1 here.
    item_list items = equipment_info_mgr::get_info_mgr(in_team)->make_info_list_all(grid->preset());
    // The predicate picks what to drop. With in_is_equip false, a placed item gives true != false
    // and goes, while an unplaced one stays.
    std::erase_if(items, [&](const equipment_info* item) {
        const bool is_wanted_type = in_main_type == main_type::NONE || item->main_type() == in_main_type;
        return !item->is_valid() || !is_wanted_type ||
               grid->is_equipped(item->inventory_index()) != in_is_equip;
    });
    return items;
}

equipment_mgr::item_list equipment_mgr::make_equipment_list(bool in_is_equip, int in_preset) const {
    return make_equipment_list(in_is_equip, main_type::NONE, team_type::MY_TEAM, in_preset);
}

// Keeps both the unplaced items and those placed in this preset. Unlike make_equipment_list, it
// doesn't test is_valid.
equipment_mgr::item_list equipment_mgr::make_equipment_list_all(team_type in_team, int in_preset) const {
    const int preset = preset_or_proper(in_preset);
    const equipment_equip_info_mgr* grids = equipment_equip_info_mgr::get_info_mgr(in_team);
    if (!grids || !grids->get_item(preset)) return {};
    item_list items = equipment_info_mgr::get_info_mgr(in_team)->make_info_list_all(preset);
    // A negative placed_in means the item lies in no grid. For preset 2, items with -1 or 2 stay
    // and one with 0 goes.
    std::erase_if(items, [&](const equipment_info* item) {
        const int placed_in = grids->get_equipped_preset(item->inventory_index());
        return placed_in >= 0 && placed_in != preset;
    });
    return items;
}

// Builds the whole list to measure it, so a caller that needs the items too should take the list
// and its size.
int equipment_mgr::calc_count_all(team_type in_team, int in_preset) const {
    return static_cast<int>(make_equipment_list_all(in_team, in_preset).size());
}

bool equipment_mgr::is_exist_inven(int in_preset) const {
    return !make_equipment_list(false, in_preset).empty();
}

// The four accepted criteria all sort by tier, highest first; any other leaves the list as it is.
// The sort isn't stable, so items of equal tier may change places.
void equipment_mgr::sort_equipment(item_list& inout_list, ns_sort::sort_enum::type in_sort) {
    using sort = ns_sort::sort_enum::type;
    if (in_sort != sort::LV && in_sort != sort::GRADE && in_sort != sort::STAT_ATK &&
        in_sort != sort::STAT_HP)
        return;
    std::ranges::sort(inout_list, std::greater(), &equipment_info::tier);
}

const equipment_info* equipment_mgr::make_equipment(int in_equipment_index, int in_preset,
                                                    int in_compose_lv) {
    // Here -1 is refused and not replaced by the proper preset: a new item needs a definite one.
    if (in_preset < 0 || in_compose_lv < 0 || in_compose_lv > equipment_enum::COMPOSE_LV_MAX) return nullptr;
    return equipment_info_mgr_my::instance().add_item(
        {in_equipment_index, team_type::MY_TEAM, in_preset, in_compose_lv});
}

// Needs two different items of the same row and merge level. As the levels are equal, testing the
// source for the maximum covers the target too. Runes never merge.
bool equipment_mgr::is_compose_enable(const equipment_info* in_source, const equipment_info* in_target) {
    if (!in_source || !in_target || in_source->inventory_index() == in_target->inventory_index())
        return false;
    return in_source->equipment_index() == in_target->equipment_index() &&
           in_source->compose_lv() == in_target->compose_lv() && !in_source->is_compose_lv_max() &&
           !in_source->is_rune() && in_source->is_valid();
}

// The target stays where it is and the source disappears: two items of level 0 become one of level
// 1. A refused pair, including one with an unknown index, changes nothing.
bool equipment_mgr::do_compose(int in_source_inventory_index, int in_target_inventory_index) {
    auto& store = equipment_info_mgr_my::instance();
    const equipment_info* source = store.get_info(in_source_inventory_index);
    equipment_info* target = store.get_info(in_target_inventory_index);
    if (!is_compose_enable(source, target)) return false;

    target->set_compose_lv(target->compose_lv() + 1);
    // Comes before the removal from the store, because source->preset() reads an item that the
    // removal ends.
    equipment_equip_mgr::instance().take_out(source->preset(), in_source_inventory_index);
    store.remove(in_source_inventory_index);
    count_merge_in_stage_run();
    // Saves after the target is raised and the source is gone, so that both halves of the merge
    // are in place by then.
    ns_save_data::save_data_mgr::instance().save_auto();
    ns_sound::sound_helper::instance().play_effect_equipment_merge();

    auto& hub = ns_inventory::inventory_mgr::instance();
    // Raised last, so listeners find the merged state. The source's index no longer leads to an
    // item and serves only as a key.
    hub.event_compose_succ.raise(in_source_inventory_index, in_target_inventory_index);
    hub.event_entry_pos_refresh.raise();
    hub.event_info_refresh.raise();
    return true;
}

bool equipment_mgr::do_sell(scene_enum::index in_scene, int in_inventory_index) {
    // A lesson whose item is gone would block the screen until its search for the item gives up.
    if (ns_stage::stage_mgr::instance().is_stage_1_tuto_ing_1f_current() ||
        ns_tutorial::tutorial_mgr::instance().is_playing_shop())
        return ns_notice::refuse("SELL_FAIL_TUTO");

    auto& store = equipment_info_mgr_my::instance();
    const equipment_info* item = store.get_info(in_inventory_index);
    if (!item || equipment_equip_info_mgr_my::instance().is_equipped_all(in_scene, in_inventory_index))
        return ns_notice::refuse();
    auto& shop = ns_shop_equipment::shop_equipment_mgr::instance();
    // The count includes the item itself, so a count of 1 means it is the last weapon of its own
    // preset.
    const bool is_last_weapon =
        item->main_type() == main_type::WEAPON && store.get_count(main_type::WEAPON, item->preset()) < 2;
    // The last weapon may still go if its purchase can be cancelled.
    if (is_last_weapon && !shop.buy_cancel().is_cancelable(*item))
        return ns_notice::refuse("SELL_FAIL_LAST_ATTACK_TYPE");
    // The shop needs the live item, so it acts before the removal. If it fails, the item stays in
    // the store.
    if (!shop.do_sell(*item)) return false;

    store.remove(in_inventory_index);
    event_sell_succ.raise(in_inventory_index);
    return true;
}

// Works on the proper preset. The inventory indexes are copied first, since the first removal
// would invalidate the listed pointers. With nothing to discard it returns false and doesn't save.
bool equipment_mgr::do_sell_all(bool in_is_save_server) {
    std::vector<int> unplaced;
    for (const equipment_info* item : make_equipment_list(false, -1))
        unplaced.push_back(item->inventory_index());
    if (unplaced.empty()) return false;
    for (const int index : unplaced) equipment_info_mgr_my::instance().remove(index);
    if (in_is_save_server) ns_save_data::save_data_mgr::instance().save_auto();
    return true;
}

// Copies whole items, not pointers, because the scene and price for the refund are read after the
// rune has left the store. The result is the number of runes, not the coins paid.
int equipment_mgr::remove_legacy_rune_gold() {
    auto& store = equipment_info_mgr_my::instance();
    std::vector<equipment_info> runes;
    // The -1 goes to the store unchanged; it isn't turned into the proper preset here.
    for (const equipment_info* item : store.make_info_list_all(-1)) {
        if (item->type() == type::RUNE_GOLD) runes.push_back(*item);
    }
    for (const equipment_info& rune : runes) {
        const int index = rune.inventory_index();
        equipment_equip_mgr::instance().take_out(
            equipment_equip_info_mgr_my::instance().get_equipped_preset(index), index);
        store.remove(index);
        ns_shop_equipment::shop_equipment_mgr::instance().add_coin(rune.scene_index(),
                                                                   rune.equipment_data()->price_buy);
    }
    return static_cast<int>(runes.size());
}

}  // namespace ns_equipment
