/*
 * Collects the abilities of a team's soldiers and adds them to global_buff_mgr under three parts.
 * The constructor names these parts to the base class, and add_abilities walks the team's
 * alive_list for one scene, adding what is unlocked.
 */
#include "game/roster/soldiers/battle/util_global_buff.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/units/unit_mgr.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"

namespace ns_unit::soldier {

util_global_buff::util_global_buff()
    : util_buff_abstract("global_buff_refresh_soldier",
                         {part::SOLDIER_PASSIVE, part::SOLDIER_HAVE, part::SOLDIER_AWAKENING}) {}

// The team plays no role; a scene only needs a type other than NONE.
bool util_global_buff::is_enable(scene_index in_scene, team_type) const {
    return ns_scene::scene_mgr::get_scene_type(in_scene) != ns_scene::scene_enum::type::NONE;
}

void util_global_buff::add_abilities(scene_index in_scene, team_type in_team, bool in_use_unit_id) {
    auto* lineup = ns_party::party_info_mgr::get_item(in_team, in_scene);
    // Without a lineup nothing is added, not even the abilities that don't depend on being in it.
    if (!lineup) return;
    auto& team_buffs = ns_global_buff::global_buff_mgr::instance();
    for (auto* info : soldier_info_mgr::get_info_mgr(in_team)->alive_list()) {
        const int index = info->soldier_index();
        // When no unit id is wanted, the entries carry -1 in its place.
        const int unit_id =
            in_use_unit_id ? unit_mgr::find_unit_id(in_team, unit_enum::unit_type::SOLDIER, index) : -1;
        auto add_unlocked = [&](part in_part, const std::vector<soldier_data_ability>& in_entries) {
            for (auto& entry : in_entries) {
                if (!entry.is_lock)
                    team_buffs.add(in_scene, in_part, entry.ability_stat_data, in_team, unit_id);
            }
        };

        add_unlocked(part::SOLDIER_HAVE, info->ability_list_have());
        if (lineup->is_equipped(index)) add_unlocked(part::SOLDIER_PASSIVE, info->ability_list_passive());
        // Awakenings are left out in PvP scenes, while the other two parts count there too.
        auto awakening = info->ability_data_awakening();
        if (awakening && !ns_scene::scene_mgr::is_scene_pvp(in_scene))
            team_buffs.add(in_scene, part::SOLDIER_AWAKENING, *awakening, in_team, unit_id);
    }
}

}  // namespace ns_unit::soldier
