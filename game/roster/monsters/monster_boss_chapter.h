#pragma once
#include "engine/base/block_pool.h"
#include "game/roster/monsters/monster.h"
#include "game/roster/monsters/monster_boss_phase_log.h"

namespace ns_unit::monster {

struct monster_active_data;

// The boss of a chapter. Each of its phases is a monster class. While a next phase exists, damage leaves it
// at 1 HP, and its next update switches the class. Its skill gauge is the unit's SKILL countdown: once that
// has run out, the next attack is the class's active skill.
class monster_boss_chapter : public monster {
  public:
    static constexpr int PHASE_FIRST = 1;
    static constexpr int HP_FLOOR_PHASE = 1;
    static constexpr float GAUGE_HASTE_HP_RATIO = 0.5f;

    bool reset(bool in_need_reset_detail) override;
    bool battle_start(bool in_is_force) override;
    bool update_brain(float in_time_elapsed, bool in_need_update_cooltime) override;
    void dispose() override;

    bool is_boss_all() const override { return true; }
    bool is_boss_chapter() const override { return true; }
    int phase() const override;
    bool has_next_phase() const;
    BBNumber clamp_hp_damage_for_phase(BBNumber in_damage) override;

    const monster_active_data* active_data() const;  // of the current phase; null for none
    bool is_skill_gauge_full() const;
    float skill_gauge_remain_cooltime() const override;  // -1 without a gauge
    float skill_gauge_cooltime_max() const override { return skill_gauge_duration_; }
    bool is_boss_active_casting() const override { return is_active_casting_; }

    bool is_attack_cooltime_ok() const override;
    bool is_basic_state_ready_enable() const override;
    bool attack_ready() override;
    bool attack_start(std::span<const unit_bullet_info> in_bullet_info_list = {},
                      std::span<const vec2> in_bullet_pos_list = {}) override;
    bool use_skill() override;
    bool do_after_attack() override;
    unit_enum::target_range target_range() const override;
    unit_enum::target_type target_type() const override;
    int target_count() const override;

  private:
    void onCooltimeEnd(cooltime_type in_type, int in_cooltime_id) override;
    void onCooltimePassed(cooltime_type in_type, float in_remain_time, int in_cooltime_id) override;

    void do_phase_transition();
    void clear_phase_state();
    void phase_log_start();
    void phase_log_end(monster_boss_phase_log::end_reason in_reason);

    void add_skill_gauge_cooltime(bool in_is_phase_start);
    void run_skill_gauge(float in_remain_sec);
    void check_gauge_haste();
    float gauge_haste_ratio() const;
    float gauge_haste_time_multiply() const;
    void dispatch_skill_gauge_refresh();

    bool is_active_due() const;
    const monster_active_data* active_data_for_action() const;
    bool use_boss_active();
    void hit_with_active(const monster_active_data& in_active, const pooled_vector<ref<unit>>& in_targets);
    void apply_active_effect(const monster_active_data& in_active, unit& inout_target);
    int find_hurt_effect_divide(const monster_active_data& in_active) const;
    bool is_hurt_effect_dot() const;

    int phase_ = PHASE_FIRST;
    bool is_phase_transition_pending_ = false;
    bool is_phase_link_broken_ = false;  // the next class is missing, so this phase is the last
    bool is_active_casting_ = false;
    bool is_gauge_haste_applied_ = false;
    float skill_gauge_duration_ = 0;  // seconds; 0: no gauge
    monster_boss_phase_log phase_log_;
};

}  // namespace ns_unit::monster
