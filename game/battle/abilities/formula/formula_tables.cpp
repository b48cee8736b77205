/*
 * Maps the short column keys of the formula tables to the constants in formula_mgr. For each table
 * a columns() list names the key, the value type and the constant; formula_row::read fills one
 * value per column, and formula_row::store then hands the values to the manager. Both steps pair
 * values and columns by position, so they must be given the same list. A column's type also
 * decides which getter of formula_mgr finds the constant later.
 */
#include "game/battle/abilities/formula/formula_tables.h"

#include "game/battle/abilities/formula/formula_mgr.h"
#include "game/core/numbers/amounts.h"

// These are set up as managers, whereas local_data_equipment below is registered as a table.
CREATE_MANAGER(ns_formula::local_data_stage)
CREATE_MANAGER(ns_formula::local_data_hero)
CREATE_MANAGER(ns_formula::local_data_soldier)
CREATE_MANAGER(ns_formula::local_data_equipment_hero)
CREATE_MANAGER(ns_formula::local_data_team_lv)
CREATE_MANAGER(ns_formula::local_data_pick)
CREATE_MANAGER(ns_formula::local_data_offline)
CREATE_MANAGER(ns_formula::local_data_etc)
CREATE_MANAGER(ns_formula::local_data_monster)

REGISTER_TABLE(ns_formula::local_data_equipment);

namespace ns_formula {

using enum formula_column::value_type;
using enum formula_enum::index;

// Adds one value for every column, so values[i] belongs to in_columns[i]. Each value starts as the
// column's when_missing before the archive is given the key.
void formula_row::read(archive& a, std::span<const formula_column> in_columns) {
    // Without this, a second read would append behind the old values and shift them against the
    // columns.
    values.clear();
    for (const formula_column& column : in_columns) a(column.key, values.emplace_back(column.when_missing));
}

// Runs over the values and not the columns, so a row that was never read stores nothing. When
// several rows are stored, the last value that isn't negative wins, because formula_mgr refuses
// negative ones and keeps what it had.
void formula_row::store(std::span<const formula_column> in_columns) const {
    auto& formulas = formula_mgr::instance();
    for (size_t i = 0; i < values.size(); ++i) {
        const formula_column& column = in_columns[i];
        const auto value = static_cast<float>(values[i]);
        // An INT is cast straight from the value read, since the float above holds whole numbers
        // exactly only up to 16,777,216. The cast drops a fraction, so 2.9 would be stored as 2.
        if (column.type == INT)
            formulas.add_item_int(column.index, static_cast<int>(values[i]));
        else
            formulas.add_item_float(column.index,
                                    column.type == PERCENT ? convert_percent_to_decimal(value) : value);
    }
}

std::span<const formula_column> local_data_stage::columns() {
    // The order of the entries is free, as reading and storing share this list. The prefix "s_" is
    // used for two groups: "s_rg" is a value of the short class, while "s_bs_hp" is a base stat.
    // "rw_dc_p" is the one PERCENT column among these tables.
    static constexpr formula_column COLUMNS[] = {
        {"s_atk_spd", FLOAT, STAGE_CLASS_SHORT_ATK_SPEED},
        {"s_rg", FLOAT, STAGE_CLASS_SHORT_RANGE},
        {"l_atk_spd", FLOAT, STAGE_CLASS_LONG_ATK_SPEED},
        {"l_rg", FLOAT, STAGE_CLASS_LONG_RANGE},
        {"m_atk_spd", FLOAT, STAGE_CLASS_MAGIC_ATK_SPEED},
        {"m_rg", FLOAT, STAGE_CLASS_MAGIC_RANGE},
        {"s_bs_atk", FLOAT, STAGE_STAT_BASE_ATK},
        {"s_bs_hp", FLOAT, STAGE_STAT_BASE_HP},
        {"s_hp_os_1", FLOAT, STAGE_STAT_HP_OFFSET_1},
        {"s_hp_os_2", FLOAT, STAGE_STAT_HP_OFFSET_2},
        {"s_hp_os_3", FLOAT, STAGE_STAT_HP_OFFSET_3},
        {"s_hp_os_4", FLOAT, STAGE_STAT_HP_OFFSET_4},
        {"a_sp_bs", FLOAT, STAGE_ATTACK_SPEED_BOSS},
        {"rw_ky_iv_n", INT, STAGE_REWARD_KEY_INVEN_NORMAL},
        {"rw_ky_iv_b_m", INT, STAGE_REWARD_KEY_INVEN_BOSS_MID},
        {"rw_ky_iv_b", INT, STAGE_REWARD_KEY_INVEN_BOSS},
        {"rw_fsk_a", FLOAT, STAGE_REWARD_FLASK_A},
        {"rw_dc", INT, STAGE_REWARD_DICE},
        {"rw_dc_p", PERCENT, STAGE_REWARD_DICE_PROB},
        {"rw_exp", FLOAT, STAGE_REWARD_EXP},
        {"tm_b_m", INT, STAGE_TIME_BOSS_MID},
        {"tm_b_c", INT, STAGE_TIME_BOSS_CHAPTER},
        {"ct_1", INT, STAGE_CHAPTER_1},
        {"ct_2", INT, STAGE_CHAPTER_2},
        {"ct_3", INT, STAGE_CHAPTER_3},
        {"ct_etc", INT, STAGE_CHAPTER_ETC},
        {"st_mx", INT, STAGE_MAX},
    };
    // The array is static, so the span stays valid after the return.
    return COLUMNS;
}

std::span<const formula_column> local_data_hero::columns() {
    // Keys need to be unique only within their table: "aw_c_b" and "aw_c_l" appear in the soldier
    // table too, where they feed different constants. These two are the INT columns here; the rest
    // are read as floats.
    static constexpr formula_column COLUMNS[] = {
        {"lv_a_a", FLOAT, HERO_STAT_LEVELUP_ATK_A},   {"lv_a_b", FLOAT, HERO_STAT_LEVELUP_ATK_B},
        {"lv_a_c", FLOAT, HERO_STAT_LEVELUP_ATK_C},   {"lv_a_d", FLOAT, HERO_STAT_LEVELUP_ATK_D},
        {"lv_h_a", FLOAT, HERO_STAT_LEVELUP_HP_A},    {"lv_h_b", FLOAT, HERO_STAT_LEVELUP_HP_B},
        {"lv_ct_a", FLOAT, HERO_STAT_LEVELUP_COST_A}, {"lv_ct_b", FLOAT, HERO_STAT_LEVELUP_COST_B},
        {"aw_c_b", INT, AWAKENING_ABILITY_COST_BASE}, {"aw_c_l", INT, AWAKENING_ABILITY_COST_LOCK},
        {"sh_d", FLOAT, HERO_STAT_SHIELD_DEFAULT},
    };
    return COLUMNS;
}

std::span<const formula_column> local_data_soldier::columns() {
    // In the "st_", "sl_" and "lv_" groups the ending 1 to 4 stands for normal, rare, epic and
    // legend, but in "aw_s_" it numbers a slot. The values of "sl_1" to "sl_4" and "st_pr_sl" can
    // be had through get_value_int only, as the soldier_ accessors of formula_mgr return fixed
    // numbers.
    static constexpr formula_column COLUMNS[] = {
        {"aw_s_1", INT, SOLDIER_AWAKENING_ABILITY_SLOT_1},
        {"aw_s_2", INT, SOLDIER_AWAKENING_ABILITY_SLOT_2},
        {"aw_s_3", INT, SOLDIER_AWAKENING_ABILITY_SLOT_3},
        {"aw_s_4", INT, SOLDIER_AWAKENING_ABILITY_SLOT_4},
        {"aw_s_5", INT, SOLDIER_AWAKENING_ABILITY_SLOT_5},
        {"aw_c_b", INT, SOLDIER_AWAKENING_ABILITY_COST_BASE},
        {"aw_c_l", INT, SOLDIER_AWAKENING_ABILITY_COST_LOCK},
        {"aw_s_mx", INT, SOLDIER_AWAKENING_ABILITY_SLOT_MAX},
        {"aw_ef_i", INT, SOLDIER_AWAKENING_ABILITY_HAVE_ABILITY_INDEX},
        {"aw_ef_r", FLOAT, SOLDIER_AWAKENING_ABILITY_HAVE_ABILITY_RATIO},
        {"st_1", INT, SOLDIER_SOUL_STONE_COUNT_NORMAL},
        {"st_2", INT, SOLDIER_SOUL_STONE_COUNT_RARE},
        {"st_3", INT, SOLDIER_SOUL_STONE_COUNT_EPIC},
        {"st_4", INT, SOLDIER_SOUL_STONE_COUNT_LEGEND},
        {"sl_1", INT, SOLDIER_SELL_REWARD_NORMAL},
        {"sl_2", INT, SOLDIER_SELL_REWARD_RARE},
        {"sl_3", INT, SOLDIER_SELL_REWARD_EPIC},
        {"sl_4", INT, SOLDIER_SELL_REWARD_LEGEND},
        {"lv_b_1", FLOAT, SOLDIER_LEVELUP_BASE_NORMAL},
        {"lv_c_1", FLOAT, SOLDIER_LEVELUP_COST_NORMAL},
        {"lv_p_1", FLOAT, SOLDIER_LEVELUP_PARTY_ABILITY_NORMAL},
        {"lv_h_1", FLOAT, SOLDIER_LEVELUP_HAVE_ABILITY_NORMAL},
        {"lv_b_2", FLOAT, SOLDIER_LEVELUP_BASE_RARE},
        {"lv_c_2", FLOAT, SOLDIER_LEVELUP_COST_RARE},
        {"lv_p_2", FLOAT, SOLDIER_LEVELUP_PARTY_ABILITY_RARE},
        {"lv_h_2", FLOAT, SOLDIER_LEVELUP_HAVE_ABILITY_RARE},
        {"lv_b_3", FLOAT, SOLDIER_LEVELUP_BASE_EPIC},
        {"lv_c_3", FLOAT, SOLDIER_LEVELUP_COST_EPIC},
        {"lv_p_3", FLOAT, SOLDIER_LEVELUP_PARTY_ABILITY_EPIC},
        {"lv_h_3", FLOAT, SOLDIER_LEVELUP_HAVE_ABILITY_EPIC},
        {"lv_b_4", FLOAT, SOLDIER_LEVELUP_BASE_LEGEND},
        {"lv_c_4", FLOAT, SOLDIER_LEVELUP_COST_LEGEND},
        {"lv_p_4", FLOAT, SOLDIER_LEVELUP_PARTY_ABILITY_LEGEND},
        {"lv_h_4", FLOAT, SOLDIER_LEVELUP_HAVE_ABILITY_LEGEND},
        {"pwd_pr_pt", INT, SOLDIER_POWDER_PER_PICKUP_POINT},
        {"st_pr_sl", INT, SOLDIER_STONE_FOR_UNLOCK},
        {"ad_c", INT, SOLDIER_PICK_COUNT_AD},
    };
    return COLUMNS;
}

std::span<const formula_column> local_data_equipment_hero::columns() {
    // The type can differ within a group: "ts_ct_em" is an INT count, while "ts_ct_1" and
    // "ts_ct_2" are floats. A caller that reads those two with get_value_int gets -1.
    static constexpr formula_column COLUMNS[] = {
        {"em_l_m_b", INT, EQUIPMENT_HERO_LV_MAX_BASE},
        {"em_hv_r_1", FLOAT, EQUIPMENT_HERO_LEVELUP_HAVE_RATIO_1},
        {"em_hv_r_2", FLOAT, EQUIPMENT_HERO_LEVELUP_HAVE_RATIO_2},
        {"em_hv_r_3", FLOAT, EQUIPMENT_HERO_LEVELUP_HAVE_RATIO_3},
        {"lv_ct_1", INT, EQUIPMENT_HERO_LEVELUP_COST_1},
        {"lv_ct_2", INT, EQUIPMENT_HERO_LEVELUP_COST_2},
        {"ts_ct_em", INT, EQUIPMENT_HERO_TRANSEDENCE_COST_EQUIPMENT_COUNT},
        {"ts_ct_1", FLOAT, EQUIPMENT_HERO_TRANSEDENCE_COST_STONE_1},
        {"ts_ct_2", FLOAT, EQUIPMENT_HERO_TRANSEDENCE_COST_STONE_2},
        {"em_l_m_a", INT, EQUIPMENT_HERO_LV_MAX_ADD_TRANSCEDENCE},
        {"ts_ef_1", FLOAT, EQUIPMENT_HERO_TRANSEDENCE_EFFECT_1},
    };
    return COLUMNS;
}

std::span<const formula_column> local_data_equipment::columns() {
    // These feed equipment_atk_offset_c and equipment_atk_offset_p. With c = 100 and p = 0.5, a
    // damage per second of 400 gives (400 / 100) ^ 0.5 = 2.
    static constexpr formula_column COLUMNS[] = {
        {"of_c", FLOAT, EQUIPMENT_ATK_OFFSET_C},
        {"of_p", FLOAT, EQUIPMENT_ATK_OFFSET_P},
    };
    return COLUMNS;
}

std::span<const formula_column> local_data_team_lv::columns() {
    // Four pairs of coefficients, all floats, so a whole number in the table is still read back
    // with get_value_float.
    static constexpr formula_column COLUMNS[] = {
        {"tm_lv_a", FLOAT, TEAM_LV_A},
        {"tm_lv_b", FLOAT, TEAM_LV_B},
        {"tm_l_g_a", FLOAT, TEAM_LV_GOLD_A},
        {"tm_l_g_b", FLOAT, TEAM_LV_GOLD_B},
        {"tm_l_atk_a", FLOAT, TEAM_LV_HERO_ATK_A},
        {"tm_l_atk_b", FLOAT, TEAM_LV_HERO_ATK_B},
        {"tm_l_hp_a", FLOAT, TEAM_LV_HERO_HP_A},
        {"tm_l_hp_b", FLOAT, TEAM_LV_HERO_HP_B},
    };
    return COLUMNS;
}

std::span<const formula_column> local_data_pick::columns() {
    // The -1 is the value for a missing column. formula_mgr refuses it, so the constant stays
    // unset and a caller can tell a missing column from a stored 0. The last entry names no such
    // value and takes the default of formula_column.
    static constexpr formula_column COLUMNS[] = {
        {"sl_cnt", INT, PICK_COUNT_MAX_SOLDIER, -1},
        {"sl_t", INT, PICK_COUNT_REWARD_TYPE_SOLDIER, -1},
        {"sl_i", INT, PICK_COUNT_REWARD_INDEX_SOLDIER, -1},
        {"sl_v", INT, PICK_COUNT_REWARD_VALUE_SOLDIER, -1},
        {"pu_sl_cnt", INT, PICK_COUNT_MAX_SOLDIER_PICKUP, -1},
        {"ep_cnt", INT, PICK_COUNT_MAX_EQUIPMENT_HERO, -1},
        {"ep_t", INT, PICK_COUNT_REWARD_TYPE_EQUIPMENT_HERO, -1},
        {"ep_i", INT, PICK_COUNT_REWARD_INDEX_EQUIPMENT_HERO, -1},
        {"ep_v", INT, PICK_COUNT_REWARD_VALUE_EQUIPMENT_HERO, -1},
        {"pc_eh_c", INT, PICK_EQUIP_HERO_COST_1},
    };
    return COLUMNS;
}

std::span<const formula_column> local_data_offline::columns() {
    // Going by their constants, the two time limits differ in unit, minutes for "of_mn" and hours
    // for "of_mx", so they can't be compared without converting one. Only the first two columns
    // are floats.
    static constexpr formula_column COLUMNS[] = {
        {"of_st", FLOAT, OFFLINE_STAGE},
        {"of_fk_tm", FLOAT, OFFLINE_REWARD_FLASK_TIME},
        {"of_d", INT, OFFLINE_REWARD_DICE},
        {"of_k_iv", INT, OFFLINE_REWARD_KEY_INVEN},
        {"of_k_iv_mx", INT, OFFLINE_REWARD_KEY_INVEN_MAX},
        {"of_exp", INT, OFFLINE_REWARD_EXP},
        {"of_mn", INT, OFFLINE_TIME_MIN_MINUTE},
        {"of_mx", INT, OFFLINE_TIME_MAX_HOUR},
    };
    return COLUMNS;
}

std::span<const formula_column> local_data_etc::columns() {
    // Similar constants can differ in type: "mm_ky_mx" is an INT, but the package value
    // "pg_bf30_mm" is a float like all the "pg_" columns. Changing a type here moves the constant
    // to another slot, so its callers must change their getter too; get_obj alone finds it in
    // either.
    static constexpr formula_column COLUMNS[] = {
        {"gs_mx", INT, GOLD_SAFE_COUNT_MAX},
        {"gs_r", FLOAT, GOLD_SAFE_RATIO},
        {"cl_ct_1", INT, CONSTELLATION_COST_1},
        {"cl_ct_2", INT, CONSTELLATION_COST_2},
        {"rs_c_a", FLOAT, RESEARCH_LEVELUP_COST_A},
        {"rs_c_b", FLOAT, RESEARCH_LEVELUP_COST_B},
        {"rs_c_c", FLOAT, RESEARCH_LEVELUP_COST_C},
        {"mm_ky_mx", INT, INVEN_KEY_MAX},
        {"mm_fk_a", FLOAT, INVEN_PICK_FLASK_A},
        {"mm_fk_b", FLOAT, INVEN_PICK_FLASK_B},
        {"ms_rp_k_iv_mx", INT, MISSION_REPEAT_KEY_INVEN_MAX},
        {"ad_st_d", INT, AD_STAMP_COUNT_DAILY},
        {"ad_st_mx", INT, AD_STAMP_COUNT_MAX},
        {"ad_st_rwd", INT, AD_STAMP_REWARD_VALUE},
        {"pf_ef_1", FLOAT, PROFILE_COLLECTION_ABILITY_1},
        {"fk_ex_1", FLOAT, FLASK_EXCHANGE_1},
        {"ip_c_f", INT, IAP_CONDITION_REWARD_FREE},
        {"ip_c_ad", INT, IAP_CONDITION_REWARD_AD},
        {"ip_c_t", INT, IAP_CONDITION_TIME_SEC},
        {"st_b_t_mx", INT, STAGE_BUFF_COOLTIME_LV_MAX},
        {"spd_bs", FLOAT, SPEED_BASE},
        {"spd_pg", FLOAT, SPEED_IAP},
        {"gd_mk_ct", INT, GUILD_MAKE_COST},
        {"pg_bf30_mm", FLOAT, PACKAGE_BUFF_30_KEY_INVEN_MAX},
        {"pg_bf30_rb", FLOAT, PACKAGE_BUFF_30_REBIRH_TROPHY_PIECE_ADD},
        {"pg_bf30_gd_a", FLOAT, PACKAGE_BUFF_30_GOLD_ADD_A},
        {"pg_bf_rd_flame", FLOAT, PACKAGE_BUFF_GUILD_RAID_FLAME_GOLD_ADD_IN_GUILD_RAID},
        {"pg_bf_rd_atk", FLOAT, PACKAGE_BUFF_GUILD_RAID_ATK_ADD_IN_GUILD_RAID},
        {"pg_bf_rd_fame", FLOAT, PACKAGE_BUFF_GUILD_RAID_FAME_ADD_IN_GUILD_RAID},
        {"pg_bf_mm_pr", FLOAT, PACKAGE_BUFF_GUILD_RAID_MIMIC_PROB_ADD_IN_GUILD_RAID},
    };
    return COLUMNS;
}

}  // namespace ns_formula
