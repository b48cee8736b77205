/*
 * Runs a monster through its battle life. init() ties it to its table row and class, and each stat
 * reset then computes the stats, loads the class's passives and fills the HP, in that order. An
 * attack first tries the monster's own skill entry and falls back to the common unit attack. The
 * opener flag is armed at reset and at battle start, and is cleared after the first attack.
 */
#include "game/roster/monsters/monster.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/ability_container.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/cooltime/cooltime.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/units/hits/util_target.h"
#include "game/battle/units/unit_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_mgr.h"
#include "game/net/session/session.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/roster/monsters/tables/monster_skill_data.h"
#include "game/roster/monsters/util_stat.h"
#include "game/tutorial/tutorial_mgr.h"

namespace ns_unit::monster {

namespace {

constexpr float INTRO_BATTLE_ATTACK_INTERVAL_SEC = 1.5f;

}  // namespace

bool monster::init(const unit_make_data& in_make_data, bool in_is_reuse) {
    auto* make_data = dynamic_cast<const monster_make_data*>(&in_make_data);
    auto* row = monster_mgr::instance().get_data(in_make_data.unit_index);
    // The cast, the row and the base class must all succeed before any field of this class is
    // written.
    if (!make_data || !row || !unit::init(in_make_data, in_is_reuse)) return false;
    // A copy, so the caller's make data need not outlive this call.
    make_data_ = *make_data;
    row_ = row;
    class_ = row->class_data;
    data().set_table_info(*row, static_cast<int>(row->type));
    stat().set_using_base_stat(row->base_stat);
    return true;
}

bool monster::reset(bool in_need_reset_detail) {
    if (!unit::reset(in_need_reset_detail)) return false;
    arm_opener();
    return true;
}

bool monster::battle_start(bool in_is_force) {
    if (!unit::battle_start(in_is_force)) return false;
    arm_opener();
    return true;
}

// With the opener ability the first attack comes at once and is critical.
void monster::arm_opener() {
    // The flag makes is_force_critical_now() true; removing the running attack cooltime is what
    // brings the attack at once.
    is_first_attack_instant_critical_pending_ =
        ability_container().get_ratio(ability_index::FIRST_ATTACK_INSTANT_AND_CRITICAL_MYSELF) > 0;
    if (is_first_attack_instant_critical_pending_) cooltime().remove_item(cooltime_type::ATTACK);
}

bool monster::reset_stat(bool) {
    // On a false refresh the passives and the HP are left alone.
    if (!row_ || !refresh_stat()) return false;
    refresh_ability();
    // In the tower the HP may start below full; elsewhere it starts full.
    if (ns_scene::scene_mgr::instance().is_current_scene_dungeon_vell())
        reset_hp_dungeon_vell();
    else
        play_stat().reset_hp(stat().hp());
    return true;
}

bool monster::refresh_stat() {
    auto& scenes = ns_scene::scene_mgr::instance();
    // Starts again from the table's values, so nothing is piled onto the result of an earlier
    // refresh.
    stat().set_using_base_stat(row_->base_stat);
    if (scenes.is_current_scene_pvp()) return false;  // the arena has no monsters

    const bool is_computed = util_stat::refresh_stat(*row_,
                                                     {.lv = lv(),
                                                      .type_ingame = type_ingame(),
                                                      .party_count = make_data_.party_count,
                                                      .class_data = class_},
                                                     stat());
    // Has to follow the computation, which would otherwise set the attack speed over it.
    if (scenes.is_current_scene_intro_battle())
        stat().set_origin_value(stat_enum::index::ATTACK_SPEED, BBNumber(INTRO_BATTLE_ATTACK_INTERVAL_SEC));
    // The intro scenes skip the check below, so their monsters never end the session.
    if (scenes.is_current_scene_intro_all()) return true;

    // Broken tables must not turn into a free win.
    if (is_computed && class_->is_valid() && stat().attack() > 0) return true;
    // The text tells the two causes apart: a failed computation, or computed stats with a class
    // that is not valid or an attack of 0 or less.
    ns_network::session::instance().disconnect(is_computed ? "refresh_stat. monster_stat ivalid"
                                                           : "refresh_stat. monster_hp < 1");
    return false;
}

void monster::refresh_ability() {
    // The container is reset before the passives go in, because this runs at each stat reset and
    // also after a boss has changed its class.
    ability_container().reset();
    if (!class_) return;
    for (auto& passive : class_->ability_stat_data_passive_list)
        ability_container().refresh_ability(passive, false, stat_enum::buff_type::MYSELF, {team(), id()});
}

// A tower monster keeps the wounds of the player's earlier tries.
void monster::reset_hp_dungeon_vell() {
    const BBNumber full = stat().hp();
    const BBNumber left = ns_dungeon_vell::dungeon_vell_info_mgr::instance().monster_hp();
    // With a full HP of 100, a stored 30 starts at 30. A stored 0 or 150 is out of range and
    // starts at 100.
    const BBNumber start = left > 0 && left < full ? left : full;
    // The manager gets the starting HP along with the full one, before the unit's own HP is set.
    ns_dungeon_vell::dungeon_vell_mgr::instance().set_monster_hp_battle_start(start, full);
    play_stat().reset_hp(start, full);
}

bool monster::is_boss_or_elite() const {
    return type_ingame() == monster_enum::type_ingame::ELITE ||
           type_ingame() == monster_enum::type_ingame::BOSS;
}

void monster::refresh_hp_gauge(gauge_refresh_type in_type) {
    unit::refresh_hp_gauge(in_type);
    // Elites raise this event too, since is_boss_hp_enable() holds for both kinds.
    if (is_boss_hp_enable())
        ns_battle::battle_event_mgr::instance().event_boss_hp_gauge_refresh.raise(*this, in_type);
}

// Chapter bosses have their class's active skill instead.
const ns_skill::skill_stat_data* monster::find_skill(monster_enum::skill_type in_type) const {
    // Gives null before init(), for chapter bosses and for a row without such an entry, so callers
    // need just one check.
    auto* entry = row_ && !is_boss_chapter() ? row_->get_skill_using_type(in_type) : nullptr;
    return entry ? &entry->skill_stat_data : nullptr;
}

bool monster::attack_start(std::span<const unit_bullet_info> in_bullet_info_list,
                           std::span<const vec2> in_bullet_pos_list) {
    if (is_dead() || !row_) return false;
    ns_tutorial::tutorial_mgr::instance().reset_intro_battle_ally_attack_count();
    auto* skill = find_skill(monster_enum::skill_type::ATTACK);
    // If there is no ATTACK entry, or its use fails, the common attack below takes over.
    if (skill && unit_mgr::use_skill(*this, util_target::make_target_list(*this),
                                     {.skill_index = skill->index, .ratio = skill->ratio}))
        return true;
    return unit::attack_start(in_bullet_info_list, in_bullet_pos_list);
}

bool monster::do_after_attack() {
    // Cleared after the attack and not at its first hit, so is_force_critical_now() holds until
    // the attack is over.
    is_first_attack_instant_critical_pending_ = false;
    return unit::do_after_attack();
}

bool monster::use_skill() {
    auto* skill = find_skill(monster_enum::skill_type::SKILL);
    // Without a SKILL entry the result is false and no targets are gathered.
    return skill &&
           unit_mgr::use_skill(*this, util_target::make_target_list_all(*this, unit_enum::target_range::ALL),
                               {.skill_index = skill->index, .ratio = skill->ratio});
}

unit_enum::target_range monster::target_range() const {
    // Without a class there is no target rule: range and type are NONE and the count is -1.
    return class_ ? class_->target_range : unit_enum::target_range::NONE;
}

unit_enum::target_type monster::target_type() const {
    return class_ ? class_->target_type : unit_enum::target_type::NONE;
}

int monster::target_count() const { return class_ ? class_->target_count : -1; }

}  // namespace ns_unit::monster
