#pragma once
#include "game/battle/scene_objects/units/unit_obj.h"

class CustomColor;
class custom_color_img;
class label;
namespace ns_unit_obj {
class cooltime_gauge;
}
namespace ns_unit_ui {
class obj_bubble;
class obj_unit;
}  // namespace ns_unit_ui

namespace ns_unit_obj::soldier_obj {

// A soldier's card in the battle HUD; soldiers do not stand on the battlefield. To attack, the card jumps and
// asks for a cut-in (soldier_obj_skill_use), whose animation decides when the skill takes effect.
class soldier_obj : public unit_obj {
  public:
    static constexpr float HP_RATIO_LOW = 0.2f;

    void bind(binder& b) override;
    void listen() override;

    bool set_info(ns_unit::unit& in_unit);  // false, and empty, unless it is a soldier
    void reset() override;
    void set_slot(int in_slot);  // shows the slot's formation
    int slot() const { return slot_; }
    int soldier_index() const { return unit_index(); }

    bool use_skill();  // the skill takes effect; false unless the card waits for that
    bool is_skill_ani_ing() const { return is_skill_ani_ing_; }

    vec2 pos() const override { return body().world_position(); }
    vec2 hurt_pos() const override;
    vec2 damage_string_pos() const override { return hurt_pos(); }
    std::optional<area> rect_local() const override { return std::nullopt; }
    std::optional<area> rect_world() const override;

  protected:
    bool ani_attack(bool in_is_critical) override;
    bool do_dead() override;
    bool do_revival() override;
    void do_hurt_effect() override;
    void hide_effects() override;
    bool set_hp_gauge(gauge_refresh_type in_type) override;
    bool set_shield_obj(gauge_refresh_type in_type) override;
    void refresh_cooltime() override;
    std::span<const ns_ability::ability_stat_data> ability_list_backup() const override;

  private:
    void onClick();
    void onResetIngameInfo();
    void set_icons();
    void show_alive(bool in_is_alive);  // a dead soldier is grey and still
    void set_hp_text();
    void play_skill_motion();
    void stop_skill_motion();

    ref<cooltime_gauge> cooltime_gauge_;
    ref<ns_unit_ui::obj_unit> obj_unit_;
    ref<ns_unit_ui::obj_bubble> obj_bubble_;
    ref<label> txt_hp_, txt_formation_type_;
    ref<CustomColor> custom_color_txt_hp_;
    ref<custom_color_img> img_grade_, img_formation_, img_faction_, img_weapon_, img_hp_;
    ref<node> contents_, game_obj_effect_hp_low_, game_obj_effect_shield_, game_obj_effect_skill_;
    std::string str_hp_;  // reused, so that a hit allocates nothing
    tween skill_motion_;
    int slot_ = -1;
    bool is_skill_ani_ing_ = false;
};

}  // namespace ns_unit_obj::soldier_obj
