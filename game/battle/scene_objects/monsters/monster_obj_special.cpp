// Ordinary monsters with an extra move, effect or body. Only their templates name these classes.
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/effects/particle_mgr.h"
#include "game/battle/scene_objects/models/unit_obj_model_skel.h"
#include "game/battle/scene_objects/monsters/monster_obj.h"
#include "game/battle/units/unit.h"
#include "game/core/node_helpers.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/roster/monsters/tables/monster_data.h"

namespace ns_unit_obj::monster_obj {

// Strikes a pose before each attack, in place of the lunge.
class monster_obj_eagle_swordman : public monster_obj {
  protected:
    bool need_move_before_atk() const override { return false; }

    bool do_attack_ani(bool in_is_critical) override {
        // When the pose plays, it stands for the start of the attack: the flag is set by hand and
        // the base attack is not called. A figure that cannot play it attacks in the ordinary way.
        if (!ani_attack_ready()) return monster_obj::do_attack_ani(in_is_critical);
        unit()->data().is_attack_ani_ing = true;
        return true;
    }
};

// Each fist has its own effect, shown by a key of the attack clip.
class monster_obj_mushroom_fighter : public monster_obj {
  public:
    void bind(binder& b) override {
        monster_obj::bind(b);
        b.part("effect_right", game_obj_attack_effect_right_);
        b.part("effect_left", game_obj_attack_effect_left_);
    }

    void listen() override {
        monster_obj::listen();
        // The two events belong to the figure, so without one there is nothing to listen to.
        if (!model_obj()) return;
        on(model_obj()->event_attack_effect_right, [this] { restart_effect(game_obj_attack_effect_right_); });
        on(model_obj()->event_attack_effect_left, [this] { restart_effect(game_obj_attack_effect_left_); });
    }

  protected:
    void hide_effects() override {
        monster_obj::hide_effects();
        set_visible_obj(game_obj_attack_effect_right_, false);
        set_visible_obj(game_obj_attack_effect_left_, false);
    }

  private:
    ref<node> game_obj_attack_effect_right_, game_obj_attack_effect_left_;
};

// Crackles while it attacks, and lightning strikes its target.
class monster_obj_thunder_cloud : public monster_obj {
  public:
    void bind(binder& b) override {
        monster_obj::bind(b);
        b.part("effect_shock", game_obj_effect_shock_);
        b.value("strike_delay_sec", strike_delay_sec_);
        b.value("strike_scale", strike_scale_);
        b.value("strike_pos_y_offset", strike_pos_y_offset_);
    }

  protected:
    bool ani_attack(bool in_is_critical) override {
        // If the attack clip does not start, there is neither crackle nor strike.
        if (!monster_obj::ani_attack(in_is_critical)) return false;
        // The setting is tested here for the crackle only; show_strike is called either way.
        if (ns_battle::battle_mgr::instance().is_effect_enable()) restart_effect(game_obj_effect_shock_);
        show_strike();
        return true;
    }

    bool do_attack_ani_end() override {
        // The crackle lasts as long as the attack. do_dead hides it as well, because a death can
        // cut the attack short.
        set_visible_obj(game_obj_effect_shock_, false);
        return monster_obj::do_attack_ani_end();
    }

    bool do_dead() override {
        return monster_obj::do_dead() && set_visible_obj(game_obj_effect_shock_, false);
    }

    void hide_effects() override {
        monster_obj::hide_effects();
        set_visible_obj(game_obj_effect_shock_, false);
    }

    // The point where a subclass changes the strike; its delay, scale and height are still read
    // from the template by this class.
    virtual ns_particle::particle_enum::type strike() const {
        return ns_particle::particle_enum::type::THUNDER_CLOUD_STRIKE;
    }

  private:
    void show_strike() const {
        const auto* target = unit()->target_unit();
        // The strike is placed at the target's hurt position, so a target without an object gets
        // none.
        if (!target || !target->unit_obj()) return;
        // A scale of zero or less counts as 1, and a negative delay as 0. With the default delay
        // the strike is due 0.35 seconds after the attack clip has started.
        const float scale = strike_scale_ > 0 ? strike_scale_ : 1;
        ns_particle::particle_mgr::instance().show_particle_world(
            strike(), target->unit_obj()->hurt_pos() + vec2{0, strike_pos_y_offset_}, {scale, scale},
            std::max(strike_delay_sec_, 0.0f));
    }

    ref<node> game_obj_effect_shock_;
    float strike_delay_sec_ = 0.35f, strike_scale_ = 1, strike_pos_y_offset_ = 0;
};

// Rings, and the sound strikes its target.
class monster_obj_chime_lamp : public monster_obj_thunder_cloud {
    ns_particle::particle_enum::type strike() const override {
        return ns_particle::particle_enum::type::CHIME_STRIKE;
    }
};

// Two bodies that take turns to attack. The second fires the bullets of another monster's row.
class monster_obj_multi : public monster_obj {
  public:
    void bind(binder& b) override {
        monster_obj::bind(b);
        b.part("model_sub", model_sub_);
    }

    void init() override {
        monster_obj::init();
        // The second body has not had a turn yet, so current_body() is the main one and the fit
        // covers both.
        fit_to_bodies({current_body(), model_sub_.get()});
        // The bullets are copied into this object, which lets bullet_info_list hand out a view of
        // them. An index without a row leaves the list empty, and the second body then has no
        // bullets.
        if (const auto* row = ns_unit::monster::monster_mgr::instance().get_data(monster_index_sub()))
            bullet_info_list_sub_ = row->base_stat.bullet_info_list;
    }

    void listen() override {
        monster_obj::listen();
        if (!model_sub_) return;
        // The second body's hit and end go to the monster's own handlers, so the battle deals with
        // one monster whichever body attacks.
        on(model_sub_->event_attack, &monster_obj_multi::onModelAttack);
        on(model_sub_->event_attack_ani_end, [this] { do_attack_ani_end(); });
    }

    void reset() override {
        monster_obj::reset();
        // After a reset the main body attacks first again.
        is_sub_current_ = false;
    }

  protected:
    virtual int monster_index_sub() const = 0;

    unit_obj_model_abstract* current_model() const override {
        // The same flag chooses the body here and the bullets in bullet_info_list, so the two
        // change together. If the second body is missing, the main one stands in for it.
        return is_sub_current_ && model_sub_ ? model_sub_.get() : model_obj();
    }

    std::span<const ns_unit::unit_bullet_info> bullet_info_list() const override {
        return is_sub_current_ ? bullet_info_list_sub_ : monster_obj::bullet_info_list();
    }

    bool do_attack_ani_end() override {
        // The base class has to end the attack while current_model() still gives the body that
        // made it. Only then does the turn pass, whatever the result: main, second, main and so
        // on.
        const bool did_end = monster_obj::do_attack_ani_end();
        is_sub_current_ = !is_sub_current_;
        return did_end;
    }

    void do_hurt_effect() override {
        restart_effect(game_obj_effect_hurt_);
        // Both bodies flash, not only the one whose turn it is. The cast gives null for a main
        // model of another kind, which is then skipped.
        for (auto* each : {dynamic_cast<unit_obj_model_skel*>(model_obj()), model_sub_.get()}) {
            if (each) each->flash();
        }
    }

    // These moves go to both bodies so that they idle, flinch and fall together; only attacks are
    // taken in turns.
    bool ani_real_idle() override { return play_on_both(&unit_obj_model_abstract::ani_idle); }
    bool ani_real_hurt() override { return play_on_both(&unit_obj_model_abstract::ani_hurt); }
    bool ani_real_dead() override { return play_on_both(&unit_obj_model_abstract::ani_dead); }
    bool ani_real_attack_ready() override { return play_on_both(&unit_obj_model_abstract::ani_attack_ready); }
    // Walking is refused during the second body's turn; in the main body's turn the base class
    // handles it.
    bool ani_real_walk() override { return !is_sub_current_ && monster_obj::ani_real_walk(); }

  private:
    // The second body moves first, on a line of its own, so that a missing or failing main body
    // cannot keep it from moving. The result is the main body's alone, and false without one.
    bool play_on_both(bool (unit_obj_model_abstract::*in_move)()) const {
        if (model_sub_) (model_sub_.get()->*in_move)();
        return model_obj() && (model_obj()->*in_move)();
    }

    ref<unit_obj_model_skel> model_sub_;
    std::vector<ns_unit::unit_bullet_info> bullet_info_list_sub_;
    bool is_sub_current_ = false;
};

// Its second body shoots with the bullets of the archer's row; the rest of its behaviour is that
// of the shared base.
class monster_obj_king_crab_archer : public monster_obj_multi {
    int monster_index_sub() const override { return ns_unit::monster::monster_enum::INDEX_ARCHER; }
};

class monster_obj_slime_undead_magician : public monster_obj_multi {
    int monster_index_sub() const override {
        return ns_unit::monster::monster_enum::INDEX_SLIME_UNDEAD_MAGICIAN;
    }
};

}  // namespace ns_unit_obj::monster_obj

// monster_obj_multi is left out of this list because its monster_index_sub() is pure virtual, so
// no object of that class itself can be made. A new two-bodied monster needs a subclass that names
// the row, and its own entry here.
REGISTER_COMPONENT(ns_unit_obj::monster_obj::monster_obj_eagle_swordman);
REGISTER_COMPONENT(ns_unit_obj::monster_obj::monster_obj_mushroom_fighter);
REGISTER_COMPONENT(ns_unit_obj::monster_obj::monster_obj_thunder_cloud);
REGISTER_COMPONENT(ns_unit_obj::monster_obj::monster_obj_chime_lamp);
REGISTER_COMPONENT(ns_unit_obj::monster_obj::monster_obj_king_crab_archer);
REGISTER_COMPONENT(ns_unit_obj::monster_obj::monster_obj_slime_undead_magician);
