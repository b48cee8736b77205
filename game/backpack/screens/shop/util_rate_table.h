#pragma once
#include "game/backpack/model/shop/shop_equipment_tables.h"

namespace ns_shop_equipment {

struct shop_rate_enum {
    enum class rate_type : int { NONE = -1, STAGE, PVP, DUNGEON_MIMIC, DUNGEON_VELL };
    static constexpr int POS_OPEN_END = 999;  // a range that ends here or later has no end
};

// The tier odds on a range of positions: floors, rounds or shop levels.
struct shop_rate_row_data {
    int pos_min = -1;
    int pos_max = -1;
    tier_percents percent{};
    bool is_current = false;
};

// The odds of one mode's shop.
struct shop_rate_table_data {
    shop_rate_enum::rate_type type = shop_rate_enum::rate_type::NONE;
    std::vector<shop_rate_row_data> rows;  // ascending
    int pos_current = -1;
    int pos_max_cap = -1;         // the end shown for an open range; -1: only its start is shown
    int slot_add_pos_start = -1;  // -1: cells are offered from the start
    float slot_add_prob = 0;
    bool is_rune_offered = false;
    int lv_max = -1;

    void add_row(int in_pos_min, int in_pos_max, const tier_percents& in_percent);  // skips invalid ranges
    void refresh_current();
};

// Builds the current mode's odds and the texts that explain them.
struct util_rate_table {
    static std::optional<shop_rate_table_data> make_current();

    static std::string str_subtitle(const shop_rate_table_data& in_table);
    static std::string str_row_label(const shop_rate_table_data& in_table, const shop_rate_row_data& in_row);
    static std::string str_rate(float in_percent);
    static std::string str_rules(const shop_rate_table_data& in_table);
};

}  // namespace ns_shop_equipment
