#pragma once
#include "engine/base/color.h"
#include "engine/base/event.h"
#include "game/meta/hero_gear/equipment_hero_data.h"

struct sprite;

namespace ns_equipment_hero {

// The hero gear's events, names, pictures, socket counts and screens. util_levelup and util_upgrade grow it.
class equipment_hero_mgr : public manager<equipment_hero_mgr> {
  public:
    using team_type = ns_team::team_enum::team_type;

    // A batch that raises several parts announces only the last one.
    folded_event<gear_part> event_levelup_succ, event_upgrade_succ;

    static const equipment_hero_data* get_data_using_lv_total(int in_lv_total) {
        return local_data::instance().get_data_using_lv_total(in_lv_total);
    }
    static int calc_equip_score(team_type in_team);  // the sum of the six shown levels

    // ---- sockets; -1 without a tier
    static constexpr int JEWEL_SLOT_COUNT_MAX = 7;
    static int get_jewel_slot_count(gear_tier in_tier);
    static int get_jewel_slot_count(team_type in_team, gear_part in_part);
    static int get_jewel_slot_count(gear_part in_part) {
        return get_jewel_slot_count(team_type::MY_TEAM, in_part);
    }

    // ---- texts and pictures; empty, null or white for an unknown part or tier
    static std::string str_equipment(gear_part in_part);
    static std::string str_tier(gear_tier in_tier);
    static const sprite* get_pic(gear_part in_part, gear_tier in_tier);
    static const sprite* get_pic_icon(gear_part in_part);  // a small symbol, the same in all tiers
    static std::string_view get_color_str_tier(gear_tier in_tier);
    static color get_color_tier(gear_tier in_tier);

    static bool show_workshop();
    static bool show_manage(gear_part in_part);
};

}  // namespace ns_equipment_hero
