/*
 * Raises the player's gear in two ways: paid levels within a tier, and the free step from a tier's
 * cap into the next. Single levels and batches both take their prices from calc_levelup_cost_list
 * and are bought through buy_levels, which ties the new level, the save and the quest count to the
 * payment. A batch is planned completely before anything is paid, and then each part is bought on
 * its own. The parts are looked up in the record of the player's own team.
 */
#include "game/meta/hero_gear/util_levelup.h"

#include <algorithm>

#include "engine/base/format_text.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/goods/payment.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/meta/hero_gear/equipment_hero_info_mgr.h"
#include "game/meta/hero_gear/equipment_hero_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"

namespace ns_equipment_hero {

namespace {

using ns_notice::refuse;
using ns_reward::reward_data;
using ns_reward::reward_data_list;
using goods_type = ns_goods::goods_enum::goods_type;

// The levels planned for one part of a batch.
struct batch_item {
    gear_part part = gear_part::NONE;
    int lv_total_start = 0;
    int lv_total = 0;
    // The sum for this part alone, which is what buy_levels charges; the sum over all parts is
    // kept apart in calc_batch.
    reward_data_list costs;
    // Set at the first level that can't be planned, after which the part gets no more turns.
    bool is_done = false;

    int lv_add() const { return lv_total - lv_total_start; }
};

equipment_hero_info* find_own_gear(gear_part in_part) {
    return equipment_hero_info_mgr_my::instance().get_item(in_part);
}

// The level rise is handed to pay as a callback, so a refused payment leaves the gear, the save
// and the quest as they were. The part must have a record, since the callback uses it without a
// test.
bool buy_levels(gear_part in_part, int in_lv_add, const reward_data_list& in_costs,
                std::string_view in_reason) {
    const auto raise_level = [&] {
        equipment_hero_info& gear = *find_own_gear(in_part);
        gear.set_lv_total(gear.lv_total + in_lv_add);
        equipment_hero_info_mgr_my::instance().save();
        // Counts levels and not purchases: a batch that raises a part by 5 adds 5.
        ns_quest::quest_info_mgr::instance().add_count(ns_quest::quest_enum::condition::EQUIP_UPGRADE,
                                                       static_cast<int>(in_part), in_lv_add);
    };
    if (!ns_goods::pay(in_costs, in_reason, raise_level)) return false;

    equipment_hero_mgr::instance().event_levelup_succ.raise(in_part);
    return true;
}

void show_levelup_complete() {
    ns_notice::notice_mgr::instance().show_notice(lang_mgr::instance().get_text("LEVELUP_COMPLETE"));
}

// Plans one more level, if the player can pay it on top of all that the batch has planned so far.
bool calc_batch_lv_add(batch_item& inout_item, reward_data_list& inout_total) {
    const auto costs = util_levelup::calc_levelup_cost_list(inout_item.part, inout_item.lv_total);
    if (!costs) return false;
    // The next level is tried on a copy, so one that can't be paid leaves the running total intact
    // for the other parts.
    reward_data_list total = inout_total;
    total.add_item(*costs, true);
    if (!ns_goods::can_pay(total, false)) return false;

    inout_total = std::move(total);
    inout_item.costs.add_item(*costs, true);
    ++inout_item.lv_total;
    return true;
}

// Gives out one level at a time to the lowest part still in play. Parts at 3 and 5 with money for
// three levels go 3 to 4, 4 to 5, and then the tie at 5 goes to the smaller gear_part value. It
// ends because each turn either plans a level or marks a part as done, and an empty list never
// enters the loop.
void calc_batch(std::vector<batch_item>& inout_items) {
    const auto turn = [](const batch_item& in_item) {
        // False sorts before true, so finished parts fall behind all the others however low their
        // level is.
        return std::tuple(in_item.is_done, in_item.lv_total, in_item.part);
    };
    reward_data_list total;
    while (!std::ranges::all_of(inout_items, &batch_item::is_done)) {
        batch_item& lowest = *std::ranges::min_element(inout_items, {}, turn);
        lowest.is_done = !calc_batch_lv_add(lowest, total);
    }
}

bool run_batch(const std::vector<gear_part>& in_parts) {
    std::vector<batch_item> items;
    for (gear_part part : in_parts) {
        const int lv_total = find_own_gear(part)->lv_total;
        items.push_back({.part = part, .lv_total_start = lv_total, .lv_total = lv_total});
    }
    calc_batch(items);

    bool is_any_raised = false;
    for (const batch_item& item : items) {
        if (item.lv_add() < 1) continue;
        // A part of value 2 that goes from 10 to 13 gives equipment_hero_levelup_batch_2_10_3_13:
        // part, start, levels added, end.
        const auto reason =
            format_text("equipment_hero_levelup_batch_{0}_{1}_{2}_{3}", static_cast<int>(item.part),
                        item.lv_total_start, item.lv_add(), item.lv_total);
        // The operator |= still calls buy_levels after an earlier success, so each planned part
        // gets its purchase, and one failed payment doesn't stop the rest.
        is_any_raised |= buy_levels(item.part, item.lv_add(), item.costs, reason);
    }
    if (!is_any_raised) return refuse("LEVELUP_FAIL_EQUIPMENT_EMPTY");
    show_levelup_complete();
    return true;
}

}  // namespace

goods_type util_levelup::get_blueprint_goods_type(gear_part in_part) {
    switch (in_part) {
        case gear_part::WEAPON:
        case gear_part::GLOVE: return goods_type::EQUIPMENT_HERO_LEVELUP_ATK;
        case gear_part::ARMOR:
        case gear_part::NECKLACE: return goods_type::EQUIPMENT_HERO_LEVELUP_DEF;
        case gear_part::HELMET:
        case gear_part::RING: return goods_type::EQUIPMENT_HERO_LEVELUP_HIT;
        default: return goods_type::NONE;
    }
}

std::optional<reward_data_list> util_levelup::calc_levelup_cost_list(gear_part in_part, int in_lv_total) {
    const auto& table = local_data::instance();
    const auto* row = table.get_data_using_lv_total(in_lv_total);
    // The total level runs on across tiers while lv counts within one. At a tier's cap the next
    // row may well exist, but it is reached by do_upgrade and not by paying.
    if (!row || row->lv >= table.calc_lv_max(row->tier)) return std::nullopt;
    const auto* next = table.get_data_using_lv_total(in_lv_total + 1);
    if (!next) return std::nullopt;

    reward_data_list costs;  // it refuses amounts below 1
    // The price stands in the row being reached: going from 4 to 5 reads row 5.
    costs.add_item(reward_data(goods_type::GOLD, next->cost_gold));
    costs.add_item(reward_data(get_blueprint_goods_type(in_part), next->cost_blueprint));
    return costs;
}

bool util_levelup::is_enable_levelup(gear_part in_part) {
    const auto* gear = find_own_gear(in_part);
    const auto costs = gear ? calc_levelup_cost_list(in_part, gear->lv_total) : std::nullopt;
    return costs && ns_goods::can_pay(*costs, false);
}

bool util_levelup::is_enable_levelup_any() {
    return std::ranges::any_of(equipment_hero_enum::PARTS, is_enable_levelup);
}

bool util_levelup::do_levelup(gear_part in_part) {
    const auto* gear = find_own_gear(in_part);
    if (!gear) return refuse();
    // Asked before the costs, because at the cap these are missing too and the player would only
    // get the general refusal.
    if (gear->is_lv_max()) return refuse("MAX_LV_DESC");
    const auto costs = calc_levelup_cost_list(in_part, gear->lv_total);
    if (!costs) return refuse();
    // Two costs below 1 leave the list empty, and no level is given for nothing here.
    if (costs->count() == 0) return false;

    const auto reason = format_text("equipment_hero_levelup_{0}_{1}_{2}_{3}", static_cast<int>(in_part),
                                    gear->lv_total, 1, gear->lv_total + 1);
    if (!buy_levels(in_part, 1, *costs, reason)) return false;
    ns_sound::sound_helper::instance().play_effect_levelup();
    show_levelup_complete();
    return true;
}

bool util_levelup::do_levelup_batch(gear_part in_part) {
    const auto* gear = find_own_gear(in_part);
    if (!gear) return false;
    return gear->is_lv_max() ? refuse("MAX_LV_DESC") : run_batch({in_part});
}

bool util_levelup::do_levelup_batch() {
    // Capped parts need no filter: their first turn finds no cost and marks them as done.
    return run_batch(equipment_hero_info_mgr_my::instance().index_list());
}

bool util_upgrade::is_enable_upgrade(gear_part in_part) {
    const auto* gear = find_own_gear(in_part);
    return gear && gear->is_lv_max() && !gear->is_lv_total_max();
}

bool util_upgrade::is_enable_upgrade_any() {
    return std::ranges::any_of(equipment_hero_enum::PARTS, is_enable_upgrade);
}

bool util_upgrade::do_upgrade(gear_part in_part) {
    auto* gear = find_own_gear(in_part);
    if (!gear || !gear->is_lv_max()) return refuse();
    if (gear->is_lv_total_max()) return refuse("MAX_LV_DESC");

    // Adding one to the total is the whole upgrade, exactly the step that calc_levelup_cost_list
    // refuses to price.
    gear->set_lv_total(gear->lv_total + 1);
    equipment_hero_info_mgr_my::instance().save();
    ns_sound::sound_helper::instance().play_effect_levelup();
    equipment_hero_mgr::instance().event_upgrade_succ.raise(in_part);
    return true;
}

}  // namespace ns_equipment_hero
