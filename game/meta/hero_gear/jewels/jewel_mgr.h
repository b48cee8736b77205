#pragma once
#include <optional>

#include "engine/base/event.h"
#include "game/battle/abilities/ability_stat_data.h"
#include "game/battle/flow/team_enum.h"
#include "game/core/manager.h"
#include "game/economy/rewards/reward_data.h"
#include "game/meta/hero_gear/equipment_hero_enum.h"
#include "game/meta/hero_gear/jewels/jewel_enum.h"

struct sprite;
namespace lib_util_buff {
class util_buff_abstract;
}

namespace ns_jewel {

// to be built with game/meta/hero_gear
struct jewel_info {
    int id = -1;
    ns_equipment_hero::equipment_hero_enum::type type = ns_equipment_hero::equipment_hero_enum::type::NONE;
    jewel_enum::tier tier = jewel_enum::tier::NONE;

    std::optional<ns_ability::ability_stat_data> ability_stat_data() const { return {}; }
};

// The jewels that are socketed into the hero's equipment.
// to be built with game/meta/hero_gear
class jewel_mgr : public manager<jewel_mgr> {
  public:
    event<> event_refresh;
    int calc_gem_score(ns_team::team_enum::team_type) const { return 0; }
    lib_util_buff::util_buff_abstract* util_global_buff() { return nullptr; }

    static std::optional<jewel_info> make_jewel_info_using_reward_index(int in_reward_index);
    std::optional<ns_reward::reward_data> make_jewel_random(jewel_enum::tier) { return {}; }
    std::optional<ns_reward::reward_data> take_jewel_box() { return {}; }
    bool show_overview_brief_using_reward_index(int /*in_reward_index*/) { return false; }

    std::string str_tier(jewel_enum::tier in_tier) const;
    const sprite* get_pic(jewel_enum::tier in_tier) const;
    const sprite* get_pic_sphere(jewel_enum::tier in_tier) const;
    const sprite* get_pic_using_reward_index(int in_reward_index) const;
    std::string str_title(ns_equipment_hero::equipment_hero_enum::type, jewel_enum::tier) const { return {}; }
};

// The player's jewels.
// to be built with game/meta/hero_gear
class jewel_info_mgr_my : public manager<jewel_info_mgr_my> {
  public:
    bool add_item_using_reward_index(int /*in_reward_index*/, int /*in_count*/) { return false; }
};

}  // namespace ns_jewel
