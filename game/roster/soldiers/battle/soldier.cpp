/*
 * Runs a soldier unit in battle, from its table row and its team's record to the attacks it makes.
 * init has to succeed first, as it sets row_, from which the other methods take the active skill
 * and the intro stats. Outside the intro, reset_stat copies stats, abilities and skill level from
 * the soldier_info and lets refresh_hp_max carry the share of HP over. attack_start then turns the
 * active skill into one unit_mgr::use_skill call, with targets and debuff built here, and gives
 * out the skill's buff afterwards.
 */
#include "game/roster/soldiers/battle/soldier.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/bonuses/util_value.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/buffs/buff_mgr.h"
#include "game/battle/abilities/buffs/util_buff.h"
#include "game/battle/abilities/triggers/util_ability_battle_start.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/enrage/exhaustion_mgr.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/units/hits/util_target.h"
#include "game/battle/units/unit_mgr.h"
#include "game/roster/soldiers/soldier_info.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/tutorial/tutorial_mgr.h"

namespace ns_unit::soldier {

namespace {

constexpr int INTRO_SOLDIER_HP = 9999;

// The new stats have the lasting bonuses already. is_exist_buff() is false for those.
void keep_timed_buffs(std::span<const stat_item> in_before, unit_stat& inout_stats) {
    for (const stat_item& stat : in_before) {
        for (const auto& buff : stat.buff_list()) {
            // Adding a lasting bonus again would count it twice.
            if (stat.is_exist_buff(buff.id)) inout_stats.get_stat(stat.stat_index())->buff(buff);
        }
    }
}

}  // namespace

bool soldier::init(const unit_make_data& in_make_data, bool in_is_reuse) {
    auto* row = soldier_mgr::instance().get_data(in_make_data.unit_index);
    // The row is looked up before the base class is set up, so an unknown index fails without
    // touching the unit, and row_ changes only on success.
    if (!row || !unit::init(in_make_data, in_is_reuse)) return false;
    row_ = row;
    data().set_table_info(*row);
    stat().set_using_base_stat(row->base_stat);
    return true;
}

// There are three ways through: the intro uses fixed values, a refresh keeps wounds and timed
// buffs, and a full reset takes the HP from the backup or starts afresh. in_is_force asks for the
// full reset, which a soldier without an HP maximum gets in any case. False means that the stats
// were left as they were.
bool soldier::reset_stat(bool in_is_force) {
    auto& scenes = ns_scene::scene_mgr::instance();
    if (!row_) return false;
    if (scenes.is_current_scene_intro_all()) {
        reset_stat_for_intro();
        return true;
    }
    soldier_info* info = soldier_mgr::get_soldier_info(*this);
    // Soldiers of the enemy team take their stats from a record only in PvP scenes.
    if (!info || (team() == team_type::ENEMY_TEAM && !scenes.is_current_scene_pvp())) return false;

    const bool is_refresh = !in_is_force && !hp_max().IsZeroOrBelow();
    // It would give back the HP maximum that exhaustion has taken.
    if (is_refresh && ns_battle::exhaustion_mgr::instance().stack_count() > 0) return false;

    // The copy must be taken before stat() is overwritten, as the timed buffs of the running fight
    // are held there.
    unit_stat before = stat();
    info->refresh_stat(true, scenes.get_current_battle_scene_index(), id());
    stat() = info->stat();
    ability_container().clone(info->ability_container());
    auto skill = info->soldier_data_skill();
    skill_lv_ = skill ? skill->lv : 1;

    // It can come in the middle of a fight, whose wounds and buffs stay.
    if (is_refresh) {
        keep_timed_buffs(before.items(), stat());
        return refresh_hp_max();
    }
    // The backup goes in before refresh_hp_max, so that its share of HP is the one applied to the
    // new maximum. Without a backup, play_stat is reset only once the maximum is set.
    const unit_play_stat* backup = info->play_stat_backup();
    if (backup) play_stat().clone(*backup);
    refresh_hp_max();
    if (!backup) play_stat().reset();
    return true;
}

void soldier::reset_stat_for_intro() {
    play_stat().reset_hp(INTRO_SOLDIER_HP);
    play_stat().reset_shield();
    stat().set_using_base_stat(row_->base_stat);
    // The cooltime goes in after the base stats, so it is the ATTACK_SPEED that remains.
    stat().set_origin_value(stat_enum::index::ATTACK_SPEED, BBNumber(row_->skill_cooltime()));
}

bool soldier::is_reset_stat_from_backup() const {
    auto* info = soldier_mgr::get_soldier_info(*this);
    return info && info->play_stat_backup();
}

bool soldier::refresh_hp_max() {
    // Each step works on the result of the one before: the rounded HP stat, then the equipment,
    // then the abilities that act at the start of battle.
    const BBNumber with_armor = ns_equipment::util_value::calc_hp_max(*this, BBNumber::RoundUp(stat().hp()));
    const BBNumber new_max = util_ability_battle_start::calc_hp_max_add_battle_start(*this, with_armor);
    // An unchanged maximum leaves HP and gauge alone.
    if (new_max == hp_max()) return true;

    // This share holds only when there was no maximum before: a new soldier starts full, a dead
    // one stays at 0.
    BBNumber share = is_dead() ? 0 : 1;
    // With 30 of 120 HP the share is 0.25, and a new maximum of 150 gives 37.5, rounded up to 38.
    // Rounding up also keeps a small share from ending at 0, and the clamp keeps HP within the new
    // maximum.
    if (hp_max() > 0) share = BBNumber::Clamp(hp() / hp_max(), 0, 1);
    play_stat().set_hp_max(new_max);
    play_stat().set_hp(BBNumber::RoundUp(new_max * share));
    refresh_hp_gauge(gauge_refresh_type::NONE);
    return true;
}

bool soldier::heal_hp_using_equipment(const ns_equipment::equipment_info_abstract& in_equipment,
                                      BBNumber& out_heal) {
    // out_heal receives the calculated amount whatever add_hp answers.
    out_heal = ns_equipment::util_value::calc_heal(in_equipment, *this);
    return add_hp(out_heal, {.equipment = &in_equipment});
}

bool soldier::add_shield_using_equipment(const ns_equipment::equipment_info_abstract& in_equipment) {
    return add_shield(ns_equipment::util_value::calc_shield(in_equipment, *this), true,
                      {.equipment = &in_equipment});
}

// The bullet arguments are ignored, since targets and effects come from the active skill. A
// non-null active() also proves that row_ is set, which the lines below rely on.
bool soldier::attack_start(std::span<const unit_bullet_info>, std::span<const vec2>) {
    if (!active() || !row_->skill_stat_data()->is_valid()) return false;
    const skill_use use{.skill_index = row_->skill_index_active,
                        .ratio = active()->get_skill_ratio(skill_lv_),
                        .is_shield_double = active()->is_shield_double,
                        .critical_prob_add = active()->critical_prob_add,
                        .is_penetration = active()->is_penetration,
                        .debuff = make_skill_debuff(),
                        .debuff_2 = active()->buff_2,
                        .is_area_override = active()->target_count < 1};
    // A failed use ends here, so it gives no buff and isn't counted for the tutorial.
    if (!unit_mgr::use_skill(*this, find_skill_targets(), use)) return false;
    use_skill_buff();
    ns_tutorial::tutorial_mgr::instance().count_intro_battle_ally_attack();
    return true;
}

pooled_vector<unit*> soldier::find_skill_targets() const {
    int count = active()->target_count;
    // A count below 1 stays as it is, in line with is_area_override in attack_start; only a skill
    // with a real count can be raised.
    if (count > 0) {
        const BBNumber raised =
            ability_container().get_ratio(ability_index::SOLDIER_ACTIVE_SKILL_DEBUFF_TARGET_2_MYSELF);
        // The ability can raise the count but not lower it: a value of 2 turns 1 into 2 and leaves
        // 3 alone.
        count = std::max(count, static_cast<int>(raised));
    }
    // A skill that divides its total asks for different targets, while others may hit the same
    // unit more than once.
    return util_target::make_target_list(*this, {.range = active()->target_range,
                                                 .type = active()->target_type,
                                                 .count = count,
                                                 .is_ignore_agro = active()->is_ignore_agro,
                                                 .is_allow_duplicate = !active()->is_divide_total});
}

// The skill's first buff travels with the hits if it is a debuff.
hit_debuff soldier::make_skill_debuff() const {
    hit_debuff debuff = active()->buff;
    // An empty debuff goes with the hits when the first buff is no debuff. use_skill_buff makes
    // the opposite test, so the same buff is never applied both ways.
    if (debuff.ratio <= 0 || !ns_buff::buff_mgr::instance().is_debuff(debuff.index)) return {};

    auto own_fraction = [&](ability_index in_ability) {
        return static_cast<float>(ability_container().get_ratio_convert(in_ability));
    };
    // The replacement counts for ATK_SUB alone, the addition below for any debuff. A skill ratio
    // of 0.2 with a replacement of 0.3 and an addition of 0.05 ends at 0.35.
    if (debuff.index == buff_index::ATK_SUB) {
        const float replacement =
            own_fraction(ability_index::SOLDIER_ACTIVE_SKILL_DEBUFF_ATK_SUB_RATIO_SET_MYSELF);
        if (replacement > 0) debuff.ratio = replacement;
    }
    debuff.ratio += own_fraction(ability_index::SOLDIER_ACTIVE_SKILL_DEBUFF_RATIO_ADD_PER_STACK_MYSELF);
    return debuff;
}

void soldier::use_skill_buff() {
    const hit_debuff& buff = active()->buff;
    auto& buffs = ns_buff::buff_mgr::instance();
    // A buff that the buff table doesn't know is dropped as well.
    if (buff.ratio <= 0 || !buffs.get_data(buff.index) || buffs.is_debuff(buff.index)) return;

    ns_buff::buff_effect_data effect{.buff_index = buff.index,
                                     .ratio = buff.ratio,
                                     .duration = active()->get_buff_duration(skill_lv_),
                                     .stack_max = buff.stack_max};
    // The ability's value is added to the duration, not multiplied with it.
    if (buff.index == buff_index::AGRO)
        effect.duration +=
            static_cast<float>(ability_container().get_ratio(ability_index::AGRO_DURATION_ADD_MYSELF));
    // ATK_ADD alone goes to all soldiers of the team; any other buff stays with the one who used
    // the skill.
    if (buff.index != buff_index::ATK_ADD) {
        util_buff::do_buff(effect, *this, this);
        return;
    }
    auto* allies = ns_battle::battle_mgr::instance().get_util_team(team());
    if (!allies) return;
    for (unit* ally : allies->get_soldier_all())
        util_buff::do_buff(effect, *ally, this);  // the dead refuse it
}

// Null before a successful init and for a row without an active skill. The getters below then
// answer false, NONE or -1.
const soldier_data_active* soldier::active() const { return row_ ? row_->active_data : nullptr; }

bool soldier::is_skill_shield_double() const { return active() && active()->is_shield_double; }

unit_enum::target_range soldier::target_range() const {
    return active() ? active()->target_range : unit_enum::target_range::NONE;
}

unit_enum::target_type soldier::target_type() const {
    return active() ? active()->target_type : unit_enum::target_type::NONE;
}

int soldier::target_count() const { return active() ? active()->target_count : -1; }

}  // namespace ns_unit::soldier
