#pragma once
#include "engine/base/vec.h"
#include "game/battle/flow/battle_enum.h"
#include "game/battle/flow/team_enum.h"
#include "game/core/manager.h"

namespace ns_unit {
class unit;
}

namespace ns_battle {

// The state of the running battle. Its main job is the action pause: outside the arena, while an attack, a
// skill, a shot, an item or a boss animation plays, countdowns, new attacks and the battle clock wait.
class battle_info_mgr : public manager<battle_info_mgr> {
  public:
    using mode = battle_enum::battle_mode;

    // Scene layout in world units, written by the background and the backpack HUD.
    struct bg_info {
        vec2 pos_boss;
        vec2 pos_bag_my;
        vec2 pos_bag_enemy;
        float bg_width = 0;
        float bg_width_pixel = 0;
        float bg_height = 0;
        vec2 bg_pos_center;
        vec2 bg_art_size;
        vec2 bg_art_pos_center;
    };

    void reset();  // everything but is_scene_packet_send

    // ---- mode
    mode battle_mode() const { return battle_mode_; }
    void set_battle_mode(mode in_mode);  // raises event_battle_mode_refresh, also for the same mode
    bool is_battle_ing() const { return battle_mode_ != mode::NONE; }
    bool is_battle_normal_ing() const { return battle_mode_ == mode::NORMAL; }
    bool is_battle_skip_ing() const { return battle_mode_ == mode::SKIP; }
    bool is_realtime_mode() const;  // the arena: nothing pauses

    // ---- action pause
    bool action_start();            // false in realtime mode
    void action_end();              // unconditionally
    bool refresh_action_ing_end();  // ends the pause unless something holds it; true if none runs afterwards
    bool is_action_ing() const { return now_.is_action_ing && !is_realtime_mode(); }
    bool is_action_ing_unit(ns_team::team_enum::team_type in_team) const;
    bool is_unit_update_enable() const { return !is_action_ing() && !is_battle_skip_ing(); }

    // ---- what holds the pause, besides acting units
    bool is_boss_skill_ani_ing() const { return now_.is_boss_skill_ani_ing; }
    void set_is_boss_skill_ani_ing(bool in_is) { now_.is_boss_skill_ani_ing = in_is; }
    bool is_bullet_ing() const { return now_.is_bullet_ing; }
    void set_is_bullet_ing(bool in_is) { now_.is_bullet_ing = in_is; }
    int equipment_obj_active_count() const { return now_.equipment_obj_active_count; }
    void set_equipment_obj_active_count(int in_count) { now_.equipment_obj_active_count = in_count; }
    int skill_obj_active_count() const { return now_.skill_obj_active_count; }
    void set_skill_obj_active_count(int in_count) { now_.skill_obj_active_count = in_count; }

    // ---- battle clock: the seconds that enrage and exhaustion count
    bool is_battle_clock_stop() const;
    bool is_time_stop_exist() const { return false; }  // no ability stops time
    float battle_clock_time() const { return now_.battle_clock_time; }
    bool add_battle_clock_time(float in_sec);
    void reset_battle_clock();  // also forgets the cut-ins
    int skill_cutin_count() const { return now_.skill_cutin_count; }
    void add_skill_cutin() { ++now_.skill_cutin_count; }
    bool sub_skill_cutin();

    // ---- enemies
    ns_unit::unit* unit_boss_chapter() const;
    void set_unit_boss_chapter(ns_unit::unit* in_unit);
    bool is_boss_phase_story_pending() const { return now_.is_boss_phase_story_pending; }
    void set_is_boss_phase_story_pending(bool in_is) { now_.is_boss_phase_story_pending = in_is; }
    int enemy_count_when_battle_start() const { return now_.enemy_count_when_battle_start; }
    void set_enemy_count_when_battle_start(int in_count) { now_.enemy_count_when_battle_start = in_count; }
    int enemy_kill_count() const { return now_.enemy_kill_count; }
    void set_enemy_kill_count(int in_count) { now_.enemy_kill_count = in_count; }

    // ---- the blow that fells the last of a party, which is seen before the result covers it
    void set_party_fell();
    bool is_showing_last_blow() const;

    // ---- scene
    bg_info bg;
    void reset_bg_info() { bg = {}; }
    bool is_pos_boss_using() const;  // the enemy stands at bg.pos_boss
    bool is_scene_packet_send() const { return is_scene_packet_send_; }
    void set_is_scene_packet_send(bool in_is) { is_scene_packet_send_ = in_is; }

  private:
    bool is_action_held() const;

    mode battle_mode_ = mode::NONE;
    bool is_scene_packet_send_ = false;
    struct {
        bool is_action_ing = false;
        bool is_boss_skill_ani_ing = false;
        bool is_boss_phase_story_pending = false;
        bool is_bullet_ing = false;
        int equipment_obj_active_count = 0;
        int skill_obj_active_count = 0;
        ref<ns_unit::unit> unit_boss_chapter;
        int enemy_count_when_battle_start = 0;
        int enemy_kill_count = 0;
        int skill_cutin_count = 0;
        float battle_clock_time = 0;
        double party_fell_at = -1;  // real time
    } now_;
};

}  // namespace ns_battle
