#pragma once
#include "engine/base/block_pool.h"
#include "engine/base/cues.h"
#include "game/battle/flow/skills/skill_effect_data.h"
#include "game/battle/flow/skills/skill_obj_info.h"

namespace ns_unit {
class unit;
}

namespace ns_skill_obj {

// One use of a skill on its way to the targets.
struct skill_obj_data {
    ns_skill::skill_effect_data skill_effect_data;
    ref<ns_unit::unit> unit_from;
    pooled_vector<ref<ns_unit::unit>> target_list;
    bool is_damage_external = false;  // deals no damage: event_effect_external is raised instead

    ns_skill::skill_enum::index skill_index() const { return skill_effect_data.skill_index(); }
};

// Steps one skill use through its phases and decides when it takes effect: at the impact's effect moment, or
// at the latest when it completes. Each phase is offered to the view through skill_obj_mgr::event_phase_play.
class skill_obj_controller : public referable, public pooled {
  public:
    static constexpr float PHASE_TIME_LIMIT_SEC = 5;  // how long a view may take to report back

    skill_obj_controller(skill_obj_data in_data, skill_obj_info in_info);

    void play();
    void update(float in_time_elapsed) { cues_.pass(in_time_elapsed); }
    void cancel();  // ends it without effect

    const skill_obj_data& data() const { return data_; }
    const skill_obj_phase_data& current_phase() const { return info_.phase_list[current_phase_index_]; }
    bool did_complete() const { return did_complete_; }

  private:
    void start_phase(int in_index);
    void stop_phase();
    void on_phase_effect();
    void on_phase_end();
    void do_effect();
    void do_complete();
    void finish();

    skill_obj_data data_;
    skill_obj_info info_;
    cues cues_;
    int current_phase_index_ = 0;
    int do_effect_count_max_ = 1;
    int do_effect_count_current_ = 0;
    bool is_phase_playing_ = false;
    bool did_phase_effect_ = false;
    bool is_dps_listed_ = false;
    bool did_complete_ = false;
};

}  // namespace ns_skill_obj
