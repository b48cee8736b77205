/*
 * Gathers the tier odds that apply in the current scene and turns them into the texts of the odds
 * popup. make_current picks a builder by scene; the builders fill a shop_rate_table_data with rows
 * and mark the one that holds the current position. The str_ functions then read that table, and
 * its type decides whether a position is worded as a floor, a round or a shop level. A scene
 * without rows gives no table at all.
 */
#include "game/backpack/screens/shop/util_rate_table.h"

#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/shop/shop_equipment_enum.h"
#include "game/backpack/model/shop/util_make.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/arena/pvp_enum.h"
#include "game/modes/arena/pvp_info_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_enum.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"

namespace ns_shop_equipment {

namespace {

using rate_type = shop_rate_enum::rate_type;

// Turns each pool into a row. The current row is marked only after the last one is added, since
// refresh_current walks the rows present at that time.
shop_rate_table_data with_pool_rows(shop_rate_table_data in_table,
                                    const std::vector<const shop_equipment_pool_data*>& in_pools) {
    for (const auto* pool : in_pools) in_table.add_row(pool->floor_min, pool->floor_max, pool->percents);
    in_table.refresh_current();
    return in_table;
}

shop_rate_table_data make_stage_rates() {
    const auto& run = ns_stage::stage_info_mgr::instance();
    // The boss floor serves as pos_max_cap, which stands in for the end of a row that is open
    // upwards.
    return with_pool_rows(
        {.type = rate_type::STAGE,
         .pos_current = run.current_floor(),
         .pos_max_cap = ns_stage::stage_mgr::instance().find_floor_boss(run.current_stage()),
         .slot_add_pos_start = shop_equipment_enum::SLOT_ADD_FLOOR_START_STAGE},
        local_data_pool::instance().get_data_list_using_stage(run.current_stage()));
}

shop_rate_table_data make_arena_rates() {
    return with_pool_rows({.type = rate_type::PVP,
                           .pos_current = ns_pvp::pvp_info_mgr::instance().round(),
                           .pos_max_cap = ns_pvp::pvp_enum::ROUND_LAST,
                           .slot_add_pos_start = shop_equipment_enum::SLOT_ADD_SHOP_SHOW_COUNT_START_PVP},
                          local_data_pool_pvp::instance().get_data_list());
}

shop_rate_table_data make_mimic_rates() {
    shop_rate_table_data table{.type = rate_type::DUNGEON_MIMIC,
                               .pos_current = ns_dungeon_mimic::dungeon_mimic_info_mgr::instance().stage()};
    // The pool is found by a fixed reference floor, while pos_current is the dungeon's stage. The
    // two can't be compared, so the single row is marked as current here instead of by
    // refresh_current. Without a pool the table stays empty and make_current returns nothing.
    if (const auto* pool = local_data_pool::instance().get_data_using_floor_band_last(
            shop_equipment_enum::DUNGEON_MIMIC_FLOOR_REF))
        table.rows.push_back({pool->floor_min, pool->floor_max, pool->percents, true});
    return table;
}

shop_rate_table_data make_tower_rates() {
    using tower = ns_dungeon_vell::dungeon_vell_enum;
    shop_rate_table_data table{.type = rate_type::DUNGEON_VELL,
                               .pos_current = ns_dungeon_vell::dungeon_vell_info_mgr::instance().shop_level(),
                               .lv_max = tower::SHOP_LEVEL_MAX};
    // One row for each level, with equal ends. The probability table starts at SHOP_LEVEL_MIN, so
    // that level reads index 0.
    for (int level = tower::SHOP_LEVEL_MIN; level <= tower::SHOP_LEVEL_MAX; ++level)
        table.add_row(level, level, tower::SHOP_LEVEL_TIER_PROB[level - tower::SHOP_LEVEL_MIN]);
    table.refresh_current();
    return table;
}

// Positions other than arena rounds and tower shop levels are worded as floors, the mimic
// dungeon's included.
std::string str_rate_position(rate_type in_type, int in_pos) {
    if (in_type == rate_type::PVP) return ns_pvp::pvp_mgr::str_round(in_pos);
    if (in_type == rate_type::DUNGEON_VELL)
        return format_text(lang_mgr::instance().get_text("SHOP_LV"), in_pos);
    return ns_stage::stage_mgr::instance().str_floor(in_pos);
}

std::string str_rate_mode(rate_type in_type) {
    lang_mgr& lang = lang_mgr::instance();
    switch (in_type) {
        case rate_type::STAGE: return lang.get_text("STAGE_MAIN");
        case rate_type::PVP: return lang.get_text("PVP");
        case rate_type::DUNGEON_MIMIC: return lang.get_text("DUNGEON_MIMIC");
        case rate_type::DUNGEON_VELL: return lang.get_text("DUNGEON_VELL");
        default: return {};
    }
}

}  // namespace

// Skips a band that starts below 0 or ends before it starts: 5 to 3 is dropped, while 4 to 4 is
// kept as a single position.
void shop_rate_table_data::add_row(int in_pos_min, int in_pos_max, const tier_percents& in_percent) {
    if (in_pos_min >= 0 && in_pos_max >= in_pos_min) rows.push_back({in_pos_min, in_pos_max, in_percent});
}

// Both ends of a band count as inside, and only the first match is marked. With bands 1 to 5 and 5
// to 9 and a position of 5, the first one is current. Each flag is written anew, so the call can
// be repeated after pos_current changes.
void shop_rate_table_data::refresh_current() {
    bool is_found = false;
    for (shop_rate_row_data& row : rows) {
        row.is_current = !is_found && row.pos_min <= pos_current && pos_current <= row.pos_max;
        is_found |= row.is_current;
    }
}

// The builders set what differs between the modes; the slot chance and the rune flag are added
// here for all of them. A scene without a builder, or a builder that found no pools, leaves the
// rows empty and ends in nullopt.
std::optional<shop_rate_table_data> util_rate_table::make_current() {
    shop_rate_table_data table;
    const auto scene = ns_scene::scene_mgr::instance().current_scene_index();
    switch (scene) {
        case scene_enum::index::GAME: table = make_stage_rates(); break;
        case scene_enum::index::PVP: table = make_arena_rates(); break;
        case scene_enum::index::DUNGEON_MIMIC: table = make_mimic_rates(); break;
        case scene_enum::index::DUNGEON_VELL: table = make_tower_rates(); break;
        default: break;
    }
    if (table.rows.empty()) return std::nullopt;
    table.slot_add_prob = shop_equipment_enum::PROB_SLOT_ADD_ITEM;
    table.is_rune_offered = !util_make::make_rules(scene).runes.empty();
    return table;
}

std::string util_rate_table::str_subtitle(const shop_rate_table_data& in_table) {
    return format_text(lang_mgr::instance().get_text("SHOP_RATE_POS_FORMAT"), str_rate_mode(in_table.type),
                       str_rate_position(in_table.type, in_table.pos_current));
}

std::string util_rate_table::str_row_label(const shop_rate_table_data& in_table,
                                           const shop_rate_row_data& in_row) {
    lang_mgr& lang = lang_mgr::instance();
    if (in_table.type == rate_type::DUNGEON_MIMIC) return lang.get_text("SHOP_RATE_ROW_MIMIC");
    if (in_table.type == rate_type::DUNGEON_VELL) return ns_unit::unit_mgr::str_lv(in_row.pos_min);

    // An open-ended row gets the cap as its end: one that starts at 8 with a cap of 20 reads as 8
    // to 20. If the start reaches or passes that end, as with a start and a cap of 20, the label
    // names the single position instead of a range.
    const int last = in_row.pos_max >= shop_rate_enum::POS_OPEN_END ? in_table.pos_max_cap : in_row.pos_max;
    if (in_row.pos_min >= last) return str_rate_position(in_table.type, in_row.pos_min);
    const std::string& range = in_table.type == rate_type::PVP ? lang.get_text("SHOP_RATE_ROUND_RANGE")
                                                               : lang.get_text("SHOP_RATE_FLOOR_RANGE");
    return format_text(range, str_num(in_row.pos_min), str_num(last));
}

// The value is already a percentage, so 12.5 means 12.5 percent and is not scaled. Zero and below
// get a fixed text.
std::string util_rate_table::str_rate(float in_percent) {
    return in_percent <= 0
               ? shop_equipment_enum::STR_RATE_ZERO
               : str_percent_after_convert(in_percent, {.decimals = 1, .is_ratio = false, .has_sign = false});
}

// Builds one line per rule, in a fixed order. The two dungeon texts assign rather than append,
// which loses nothing because a table has only one type.
std::string util_rate_table::str_rules(const shop_rate_table_data& in_table) {
    lang_mgr& lang = lang_mgr::instance();
    std::string text;
    if (in_table.type == rate_type::DUNGEON_MIMIC) text = lang.get_text("SHOP_RATE_DESC_MIMIC") + "\n";
    if (in_table.type == rate_type::DUNGEON_VELL)
        text = format_text(lang.get_text("SHOP_RATE_DESC_VELL"), in_table.lv_max) + "\n";
    text += lang.get_text("SHOP_RATE_DESC_TIER_EVEN") + "\n";
    if (in_table.is_rune_offered) text += lang.get_text("SHOP_RATE_DESC_RUNE") + "\n";
    // No ability changes the tower's odds.
    if (in_table.type != rate_type::DUNGEON_VELL) text += lang.get_text("SHOP_RATE_DESC_SHIFT") + "\n";

    const std::string chance = str_percent_after_convert(in_table.slot_add_prob, {.decimals = 0});
    // A start below 1 means that slot offers can come from the beginning, so the line gives the
    // chance alone. With a start of 3 it also names position 3, worded for the mode.
    if (in_table.slot_add_pos_start < 1)
        return text + format_text(lang.get_text("SHOP_RATE_DESC_SLOT"), chance);
    return text + format_text(lang.get_text("SHOP_RATE_DESC_SLOT_COND"),
                              str_rate_position(in_table.type, in_table.slot_add_pos_start), chance);
}

}  // namespace ns_shop_equipment
