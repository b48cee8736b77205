#pragma once
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/base/owner.h"
#include "engine/base/vec.h"
#include "game/app/game_enum.h"
#include "game/battle/abilities/cooltime/cooltime_enum.h"
#include "game/battle/flow/skills/skill_enum.h"
#include "game/battle/units/brain/brain_unit.h"
#include "game/battle/units/stats/unit_play_stat.h"
#include "game/battle/units/stats/unit_stat.h"
#include "game/battle/units/unit_data.h"
#include "game/roster/monster_enum.h"

namespace ns_ability {
class ability_container;
}
namespace ns_buff {
struct active_buff_data;
}
namespace ns_cooltime {
class cooltime;
}
namespace ns_equipment {
class equipment_info_abstract;
}
namespace ns_unit_obj {
class unit_obj;
}

namespace ns_unit {

class unit;

// Who gave a heal or a shield, for the damage meter.
struct effect_source {
    unit* from = nullptr;
    const ns_equipment::equipment_info_abstract* equipment = nullptr;
};

// How hard a hit is on shields. A shield loses
//     damage * ((is_double ? 2 : 1) + ratio_add_team) * mul * (1 + ratio_add)
// where terms that are not above zero are left out.
struct shield_damage {
    bool is_double = false;
    BBNumber ratio_add;
    BBNumber ratio_add_team;
    BBNumber mul;

    BBNumber factor() const;
};

// What a unit lost to one hit.
struct hurt_result {
    BBNumber hp_damage;
    BBNumber shield_damage_absorbed;
    bool is_shield_broken = false;
};

struct dead_options {
    bool is_direct = false;  // skip the death animation and the sounds
};

// A fighter: the base of the hero, soldiers and monsters. Its team owns it; keep a ref<unit> across frames.
// It never touches its scene object, and raises events on unit_obj_mgr instead. See docs/battle_units.md.
class unit : public owner {
  public:
    using state_type = unit_enum::state_type;
    using team_type = ns_team::team_enum::team_type;
    using cooltime_type = ns_cooltime::cooltime_enum::type;
    using buff_index = ns_buff::buff_enum::index;
    using gauge_refresh_type = game_enum::gauge_refresh_type;

    static constexpr float POISON_SHIELD_DAMAGE_RATIO = 0.5f;

    unit();
    unit(const unit&) = delete;
    ~unit() override;

    // ---- lifecycle
    // Copies the make data, levels included, and builds the attack behaviour. A subclass then calls
    // data().set_table_info(row). False for a second call, unless the unit is reused.
    virtual bool init(const unit_make_data& in_make_data, bool in_is_reuse = false);
    // Clears the per-battle state. With detail it also recomputes the stats and starts the countdowns.
    virtual bool reset(bool in_need_reset_detail);
    virtual bool reset_stat(bool in_is_force) = 0;  // recomputes the stats and HP max for the current battle
    virtual bool battle_start(bool in_is_force);    // force: enter the basic state from any other
    virtual bool update_brain(float in_time_elapsed, bool in_need_update_cooltime);
    virtual void dispose();  // the unit is dead and inert afterwards, and every ref to it reads null

    // ---- parts
    unit_data& data() { return data_; }
    const unit_data& data() const { return data_; }
    unit_stat& stat() { return stat_; }
    const unit_stat& stat() const { return stat_; }
    unit_play_stat& play_stat() { return play_stat_; }
    const unit_play_stat& play_stat() const { return play_stat_; }
    ns_ability::ability_container& ability_container() const { return *ability_container_; }
    ns_cooltime::cooltime& cooltime() const { return *cooltime_; }
    brain_unit& brain() { return brain_; }
    // Null before init(), and for a kind that never attacks.
    unit_attack_normal* unit_attack() const { return brain_.unit_attack(); }
    ns_unit_obj::unit_obj* unit_obj() const { return unit_obj_.get(); }
    void set_unit_obj(ns_unit_obj::unit_obj* in_obj);

    // ---- identity
    int id() const { return data_.base.id; }
    unit_enum::unit_type unit_type() const { return data_.base.unit_type; }
    int unit_index() const { return data_.base.unit_index; }  // in the table of its kind
    team_type team() const { return data_.base.team; }
    int lv() const { return data_.base.lv; }
    int awakening_lv() const { return data_.base.awakening_lv; }
    unit_enum::make_type make_type() const { return data_.base.make_type; }
    int maker_id() const { return data_.base.maker_id; }
    unit_enum::formation_type formation_type() const { return data_.base.formation_type; }
    const std::string& unit_name() const { return data_.name; }          // as the player reads it
    const std::string& instance_name() const { return instance_name_; }  // for logs: "m_aldo_2001"
    void name_set(std::string in_name) { instance_name_ = std::move(in_name); }
    bool is_hero() const { return unit_type() == unit_enum::unit_type::HERO; }
    bool is_soldier() const { return unit_type() == unit_enum::unit_type::SOLDIER; }
    bool is_monster() const { return unit_type() == unit_enum::unit_type::MONSTER; }
    bool did_init() const { return data_.did_init; }

    // ---- states
    state_type current_state_type() const { return brain_.current_state_type(); }
    bool is_state_dead() const { return current_state_type() == state_type::DEAD; }
    bool is_state_dead_ani() const { return current_state_type() == state_type::DEAD_ANI; }
    bool is_state_attack_ing() const { return current_state_type() == state_type::ATTACK_ING; }
    bool is_state_attack() const {
        return current_state_type() == state_type::ATTACK || is_state_attack_ing();
    }
    bool is_state_appear() const { return current_state_type() == state_type::APPEAR; }
    bool is_state_hurt() const { return current_state_type() == state_type::HURT; }
    bool is_action_enable_state() const;  // it has a state, and is not dying, stunned or appearing
    bool is_state_action_ing() const;     // it holds the battle's action pause

    // Unguarded: for IDLE, IDLE_COOLTIME, READY, APPEAR and STUN.
    bool set_state(state_type in_state, state_type in_check_current_state = state_type::NONE);
    bool set_state_attack();
    bool set_state_attack_ing();
    bool set_state_hurt(bool in_is_force = false);  // only a forced one interrupts ATTACK
    bool set_state_dead();                          // these two need a unit whose HP is gone
    bool set_state_dead_ani();
    bool set_basic_state();
    // Chooses the basic state (READY, or IDLE_COOLTIME for a unit that cannot attack) and enters it if the
    // current state allows an action, or when forced.
    bool reset_basic_state(bool in_is_change_force);
    void reset_state() { brain_.reset_state(); }  // no state at all, without running an exit

    // ---- HP and shield
    BBNumber hp() const { return play_stat_.hp(); }
    BBNumber hp_prev() const { return play_stat_.hp_prev(); }
    BBNumber hp_max() const { return play_stat_.hp_max(); }
    BBNumber shield() const { return play_stat_.shield(); }
    BBNumber shield_max() const { return play_stat_.shield_max(); }
    float hp_ratio() const;
    float shield_ratio() const;
    bool is_hp_max() const { return play_stat_.is_hp_max(); }
    bool is_shield_exist() const { return play_stat_.is_shield_exist(); }
    bool is_dead() const { return hp().IsZeroOrBelow(); }  // HP is whole, so this is "below HP_MIN"
    bool is_heal_blocked() const;

    // Takes a hit's damage from the shield, then from the HP. The caller handles a death that follows.
    hurt_result hurt(BBNumber in_damage, const shield_damage& in_shield = {});
    bool sub_hp(BBNumber in_value, bool in_is_using_shield, const shield_damage& in_shield = {});
    bool sub_hp_ratio(BBNumber in_ratio, bool in_is_using_shield);  // of HP max
    // Heal bonuses and reductions are the healer's job: util_buff_heal::calc_buff.
    bool add_hp(BBNumber in_value, const effect_source& in_source = {});
    bool add_hp_ratio(BBNumber in_ratio, bool in_is_revival, const effect_source& in_source = {});
    bool add_hp_max(BBNumber in_value);
    bool mul_hp_max(BBNumber in_ratio);
    bool sub_hp_max(BBNumber in_value);
    // With a duration above 0 the part that fitted under the cap expires after that many seconds.
    bool add_shield(BBNumber in_value, bool in_is_refresh_immediate = true,
                    const effect_source& in_source = {}, float in_duration = 0);
    bool sub_shield(BBNumber in_value);
    bool reset_shield();
    bool dead(const dead_options& in_options = {});  // false when it is dying already
    virtual void refresh_hp_gauge(gauge_refresh_type in_type);
    void refresh_shield_gauge(gauge_refresh_type in_type);

    // ---- damage over time; the amounts are kept in data() under the buff's countdown id
    bool hurt_using_dps(int in_cooltime_id, cooltime_type in_type);
    bool use_poison_explosion(int in_cooltime_id);

    // ---- countdowns; for other options use cooltime().add_item
    // Starts or restarts the type's one entry. Returns its id, or -1.
    int add_cooltime(cooltime_type in_type, float in_duration, bool in_is_buff_type = false);
    bool is_exist_cooltime(cooltime_type in_type) const;
    float get_remain_cooltime(cooltime_type in_type) const;  // 0 when none runs
    // Does nothing while the battle holds its units, unless forced.
    bool update_cooltime(float in_time_elapsed, cooltime_type in_type = cooltime_type::NONE,
                         bool in_is_force = false);
    bool update_cooltime_buff(float in_time_elapsed);
    void reset_cooltime();  // with the records that buffs keep under countdown ids

    // ---- buffs; util_buff puts them on
    pooled_vector<ns_buff::active_buff_data> active_buff_list() const;  // for the icons
    bool buff_end(cooltime_type in_type, int in_id);
    // Ends a buff early. The fallback is restored when the countdown is gone already.
    bool cancel_buff_by_id(int in_cooltime_id, buff_index in_fallback = buff_index::NONE);
    bool recover_status(buff_index in_index);      // ends every entry of one buff
    void reset_buff() { stat_.reset_buff(true); }  // keeps the lasting entries
    bool has_agro() const { return is_exist_cooltime(cooltime_type::BUFF_AGRO); }
    bool has_dot(buff_index in_index) const { return data_.has_dot_instance(in_index); }
    bool has_debuff() const;
    bool is_ignore_agro_using_ability() const;
    bool set_hurt_reduce_single_target_after_skill_use(float in_ratio_fraction, float in_duration);
    float hurt_reduce_single_target_ratio() const;

    bool sub_atk_speed_add_battle_start_count();  // after each attack; the last one cancels the buff
    bool cancel_atk_speed_add_battle_start_buff();
    bool cancel_atk_add_all_battle_start_times_buff();
    bool cancel_atk_add_soldier_battle_start_times_buff();
    bool cancel_atk_add_random_battle_start_buff();

    // ---- attack
    virtual bool attack_ready();  // starts the attack animation
    // The moment of the hit. Without bullet kinds and their start positions it is a direct hit.
    virtual bool attack_start(std::span<const unit_bullet_info> in_bullet_info_list = {},
                              std::span<const vec2> in_bullet_pos_list = {});
    bool add_attack_cooltime(bool in_is_init);  // (re)starts the attack interval; init: a battle's first
    bool sub_attack_cooltime_remain(float in_sec);
    float attack_remain_cooltime() const { return get_remain_cooltime(cooltime_type::ATTACK); }
    float attack_cooltime() const;  // the interval that a first attack would get now
    float attack_cooltime_view();   // the full length of the cooldown gauge
    float attack_speed() const { return static_cast<float>(stat_.attack_speed()); }
    bool is_attack_state_ready() const;

    bool set_target(const unit* in_target);  // keeps the old target when this one cannot be hurt
    void reset_target() { data_.target_id = -1; }
    int target_id() const { return data_.target_id; }
    unit* target_unit() const;

    // ---- what the unit kinds override
    virtual bool is_attack_cooltime_ok() const;
    virtual bool is_hurt_enable() const;  // can be targeted and hit
    virtual bool is_attack_enable() const { return !is_dead() && attack_speed() > 0; }
    virtual bool is_basic_state_ready_enable() const { return is_attack_enable(); }
    virtual bool is_stun_ing() const { return false; }
    virtual bool is_force_critical_now() const { return false; }
    virtual bool is_skill_shield_double() const { return false; }
    virtual bool is_skill_auto() const { return true; }
    virtual bool is_backpack_using() const { return false; }
    virtual bool is_reset_stat_from_backup() const { return false; }  // its HP comes from the previous battle
    virtual unit_enum::target_range target_range() const { return unit_enum::target_range::NONE; }
    virtual unit_enum::target_type target_type() const { return unit_enum::target_type::NONE; }
    virtual int target_count() const { return 1; }  // below 1: everybody in range
    virtual int skin_index() const { return -1; }
    virtual int row() const { return -1; }
    virtual monster::monster_enum::type_ingame type_ingame() const { return {}; }

    virtual bool is_boss_all() const { return false; }
    virtual bool is_boss_chapter() const { return false; }
    virtual bool is_boss_or_elite() const { return false; }
    virtual bool is_boss_hp_enable() const { return false; }
    bool is_boss_gauge_using() const { return is_boss_hp_enable() && team() == team_type::ENEMY_TEAM; }
    virtual int phase() const { return 1; }
    virtual bool is_boss_active_casting() const { return false; }
    virtual float skill_gauge_remain_cooltime() const { return -1; }
    virtual float skill_gauge_cooltime_max() const { return 0; }

    virtual bool use_skill() { return false; }
    virtual bool is_skill_cooltime_ok(int /*in_slot*/) const { return false; }
    bool is_skill_use_enable(int in_slot) const;
    virtual bool do_after_attack() { return true; }
    virtual bool do_after_hurt(unit& /*in_unit_from*/, ns_skill::skill_enum::index) { return !is_dead(); }
    void do_after_enemy_kill(int in_attack_group_id);
    virtual BBNumber clamp_hp_damage_for_phase(BBNumber in_damage) { return in_damage; }
    virtual bool refresh_hp_max() { return true; }
    virtual bool heal_hp_using_equipment(const ns_equipment::equipment_info_abstract& in_equipment,
                                         BBNumber& out_heal);
    virtual bool add_shield_using_equipment(const ns_equipment::equipment_info_abstract&) { return false; }

  protected:
    virtual void onCooltimeEnd(cooltime_type in_type, int in_cooltime_id);
    virtual void onCooltimePassed(cooltime_type in_type, float in_remain_time, int in_cooltime_id);
    virtual void onCooltime1SecPassed(cooltime_type in_type, float in_remain_time, int in_cooltime_id);

  private:
    bool check_add_live_cooltime();
    void add_ability_cooltime();
    bool restore_buff(buff_index in_index, int in_cooltime_id);
    bool cancel_battle_start_buff(int& inout_cooltime_id, buff_index in_index);
    bool heal(BBNumber in_value, const effect_source& in_source);
    void buff_shield_ratio_soldier(BBNumber& inout_value) const;
    void update_shield_timed(float in_time_elapsed);
    void hurt_over_time(BBNumber in_damage, unit* in_maker, const shield_damage& in_shield);

    unit_data data_;
    unit_stat stat_;
    unit_play_stat play_stat_;
    std::unique_ptr<ns_ability::ability_container> ability_container_;
    std::unique_ptr<ns_cooltime::cooltime> cooltime_;
    brain_unit brain_{*this};
    ref<ns_unit_obj::unit_obj> unit_obj_;
    std::string instance_name_;
};

}  // namespace ns_unit
