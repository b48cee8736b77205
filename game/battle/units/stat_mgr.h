#pragma once
#include <string>
#include <string_view>

#include "game/battle/units/stat_enum.h"
#include "game/battle/units/unit_enum.h"
#include "game/core/manager.h"
#include "game/core/numbers/BBNumber.h"

struct sprite;

namespace ns_unit {

class unit_stat;

// Stat names, value texts, colours and icons for the screens. A text is empty when there is nothing to show.
class stat_mgr : public manager<stat_mgr> {
  public:
    using index = stat_enum::index;

    // With the label, "ATK 12". Empty for a negative value, or an interval that is not above zero.
    static std::string str_attack(float in_value);
    static std::string str_defense(float in_value);
    static std::string str_hp(float in_value);
    static std::string str_attack_speed(float in_seconds);
    static std::string str_critical(float in_chance);  // 0 to 1
    // The values alone.
    static std::string str_whole_value(float in_value);  // attack, defence or HP
    static std::string str_attack_speed_value(float in_seconds);

    static std::string str_name(index in_index);
    static std::string str_unit(index in_index);
    static std::string str_stat(index in_index, BBNumber in_value, bool in_with_title);
    static std::string str_stat(index in_index, BBNumber in_min, BBNumber in_max, bool in_with_title);
    static std::string str_diff_stat_using_value(BBNumber in_diff);  // "(+5)"
    // With in_is_sec, a longer attack interval counts as worse.
    static std::string_view str_diff_color(index in_index, BBNumber in_diff, bool in_is_sec = false);
    static std::string str_buff_type(stat_enum::buff_type in_type);
    static std::string str_sec(float in_seconds);

    static BBNumber calc_dps(BBNumber in_value, float in_seconds);
    static std::string str_dps(bool in_with_title, BBNumber in_attack, float in_interval_sec,
                               std::string_view in_color);

    static const sprite* get_stat_icon(index in_index);  // null for a stat without one

    // Resets the HP origin of a soldier or monster to 1.
    static bool refresh_stat_default(unit_enum::unit_type in_type, unit_stat& inout_stat, int64_t in_lv);
};

}  // namespace ns_unit
