#pragma once

#include <string>
#include <string_view>

#include "game/backpack/model/backpack_fwd.h"

namespace ns_equipment {

// Localized texts about items, empty for an unknown argument. One that is put together keeps the known half.
struct util_str {
    static std::string str_name(int in_equipment_index);
    static std::string str_name_with_tier(std::string_view in_name, int in_tier);
    static std::string str_name_with_lv(std::string_view in_name, int in_lv);
    static std::string str_tier(int in_tier, bool in_is_add_sub);  // "Fine", or "Fine tier"
    static std::string str_tier_type(int in_tier, equipment_enum::main_type in_main_type,
                                     bool in_is_add_tier);
    static std::string str_type(equipment_enum::type in_type);
    static std::string str_equipment(equipment_enum::main_type in_main_type);  // "Weapon", else "Equipment"
    static std::string str_main_type(equipment_enum::main_type in_main_type);  // for logs, not localized
    static std::string str_count(int in_count);
    static std::string str_generation(int in_generation);
    static std::string str_prefix(int in_generation);  // "Moonlit {0}"; empty for the first generation
    static std::string str_power_help(equipment_enum::power_type in_power_type);
    static std::string str_desc_rune(equipment_enum::rune_type in_rune);
    static std::string str_desc_t4_condition(equipment_enum::type in_type);
    static std::string get_color_str_tier(int in_tier);
};

}  // namespace ns_equipment
