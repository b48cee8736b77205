#pragma once
#include "engine/ui/press_target.h"
#include "game/battle/scene_objects/units/unit_obj.h"

namespace ns_unit_obj {
class cooltime_gauge;
class unit_obj_model_skel;
}  // namespace ns_unit_obj

namespace ns_unit_obj::monster_obj {

// An enemy on the battlefield. Most that don't shoot lunge towards the player while the camera zooms in;
// a tap opens its information. The hit box and the place of the bars come from the figure's bones. A
// monster's template (prefab/unit/monster/) decides which subclass it uses.
class monster_obj : public unit_obj, public press_target {
  public:
    void bind(binder& b) override;
    void init() override;
    void listen() override;
    void update() override;
    void click(const pointer& in_finger) override;

    bool set_info(ns_unit::unit& in_unit);  // false unless it is a monster
    void reset() override;
    void reveal();  // shows it with its appear clip
    int monster_index() const { return unit_index(); }
    bool is_phase_2() const;

    vec2 pos() const override { return body().world_position(); }
    void set_pos(vec2 in_pos);  // lower on the screen is nearer
    void set_scale_factor(float in_factor) { body().set_scale(scale_origin_ * in_factor); }
    vec2 hurt_pos() const override { return body().to_world(hurt_point_); }
    vec2 skill_pos() const override { return body().to_world(skill_point_); }
    vec2 damage_string_pos() const override;
    std::optional<area> rect_local() const override { return rect_; }
    std::optional<area> rect_world() const override;
    float shake_amount_multiply() const override;

    // The node that a track of the background's skill timeline stands for; null for none.
    virtual node* find_timeline_bind_target(std::string_view /*in_key*/) const { return nullptr; }

  protected:
    bool do_attack_ani(bool in_is_critical) override;
    bool do_attack_ani_end() override;
    bool do_dead() override;
    void do_hurt_effect() override;
    void show_attack_effect() override { restart_effect(game_obj_attack_effect_); }
    void hide_effects() override;
    bool ani_attack(bool in_is_critical) override;
    bool set_hp_gauge(gauge_refresh_type in_type) override;
    void refresh_cooltime() override;
    bool is_ability_list_pos_using() const override { return true; }
    virtual bool need_move_before_atk() const;

    unit_obj_model_skel* current_body() const;
    void fit_to_bodies(std::initializer_list<const unit_obj_model_skel*> in_bodies);

  private:
    enum class lunge : int { NONE, FORWARD, BACK };

    tween move_for_attack(lunge in_direction);

    ref<cooltime_gauge> cooltime_gauge_;
    ref<node> overhead_, game_obj_attack_effect_;
    std::optional<area> rect_;
    vec2 hurt_point_, skill_point_;  // local
    float shake_amount_multiply_ = 1, shake_amount_multiply_phase_2_ = 0;
    float scale_origin_ = 1;

    lunge lunge_ = lunge::NONE;
    tween lunge_move_;
    float lunge_part_ = 0;  // 0 in its row, 1 fully forward
    float pos_y_before_atk_ = 0, scale_value_before_atk_ = 1;
};

}  // namespace ns_unit_obj::monster_obj
