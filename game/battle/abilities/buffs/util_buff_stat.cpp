/*
 * Puts a unit's battle bonuses onto its stats as lasting buffs. buff_stat first applies the
 * soldier's own attack bonuses, read from its ability container, then walks the unit's stats and
 * applies to each the team-wide total that global_buff_mgr reports for the kinds matching that
 * stat, scene and target. Both steps share one buff id, and neither runs without a target type and
 * a team.
 */
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/ability_mgr.h"
#include "game/battle/abilities/buffs/util_buff.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/abilities/util_operation.h"
#include "game/battle/units/stats/unit_stat.h"

namespace ns_unit::util_buff_stat {

namespace {

constexpr int LASTING_BUFF_ID = ns_buff::buff_enum::ID_TYPE_INFINITY;

// A soldier is granted the backpack variants only while their weapon is in the backpack.
constexpr ability_index OWN_ATTACK_KINDS[] = {
    ability_index::ATK_ADD_MYSELF,
    ability_index::ATK_ADD_MYSELF_WHEN_SWORD_SHORT_EXIST_IN_BACKPACK,
    ability_index::ATK_ADD_MYSELF_WHEN_SWORD_EXIST_IN_BACKPACK,
    ability_index::ATK_ADD_MYSELF_WHEN_AXE_EXIST_IN_BACKPACK,
    ability_index::ATK_ADD_MYSELF_WHEN_BOW_EXIST_IN_BACKPACK,
    ability_index::ATK_ADD_MYSELF_WHEN_WAND_EXIST_IN_BACKPACK,
    ability_index::ATK_ADD_MYSELF_WHEN_STAFF_EXIST_IN_BACKPACK};

}  // namespace

bool buff_stat(const ns_ability::ability_container& in_own, unit_stat& inout_stat,
               ns_scene::scene_enum::index in_scene, int in_unit_id,
               const ns_ability::buff_stat_target& in_target) {
    using namespace ns_ability;
    // Checked before anything is written, so a false result leaves inout_stat as it was.
    if (in_target.type == ability_enum::buff_stat_type::NONE ||
        in_target.team == ns_team::team_enum::team_type::NONE)
        return false;

    // Each kind is pushed as a separate ATTACK buff under the source MYSELF, with no test here of
    // whether the unit holds it.
    for (ability_index kind : OWN_ATTACK_KINDS) {
        const BBNumber factor = util_operation::calc_operation_part(kind, in_own.get_ratio(kind));
        inout_stat.buff_stat(stat_enum::index::ATTACK, factor, LASTING_BUFF_ID, stat_enum::buff_type::MYSELF,
                             in_target.team, in_unit_id);
    }

    const auto scene = ability_mgr::get_buff_stat_scene(in_scene);
    for (const stat_item& item : inout_stat.items()) {
        const auto kinds =
            util_buff_stat_filter::make_ability_list_for_buff_stat(item.stat_index(), scene, in_target);
        // Without a total for these kinds the stat gets no call at all, not a buff of zero.
        if (const auto total =
                ns_global_buff::global_buff_mgr::instance().get_team_buff_ratio_detail(kinds, in_target.team))
            inout_stat.buff_stat(item.stat_index(), *total, LASTING_BUFF_ID, in_target.team, in_unit_id);
    }
    return true;
}

}  // namespace ns_unit::util_buff_stat
