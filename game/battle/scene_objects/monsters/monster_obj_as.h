#pragma once
#include "game/battle/scene_objects/monsters/monster_obj_chapter_boss.h"

namespace ns_unit_obj::monster_obj {

// The boss of chapter 3. At phase 2 a second body drops in from above the screen while the battle waits. When
// a story is due at that moment, the boss holds the battle until the story makes it appear or releases it.
class monster_obj_as : public monster_obj_timeline_boss {
  public:
    void bind(binder& b) override;
    void listen() override;
    void update() override;
    void reset() override;

    // ---- for the phase story; all do nothing unless the boss holds the battle
    bool do_phase_story_hide();     // hides both bodies
    float do_phase_story_appear();  // starts the entrance; returns the seconds to wait for it, 0 for none
    bool do_phase_story_release();  // shows the current phase's body without an entrance

    bool is_appear_ani_playing() const { return is_appear_ani_ing_; }

  protected:
    void onBossPhaseChange() override;
    unit_obj_model_abstract* current_model() const override;
    bool do_dead() override;
    bool ani_real_idle() override {
        return !is_appear_ani_ing_ && monster_obj_timeline_boss::ani_real_idle();
    }
    bool ani_real_walk() override {
        return !is_appear_ani_ing_ && monster_obj_timeline_boss::ani_real_walk();
    }
    bool ani_real_attack_ready() override {
        return !is_appear_ani_ing_ && monster_obj_timeline_boss::ani_real_attack_ready();
    }

  private:
    static constexpr int PHASE_NONE = 0, PHASE_1 = 1, PHASE_2 = 2;

    void check_phase();
    void show_phase(int in_phase);
    int story_phase() const;
    bool appear_start();
    void appear_clear();
    float appear_move_duration() const;

    ref<unit_obj_model_skel> model_phase_2_;
    float appear_duration_max_ = 4;   // seconds after which the entrance is ended by force
    float appear_move_duration_ = 3;  // seconds of the drop
    float appear_move_offset_ = 1;    // world units above the screen at which the drop starts

    int phase_applied_ = PHASE_NONE;
    bool is_phase_story_hold_ = false;
    bool is_appear_ani_ing_ = false, did_appear_ani_end_ = false;
    float appear_time_ = 0;
    tween tween_appear_;
};

}  // namespace ns_unit_obj::monster_obj
