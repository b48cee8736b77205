#pragma once
#include <vector>

#include "engine/base/color.h"
#include "engine/base/routine.h"
#include "game/battle/scene_objects/backgrounds/bg_item.h"

class drawable;
class timeline;

namespace ns_bg {

// The room of a chapter boss, which stages the fight: a zoom on arrival, tremors, an effect layer for each
// phase, a tint once the boss is dead, and the timeline of its skill. The boss object asks for the skill and
// is notified of its hit and end through bg_mgr. docs/backgrounds.md lists the parts and attributes.
class bg_item_chapter_boss : public bg_item {
  public:
    void bind(binder& b) override;
    void init() override;
    void listen() override;
    void update() override;
    void became_inactive() override;

    void set_to_battle_info() override;  // also the boss's position; starts the tremors and the arrival zoom

  private:
    struct skill_sequence {
        ref<timeline> player;
        float time_start = 0, time_hit = 0, time_end = 0;  // seconds into the timeline
    };
    struct zoom {
        float amount;  // factor on the camera's size
        float duration;
    };
    struct skill_progress {
        const skill_sequence* sequence = nullptr;  // null while none plays
        bool did_zoom_back = false, did_hit = false, did_end = false;
    };

    void refresh_effect();

    void start_zoom_enter();
    routine release_zoom_enter();
    void stop_zoom_enter();

    void play_skill_timeline();
    void update_skill();
    void reset_skill_timeline();
    void end_skill();

    void restart_shake_idle();
    routine shake_idle();

    ref<node> game_obj_effect_default_, game_obj_effect_phase_2_, game_obj_effect_clear_, game_obj_treasure_,
        game_obj_npc_;
    ref<node> transform_boss_;
    std::vector<ref<drawable>> sprite_list_clear_tint_;
    std::vector<color> colors_before_tint_;
    color color_clear_tint_{0, 0, 0, 1};

    zoom zoom_enter_{0, 0.5f}, zoom_combat_{1, 1}, zoom_skill_{1.6f, 1};
    float zoom_enter_restore_duration_ = 0.8f, zoom_restore_duration_ = 1;
    float time_skill_zoom_out_ = 0;  // seconds into the timeline at which the camera returns early; 0: never
    bool did_arrive_ = false, is_zoom_enter_ing_ = false;
    routine_handle zoom_release_;

    skill_sequence skill_{.time_start = 1.367f, .time_hit = 5.2f, .time_end = 7.4f}, skill_phase_2_;
    skill_progress skill_now_;
    float shake_amount_multiply_ = 2;  // from the skill's hit to its end

    vec2 shake_idle_power_{0.6f, 1.2f}, shake_idle_duration_{0.7f, 1.6f},
        shake_idle_rest_{0.5f, 1.4f};  // ranges
    float shake_idle_power_multiply_phase_2_ = 1.5f;
    routine_handle shake_idle_;
    bool is_shake_idle_rest_ing_ = false;
};

}  // namespace ns_bg
