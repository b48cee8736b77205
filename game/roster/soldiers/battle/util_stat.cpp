/*
 * Turns a soldier's row, growth, gear and bonuses into the numbers of a unit_stat, and fills the
 * soldier's ability container. A refresh runs one short-lived stat_builder over the caller's two
 * objects: base values first, then gear, then the soldier's own abilities and last the team's
 * bonuses. In arena scenes, factors for the round and the opponent take the place of growth.
 * Origin values are overwritten, while factors are added as buffs, so the order of the steps
 * matters. The growth previews share grown_value with the refresh and so agree with the base that
 * it sets outside the arena.
 */
#include "game/roster/soldiers/battle/util_stat.h"

#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/buffs/util_buff.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/abilities/util_condition.h"
#include "game/battle/abilities/util_operation.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/arena/util_battle_ratio_pvp.h"
#include "game/roster/hero/util_gear_stat.h"
#include "game/roster/soldiers/battle/util_growth_mul.h"
#include "game/roster/soldiers/soldier_info.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_unit::soldier::util_stat {

namespace {

using ns_ability::ability_stat_data;
using ns_scene::scene_mgr;
using buff_type = stat_enum::buff_type;
using item_type = ns_equipment::equipment_enum::type;
using scene_index = ns_scene::scene_enum::index;
using stat_index = stat_enum::index;
using team_type = ns_team::team_enum::team_type;

// grant looks abilities up here. One that isn't listed needs no item.
constexpr std::pair<ability_index, item_type> ABILITIES_NEEDING_AN_ITEM[] = {
    {ability_index::ATK_ADD_MYSELF_WHEN_SWORD_SHORT_EXIST_IN_BACKPACK, item_type::SWORD_SHORT},
    {ability_index::ATK_ADD_MYSELF_WHEN_SWORD_EXIST_IN_BACKPACK, item_type::SWORD},
    {ability_index::ATK_ADD_MYSELF_WHEN_AXE_EXIST_IN_BACKPACK, item_type::AXE},
    {ability_index::ATK_ADD_MYSELF_WHEN_BOW_EXIST_IN_BACKPACK, item_type::BOW},
    {ability_index::ATK_ADD_MYSELF_WHEN_WAND_EXIST_IN_BACKPACK, item_type::WAND},
    {ability_index::ATK_ADD_MYSELF_WHEN_STAFF_EXIST_IN_BACKPACK, item_type::STAFF}};

// Attack or HP outside the arena.
BBNumber grown_value(int in_base, int in_lv, int in_transcendence, int in_awakening) {
    // The 0 also works as a signal: set_origin skips it, so the value from the row stays in place.
    if (in_base < 1 || in_lv < 0) return 0;
    const BBNumber levelled = in_base * util_growth_mul::calc_lv_mul(in_lv);
    // Without any rank this factor is 0, not 1, so it may only be applied when above 1. With base
    // 100 and a level factor of 1.5, a rank factor of 1.2 gives 180, and no rank gives 150.
    const BBNumber ranks = util_growth_mul::calc_buff_ratio_using_transcendence_and_awakening(
        in_transcendence, in_awakening, true);
    return BBNumber::RoundUp(ranks > 1 ? levelled * ranks : levelled);
}

// One stat refresh of one soldier.
struct stat_builder {
    // The members up to abilities are filled by position in refresh_stat, so their order matters.
    // The references must outlive the builder. team is read from info and has to stay declared
    // after it.
    const soldier_info& info;
    const soldier_data& row;
    scene_index scene;
    int unit_id;
    unit_stat& stat;
    ns_ability::ability_container& abilities;
    team_type team = info.team();

    // The reset and the base values come first because all later steps add to them. Own abilities
    // must be in the container before buff_stat and reduce_hp read it.
    void build() {
        abilities.reset();
        stat.set_using_base_stat(row.base_stat);
        // Written directly and not through set_origin, so a cooltime of 0 is stored too.
        stat.set_origin_value(stat_index::ATTACK_SPEED, BBNumber(row.skill_cooltime()));
        if (scene_mgr::is_scene_pvp(scene))
            set_arena_base();
        else
            set_grown_base();
        // A soldier that isn't owned still gets its base values and gear ratings, for display, but
        // no abilities and no team bonuses.
        if (!info.is_alive()) return;

        grant_own_abilities();
        util_buff_stat::buff_stat(abilities, stat, scene, unit_id,
                                  {.type = ns_ability::ability_enum::buff_stat_type::SOLDIER,
                                   .team = team,
                                   .equipment_type = row.equipment_type,
                                   .faction = row.faction,
                                   .formation_type = get_formation_type(row.index, scene, team)});
        reduce_hp();
        apply_team_bonuses();
    }

    // Both values are computed from the row and not from the current stat, so repeated refreshes
    // don't compound the growth.
    void set_grown_base() {
        set_origin(stat_index::ATTACK,
                   grown_value(row.base_stat.attack, info.lv(), info.transcendence(), info.awakening()));
        set_origin(stat_index::HP,
                   grown_value(row.base_stat.hp, info.lv(), info.transcendence(), info.awakening()));
        if (auto gear = hero::gear_stat_of_team(team)) apply_gear(*gear);
    }

    // Growth doesn't count in the arena: everybody has base values, the round's HP factor and starter gear.
    void set_arena_base() {
        // A factor of 0 or less leaves the row's HP as it is. Otherwise a base of 200 with a
        // factor of 1.5 becomes 300. Attack has no round factor.
        const float round_hp =
            ns_pvp::util_battle_ratio_pvp::hp_mul(ns_pvp::util_battle_ratio_pvp::current_round());
        if (round_hp > 0)
            set_origin(stat_index::HP, BBNumber::RoundUp(row.base_stat.hp * BBNumber(round_hp)));
        if (auto gear = hero::gear_stat_for_arena()) apply_gear(*gear);
        if (team == team_type::ENEMY_TEAM) weaken_computer_opponent();
    }

    // Lowers the origin values of attack and HP only. A ratio of 0.8 turns an origin of 500 into
    // 400; ratios outside the open range from 0 to 1 change nothing.
    void weaken_computer_opponent() {
        const float weak_ratio = ns_pvp::pvp_mgr::instance().npc_weak_ratio();  // 0 for a real opponent
        if (weak_ratio <= 0 || weak_ratio >= 1) return;
        for (stat_index each : {stat_index::ATTACK, stat_index::HP})
            set_origin(each, stat.get_stat_origin_value(each) * BBNumber(weak_ratio));
    }

    // The ratings are set for any soldier, but the attack and HP factors reach only an owned one.
    void apply_gear(const hero::gear_stat& in_gear) {
        in_gear.set_ratings(stat);
        if (!info.is_alive()) return;
        stat.buff_stat(stat_index::ATTACK, in_gear.attack_factor, ns_buff::buff_enum::ID_TYPE_INFINITY,
                       buff_type::ETC);
        stat.buff_stat(stat_index::HP, in_gear.hp_factor, ns_buff::buff_enum::ID_TYPE_INFINITY,
                       buff_type::ETC);
    }

    // The gathered abilities need only a lineup for this team and scene. The passives also need
    // the soldier to stand in that lineup.
    void grant_own_abilities() {
        auto* lineup = ns_party::party_info_mgr::get_item(team, scene);
        if (!lineup) return;
        for (auto& gathered : info.ability_list_backup()) grant(gathered);
        if (!lineup->is_equipped(row.index)) return;

        for (const auto& passive : info.ability_list_passive()) {
            // A locked passive holds back its capstone as well.
            if (passive.is_lock) continue;
            grant(passive.ability_stat_data);
            if (passive.capstone) grant(*passive.capstone);
        }
    }

    // The container refuses team-wide kinds; util_global_buff hands those to the team.
    void grant(const ability_stat_data& in_record) {
        // A listed ability is dropped in the lobby whatever the backpack holds, and elsewhere
        // while the team lacks the item type.
        for (auto [ability, item] : ABILITIES_NEEDING_AN_ITEM) {
            if (in_record.index == ability && (scene_mgr::is_scene_lobby(scene) || !has_item(item))) return;
        }
        abilities.refresh_ability(in_record, false, buff_type::MYSELF, {team, unit_id});
    }

    // Adds the soldier's own share and the team's before applying them once: 0.1 and 0.2 give a
    // factor of 0.7, not 0.9 times 0.8. A sum of 1 or more would make the factor zero or negative,
    // so it is not applied.
    void reduce_hp() {
        const BBNumber share = abilities.get_ratio_convert(ability_index::HP_MAX_SUB_MYSELF) +
                               team_ratio(ability_index::HP_MAX_SUB_SOLDIER);
        if (share > 0 && share < 1) multiply(stat_index::HP, 1 - share, buff_type::MYSELF);
    }

    // The percentage bonuses come as buffs, each with its own condition; the flat HP comes last
    // and changes the origin value instead.
    void apply_team_bonuses() {
        if (has_item(item_type::ARMOR)) {
            raise(stat_index::DEFENSE, ability_index::DEF_ADD_ALL_WHEN_ARMOR_EXIST_IN_BACKPACK);
            raise(stat_index::HP, ability_index::HP_MAX_ADD_ALL_WHEN_ARMOR_EXIST_IN_BACKPACK);
        }
        // One such item is enough. The count doesn't scale the bonus.
        if (ns_equipment::equipment_mgr::instance().calc_count_compose_lv_max(team) > 0)
            raise(stat_index::HP, ability_index::HP_MAX_ADD_ALL_WHEN_COMPOSE_LV_MAX_EXIST_IN_BACKPACK);
        // Its attack half is part of the damage formula, where it also reaches backpack weapons.
        raise(stat_index::HP, ability_index::ATK_AND_HP_MAX_ADD_ALL, buff_type::SOLDIER_AWAKENING);

        // The role decides between the HP bonus and the attack bonus. A role outside these four
        // gets neither.
        if (row.role == unit_enum::role::TANKER || row.role == unit_enum::role::SUB_TANKER)
            raise(stat_index::HP, ability_index::HP_MAX_ADD_SOLDIER_MELEE);
        if (row.role == unit_enum::role::DEALER || row.role == unit_enum::role::SUPPORTER)
            raise(stat_index::ATTACK, ability_index::ATK_ADD_SOLDIER_RANGED);
        if (has_every_faction()) {
            for (stat_index each : {stat_index::ATTACK, stat_index::HP})
                raise(each, ability_index::ATK_AND_HP_MAX_ADD_SOLDIER_IF_SOLDIER_USING_FACTION_ALL);
        }

        // The operation works on a local copy of the origin value, which is written back only when
        // the call reports true.
        BBNumber hp = stat.get_stat_origin_value(stat_index::HP);
        if (ns_ability::util_operation::calc_operation_real(ability_index::HP_MAX_VALUE_ADD_SOLDIER, team,
                                                            hp))
            set_origin(stat_index::HP, hp);
    }

    bool has_item(item_type in_type) const {
        return ns_equipment::equipment_mgr::instance().is_exist_type(team, in_type);
    }

    // END stands for the number of factions, so a new faction has to be placed before it, with the
    // values running on from 0 without gaps.
    bool has_every_faction() const {
        return ns_ability::util_condition_state::count_faction_kind(team) ==
               static_cast<int>(unit_enum::faction::END);
    }

    // The callers read the result differently: reduce_hp takes it as a share to remove, raise as a
    // factor to multiply by.
    BBNumber team_ratio(ability_index in_ability) const {
        return ns_global_buff::global_buff_mgr::instance().get_team_buff_ratio(in_ability, team);
    }

    // Only a factor above 1 is applied, so a result of 0 can't wipe out the stat and a bonus can't
    // lower it.
    void raise(stat_index in_stat, ability_index in_ability, buff_type in_source = buff_type::ETC) {
        if (const BBNumber factor = team_ratio(in_ability); factor > 1) multiply(in_stat, factor, in_source);
    }

    void multiply(stat_index in_stat, BBNumber in_factor, buff_type in_source) {
        stat.buff_stat(in_stat, in_factor, ns_buff::buff_enum::ID_TYPE_INFINITY, in_source, team, unit_id);
    }

    // Zero means that there is nothing to set. Skipping it keeps the earlier value, but it also
    // means that no stat can be set to 0 this way.
    void set_origin(stat_index in_stat, BBNumber in_value) {
        if (!in_value.IsZero()) stat.set_origin_value(in_stat, in_value);
    }
};

}  // namespace

bool refresh_stat(const soldier_info& in_info, scene_index in_scene, int in_unit_id, unit_stat& out_stat,
                  ns_ability::ability_container& out_abilities) {
    // The row is tested before the builder exists, because build starts by clearing the caller's
    // container.
    auto* row = in_info.soldier_data();
    if (!row) return false;
    stat_builder{in_info, *row, in_scene, in_unit_id, out_stat, out_abilities}.build();
    return true;
}

// Needs only the row and the given growth, so it also works for levels and ranks that the player
// hasn't reached.
BBNumber calc_attack_using_growth(int in_index, int in_lv, int in_transcendence, int in_awakening) {
    auto* row = soldier_mgr::instance().get_data(in_index);
    return row ? grown_value(row->base_stat.attack, in_lv, in_transcendence, in_awakening) : BBNumber::Zero;
}

BBNumber calc_hp_using_growth(int in_index, int in_lv, int in_transcendence, int in_awakening) {
    auto* row = soldier_mgr::instance().get_data(in_index);
    return row ? grown_value(row->base_stat.hp, in_lv, in_transcendence, in_awakening) : BBNumber::Zero;
}

// A missing lineup and a soldier without a slot both end as a negative slot, which must not reach
// the lookup by slot.
unit_enum::formation_type get_formation_type(int in_index, scene_index in_scene, team_type in_team) {
    auto* lineup = ns_party::party_info_mgr::get_item(in_team, in_scene);
    const int slot = lineup ? lineup->get_slot(in_index) : -1;
    return slot < 0 ? unit_enum::formation_type::NONE : soldier_mgr::get_formation_type(slot);
}

}  // namespace ns_unit::soldier::util_stat
