#pragma once
#include "game/battle/abilities/buffs/buff_data.h"
#include "game/core/manager.h"
#include "game/save/tables/local_data_abstract.h"

struct sprite;

namespace ns_buff {

// The "buff" table. The row of kind p stands at position p.
class local_data : public manager<local_data>, public local_json_data::local_data_abstract<buff_data> {
  public:
    local_data() : local_data_abstract("buff") {}
};

// Rows, icons and names of the buff kinds, and the three ways in which a ratio changes a value.
class buff_mgr : public manager<buff_mgr> {
  public:
    const buff_data* get_data(buff_enum::index in_index) const;
    const sprite* get_pic(buff_enum::index in_index) const;  // null for a kind without an icon
    std::string str_name(buff_enum::index in_index) const;

    // All false for a kind without a row.
    bool is_debuff(buff_enum::index in_index) const;
    bool is_dps_attack(buff_enum::index in_index) const;
    bool is_duration_need(buff_enum::index in_index) const;

    // A factor or divisor acts only above 1, a subtracted fraction only between 0 and 1.
    static BBNumber calc_buff_multiply(BBNumber in_value, BBNumber in_factor);
    static BBNumber calc_buff_divide(BBNumber in_value, BBNumber in_divisor);
    static BBNumber calc_buff_sub(BBNumber in_value, BBNumber in_fraction);
};

}  // namespace ns_buff
