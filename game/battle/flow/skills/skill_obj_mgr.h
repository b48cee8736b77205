#pragma once
#include "engine/base/block_pool.h"
#include "game/battle/flow/action_cue.h"
#include "game/battle/flow/skills/skill_obj_controller.h"

namespace ns_skill_obj {

// Turns a skill use into hits. While a skill plays, the battle's action pause holds. A view is optional:
// phases that nobody takes pass at once.
class skill_obj_mgr : public manager<skill_obj_mgr> {
  public:
    using unit = ns_unit::unit;
    using skill_index = ns_skill::skill_enum::index;

    static constexpr int HIT_DELAY_FRAME_MAX = 4;  // spreads the hits on several targets

    event<const skill_obj_data&> event_make;  // a use begins
    // Show the controller's current phase. A cast or projectile hands over at its effect moment.
    event<skill_obj_controller&, ns_battle::action_cue> event_phase_play;
    event<skill_obj_controller&> event_phase_stop;  // hide it
    event<skill_obj_controller&> event_skill_obj_complete;
    event<unit&> event_effect_external;  // the effect moment of make_skill_effect_only
    folded_event<> event_dps_ing_refresh;

    bool make_skill(unit& in_from, const pooled_vector<unit*>& in_targets,
                    const ns_skill::skill_effect_data& in_effect, int in_delay_frame = -1);
    // Only shows the skill; the user deals its own damage on event_effect_external. False during a skip.
    bool make_skill_effect_only(unit& in_from, const pooled_vector<unit*>& in_targets, skill_index in_skill);
    bool do_effect(const skill_obj_data& in_data);
    bool do_effect_each(const skill_obj_data& in_data, unit& in_target);

    void update(float in_time_elapsed);
    void reset();  // drops every playing skill and pending hit

    // ---- the player's damage-over-time skills in progress; an index may be listed more than once
    bool dps_ing_item_add(skill_index in_skill);
    bool dps_ing_item_remove(skill_index in_skill);
    bool is_dps_ing_exist(skill_index in_skill) const;
    void dps_ing_reset();

  private:
    friend class skill_obj_controller;

    void dispatch_make(skill_obj_data in_data, int in_delay_frame);
    void make_item(const skill_obj_data& in_data);
    void onSkillObjComplete(skill_obj_controller& in_controller);
    void refresh_active_count();
    bool do_effect_attack(const skill_obj_data& in_data);
    bool schedule_hit(const skill_obj_data& in_data, unit& in_target, bool in_is_area,
                      int in_attack_group_id);

    std::vector<std::unique_ptr<skill_obj_controller>> playing_list_;  // completed ones leave in update()
    std::vector<skill_index> dps_ing_skill_list_;
};

}  // namespace ns_skill_obj
