#pragma once
#include <optional>
#include <span>
#include <string_view>
#include <vector>

#include "engine/base/area.h"
#include "engine/motion/tween.h"
#include "engine/scene/component.h"
#include "game/app/game_enum.h"
#include "game/battle/flow/team_enum.h"
#include "game/battle/units/unit_enum.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_ability {
struct ability_stat_data;
}
namespace ns_unit {
class unit;
struct unit_bullet_info;
}  // namespace ns_unit

namespace ns_unit_obj {

class hp_gauge;
class shield_obj;
class unit_ability_list;
class unit_obj_model_abstract;

// The on-screen twin of one battle unit: its model, HP bar, shield number and icon row. It follows the events
// of unit_obj_mgr and reports back to the unit when an animation reaches its attack key or its end. An
// animation that is missing resolves at once, so the battle never waits for it.
class unit_obj : public component {
  public:
    using gauge_refresh_type = game_enum::gauge_refresh_type;

    void bind(binder& b) override;
    void init() override;
    void listen() override;
    void became_active() override;                       // redraws the unit's state
    void became_inactive() override { hide_effects(); }  // or they would play again with it

    ns_unit::unit* unit() const;  // null while unbound
    bool is_me(const ns_unit::unit& in_unit) const;
    ns_team::team_enum::team_type team() const;
    int unit_id() const;
    int unit_index() const;
    int row() const;

    void show();
    void hide();
    virtual void reset();  // unbinds the unit

    // These return false when the model lacks the animation.
    bool ani_idle() { return ani_real_idle(); }
    bool ani_walk() { return ani_real_walk(); }
    bool ani_hurt();
    bool ani_attack_ready();
    bool ani_skill();
    bool ani_dead();
    unit_obj_model_abstract* model_obj() const;

    // ---- positions in the world
    virtual vec2 pos() const { return {}; }
    virtual vec2 hurt_pos() const = 0;
    virtual vec2 damage_string_pos() const = 0;
    virtual vec2 skill_pos() const { return {}; }
    virtual std::optional<area> rect_local() const = 0;  // the hit box, relative to the object
    virtual std::optional<area> rect_world() const = 0;

    virtual float shake_amount_multiply() const { return 1; }  // of the camera shake when this unit hits
    virtual bool is_hurt_effect_dot() const { return false; }

  protected:
    void set_unit(ns_unit::unit& in_unit);  // links both ways

    // ---- attack, skill, death and revival
    virtual bool do_attack_ani(bool in_is_critical);
    virtual bool do_attack_ani_end();
    virtual bool do_skill_damage();
    virtual bool do_dead();
    virtual bool do_revival();
    virtual void do_hurt_effect() {}
    virtual void show_attack_effect() {}
    bool do_attack_damage(std::span<const vec2> in_bullet_pos_list);
    bool do_skill_ani();
    // False while something other than the model's keys decides when the damage lands.
    virtual bool is_attack_damage_by_ani() const { return true; }
    virtual bool is_skill_damage_by_ani() const { return true; }
    virtual std::span<const ns_unit::unit_bullet_info> bullet_info_list() const;  // of the next attack

    // ---- the model
    virtual unit_obj_model_abstract* current_model() const { return model_obj(); }
    virtual bool ani_attack(bool in_is_critical);
    virtual bool ani_real_idle();
    virtual bool ani_real_walk();
    virtual bool ani_real_hurt();
    virtual bool ani_real_attack_ready();
    virtual bool ani_real_dead();
    virtual std::string_view skill_ani_name() const;
    void listen_to_model(unit_obj_model_abstract& in_model);  // its keys and ends count as this object's
    void onModelAttack(std::span<const vec2> in_bullet_pos_list);

    // ---- bars and icons
    virtual bool set_hp_gauge(gauge_refresh_type in_type);
    virtual bool set_shield_obj(gauge_refresh_type in_type);
    virtual void refresh_cooltime() = 0;
    virtual std::span<const ns_ability::ability_stat_data> ability_list_backup() const;
    virtual bool is_ability_list_pos_using() const { return false; }
    void refresh_ability_list();

    // Effects start over each time their node is shown.
    static void restart_effect(const ref<node>& in_effect);
    // Restarts the heal effect and hides it after this many game seconds; a later call replaces the wait.
    void show_heal_effect(float in_seconds);
    virtual void hide_effects();

    ref<hp_gauge> hp_gauge_;
    ref<node> game_obj_effect_hurt_, game_obj_effect_heal_;

  private:
    // Canvas units.
    static constexpr float POS_Y_ABILITY_LIST_FROM_HP_GAUGE = 24;
    static constexpr float POS_Y_ABILITY_LIST_ABOVE_SHIELD = 45;
    static constexpr float POS_Y_ABILITY_LIST_UNDER_HP_GAUGE = -29;
    static constexpr float POS_Y_SHIELD_OF_BOSS = 11;  // from the HP gauge, which is at the top of the screen

    void listen_to_hub();
    void onAniDead(ns_unit::unit& in_unit, bool in_is_force);
    void onAniHurt(ns_unit::unit& in_unit);
    void onHurtEffect(ns_unit::unit& in_unit, ns_unit::unit_enum::unit_type in_from, BBNumber in_damage,
                      bool in_is_critical);
    void onModelSkill();
    void onModelHurtEnd();
    bool can_deal_damage() const;
    void refresh_ability_list_pos();

    ref<ns_unit::unit> unit_;
    ref<unit_obj_model_abstract> model_;
    ref<shield_obj> shield_obj_;
    ref<unit_ability_list> unit_ability_list_;
    tween heal_hide_;
};

}  // namespace ns_unit_obj
