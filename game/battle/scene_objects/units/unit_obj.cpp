/*
 * Links a unit of the battle to the object that displays it. Hub events reach every such object,
 * which picks out its own unit and starts an animation; the model's events at the hit and at the
 * end then deal the damage and move the unit's state on. Where no animation starts, the same steps
 * run at once, so the battle does not wait for a missing model. Derived classes replace single
 * steps and use the returned bool to learn whether the base step applied.
 */
#include "game/battle/scene_objects/units/unit_obj.h"

#include "engine/scene/binder.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/abilities/ability_stat_data.h"
#include "game/battle/abilities/buffs/buff_data.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/effects/effect_mgr.h"
#include "game/battle/scene_objects/gauges/hp_gauge.h"
#include "game/battle/scene_objects/gauges/shield_obj.h"
#include "game/battle/scene_objects/gauges/unit_ability_list.h"
#include "game/battle/scene_objects/models/unit_obj_model_skel.h"
#include "game/battle/scene_objects/units/unit_obj_mgr.h"
#include "game/battle/units/unit.h"
#include "game/core/node_helpers.h"

namespace ns_unit_obj {

namespace {

ns_battle::battle_info_mgr& unit_obj_battle() { return ns_battle::battle_info_mgr::instance(); }

// An animation that started holds the battle's action pause.
bool hold_battle_if(bool in_did_start) {
    if (in_did_start) unit_obj_battle().action_start();
    return in_did_start;
}

}  // namespace

void unit_obj::bind(binder& b) {
    b.part("model", model_);
    b.optional_part("hp_gauge", hp_gauge_);
    b.optional_part("shield", shield_obj_);
    b.optional_part("ability_list", unit_ability_list_);
    b.optional_part("effect_hurt", game_obj_effect_hurt_);
    b.optional_part("effect_heal", game_obj_effect_heal_);
}

// reset is virtual, so a derived object also starts out cleared.
void unit_obj::init() { reset(); }

void unit_obj::listen() {
    if (model_) listen_to_model(*model_);
    listen_to_hub();
}

void unit_obj::listen_to_model(unit_obj_model_abstract& in_model) {
    on(in_model.event_attack, &unit_obj::onModelAttack);
    on(in_model.event_attack_ani_end, [this] { do_attack_ani_end(); });
    // Named with its class, this runs the version here even where a derived class overrides it.
    // The ready animation carries no critical flag, hence false.
    on(in_model.event_attack_ready_ani_end, [this] { unit_obj::do_attack_ani(false); });
    on(in_model.event_skill, &unit_obj::onModelSkill);
    on(in_model.event_skill_ani_end, [this] { do_attack_ani_end(); });
    on(in_model.event_dead_ani_end, [this] { do_dead(); });
    on(in_model.event_hurt_ani_end, &unit_obj::onModelHurtEnd);
}

void unit_obj::listen_to_hub() {
    using ns_unit::unit;
    // The hub addresses all unit objects at once, so each handler first asks is_me.
    auto& hub = unit_obj_mgr::instance();
    on(hub.event_ani_dead, &unit_obj::onAniDead);
    on(hub.event_ani_hurt, &unit_obj::onAniHurt);
    on(hub.event_hurt_effect, &unit_obj::onHurtEffect);
    on(hub.event_ani_attack, [this](unit& in_unit, bool in_is_critical) {
        // While a battle is being skipped no attack animation starts.
        if (is_me(in_unit) && !in_unit.is_dead() && !unit_obj_battle().is_battle_skip_ing())
            do_attack_ani(in_is_critical);
    });
    on(hub.event_ani_idle, [this](unit& in_unit) {
        if (is_me(in_unit) && !in_unit.is_dead()) ani_real_idle();
    });
    on(hub.event_hp_gauge_refresh, [this](unit& in_unit, gauge_refresh_type in_type) {
        if (is_me(in_unit) && !in_unit.is_boss_gauge_using()) set_hp_gauge(in_type);
    });
    on(hub.event_shield_gauge_refresh, [this](unit& in_unit, gauge_refresh_type in_type) {
        if (!is_me(in_unit)) return;
        // Shield first: the position of the ability icons is derived from it.
        set_shield_obj(in_type);
        refresh_ability_list_pos();
    });
    on(hub.event_attack_cooltime_refresh, [this](unit& in_unit) {
        if (is_me(in_unit)) refresh_cooltime();
    });
    on(hub.event_dead, [this](unit& in_unit) {
        if (!is_me(in_unit)) return;
        do_dead();
        refresh_ability_list();
    });
    on(hub.event_revival, [this](unit& in_unit) {
        if (is_me(in_unit)) do_revival();
    });
    on(hub.event_attack_effect_show, [this](unit& in_unit) {
        if (is_me(in_unit)) show_attack_effect();
    });
    auto refresh_icons = [this](ref<unit> in_unit) {
        // The reference can be empty, and is_me needs a unit.
        if (in_unit && is_me(*in_unit)) refresh_ability_list();
    };
    on(hub.event_ability_refresh, refresh_icons);
    on(hub.event_buff_refresh, refresh_icons);
}

void unit_obj::became_active() {
    if (!unit_) return;
    refresh_ability_list();
    // Brings the display in line with the unit's present condition. do_dead refuses a living unit,
    // which do_revival then puts into its basic state with fresh bars.
    if (!do_dead()) do_revival();
}

// ---- the unit

ns_unit::unit* unit_obj::unit() const { return unit_.get(); }

bool unit_obj::is_me(const ns_unit::unit& in_unit) const {
    // Compares id and team, because the id alone need not tell two teams apart.
    return unit_ && in_unit.id() == unit_->id() && in_unit.team() == unit_->team();
}

ns_team::team_enum::team_type unit_obj::team() const {
    return unit_ ? unit_->team() : ns_team::team_enum::team_type::NONE;
}

int unit_obj::unit_id() const { return unit_ ? unit_->id() : -1; }

int unit_obj::unit_index() const { return unit_ ? unit_->unit_index() : -1; }

int unit_obj::row() const { return unit_ ? unit_->row() : -1; }

void unit_obj::set_unit(ns_unit::unit& in_unit) {
    // The link goes both ways. The previous unit's back link is not undone here, so call reset
    // before binding another one.
    unit_ = &in_unit;
    in_unit.set_unit_obj(this);
}

void unit_obj::show() { body().set_active(true); }

void unit_obj::hide() { body().set_active(false); }

void unit_obj::reset() {
    // The unit may meanwhile have been bound to another object; that newer link must survive.
    if (unit_ && unit_->unit_obj() == this) unit_->set_unit_obj(nullptr);
    unit_ = nullptr;
    set_visible_obj(hp_gauge_, false);
    if (shield_obj_) shield_obj_->reset();
    // Two empty lists remove all icons.
    if (unit_ability_list_) unit_ability_list_->make_items({}, {});
    hide_effects();
}

// ---- animations

unit_obj_model_abstract* unit_obj::model_obj() const { return model_.get(); }

bool unit_obj::ani_real_idle() { return current_model() && current_model()->ani_idle(); }

bool unit_obj::ani_real_walk() { return current_model() && current_model()->ani_walk(); }

bool unit_obj::ani_real_hurt() { return current_model() && current_model()->ani_hurt(); }

bool unit_obj::ani_real_attack_ready() { return current_model() && current_model()->ani_attack_ready(); }

bool unit_obj::ani_real_dead() { return current_model() && current_model()->ani_dead(); }

std::string_view unit_obj::skill_ani_name() const { return unit_obj_model_skel::ANI_NAME_SKILL; }

bool unit_obj::ani_hurt() { return hold_battle_if(ani_real_hurt()); }

bool unit_obj::ani_attack_ready() { return hold_battle_if(ani_real_attack_ready()); }

bool unit_obj::ani_skill() {
    return hold_battle_if(current_model() && current_model()->ani_skill(skill_ani_name()));
}

bool unit_obj::ani_attack(bool) {
    if (!hold_battle_if(current_model() && current_model()->ani_attack())) return false;
    // Set only once the animation has really started.
    if (unit_) unit_->data().is_attack_ani_ing = true;
    return true;
}

bool unit_obj::ani_dead() {
    if (!hold_battle_if(ani_real_dead())) return false;
    // Slow motion for the death of a boss, except a chapter boss. do_dead switches it off again.
    if (unit_ && unit_->is_boss_all() && !unit_->is_boss_chapter())
        game_info_mgr::instance().set_is_slow(true);
    return true;
}

// ---- attack and skill

bool unit_obj::do_attack_ani(bool in_is_critical) {
    // True means that the model's events will deal the damage and end the attack. Otherwise both
    // happen here, in the same order.
    if (ani_attack(in_is_critical)) return true;
    onModelAttack({});
    do_attack_ani_end();
    return false;
}

bool unit_obj::do_skill_ani() {
    if (ani_skill()) return true;
    onModelSkill();
    do_attack_ani_end();
    return false;
}

void unit_obj::onModelAttack(std::span<const vec2> in_bullet_pos_list) {
    // Units whose damage does not depend on the animation pass through without effect.
    if (unit_obj_battle().is_battle_normal_ing() && is_attack_damage_by_ani())
        do_attack_damage(in_bullet_pos_list);
}

void unit_obj::onModelSkill() {
    if (unit_obj_battle().is_battle_normal_ing() && is_skill_damage_by_ani()) do_skill_damage();
}

bool unit_obj::can_deal_damage() const {
    // did_attack limits an attack to one hit, even if the clip reports several.
    return unit_ && unit_->is_state_attack() && !unit_->data().did_attack;
}

std::span<const ns_unit::unit_bullet_info> unit_obj::bullet_info_list() const {
    if (!unit_) return {};
    return unit_->data().bullet_info_list;
}

bool unit_obj::do_attack_damage(std::span<const vec2> in_bullet_pos_list) {
    // If attack_start refuses, did_attack stays false and a later call can still deal the damage.
    if (!can_deal_damage() || !unit_->attack_start(bullet_info_list(), in_bullet_pos_list)) return false;
    if (unit_) unit_->data().did_attack = true;  // the hit may have ended the battle
    return true;
}

bool unit_obj::do_skill_damage() {
    // The unit is checked again afterwards for the same reason as in do_attack_damage: using the
    // skill can unbind it.
    if (!can_deal_damage() || !unit_->use_skill()) return false;
    if (unit_) unit_->data().did_attack = true;
    return true;
}

bool unit_obj::do_attack_ani_end() {
    // An end event that arrives after the unit has left its attack, for example because it died,
    // changes nothing.
    if (!unit_ || !unit_->is_state_attack()) return false;
    // An attack without an animation ends before the unit reached ATTACK_ING, whose exit starts the cooldown.
    unit_->set_state_attack_ing();
    unit_->set_basic_state();
    ani_real_idle();
    return true;
}

// ---- hurt, death and revival

void unit_obj::onAniHurt(ns_unit::unit& in_unit) {
    if (!is_me(in_unit) || in_unit.is_dead() || unit_obj_battle().is_battle_skip_ing()) return;
    // Without a hurt animation no end event will come, so the hurt state is left immediately.
    if (!ani_hurt()) onModelHurtEnd();
}

void unit_obj::onModelHurtEnd() {
    // The unit may have moved on during the animation; a state other than hurt must not be
    // overwritten.
    if (unit_ && unit_->is_state_hurt()) unit_->set_basic_state();
}

void unit_obj::onHurtEffect(ns_unit::unit& in_unit, ns_unit::unit_enum::unit_type in_from, BBNumber in_damage,
                            bool in_is_critical) {
    using number_type = ns_effect::effect_enum::damage_effect_type;
    // Unlike onAniHurt this does not ask whether the unit is dead, so the killing blow still shows
    // its number.
    if (!is_me(in_unit) || unit_obj_battle().is_battle_skip_ing()) return;
    do_hurt_effect();
    ns_effect::effect_mgr::instance().make_damage_string(
        in_from, this, in_is_critical ? number_type::CRITICAL : number_type::ATK, in_damage);
}

void unit_obj::onAniDead(ns_unit::unit& in_unit, bool in_is_force) {
    if (!is_me(in_unit) || !in_unit.is_dead() || unit_obj_battle().is_battle_skip_ing()) return;
    // A chapter boss does not start dying on the ordinary event and waits for a forced one.
    if (in_unit.is_boss_chapter() && !in_is_force) return;
    // When the animation starts, its end event calls do_dead instead.
    if (!ani_dead()) do_dead();
}

bool unit_obj::do_dead() {
    if (!unit_ || !unit_->is_dead()) return false;
    // Moves on only from the dying animation; a unit in another state keeps it, which allows
    // repeated calls.
    if (unit_->is_state_dead_ani()) unit_->set_state_dead();
    // SUB makes the gauge treat the refresh as a loss, while the shield is refreshed without a
    // tween.
    set_hp_gauge(gauge_refresh_type::SUB);
    set_shield_obj(gauge_refresh_type::NONE);
    game_info_mgr::instance().set_is_slow(false);
    return true;
}

bool unit_obj::do_revival() {
    // Also serves living units that never died, as became_active calls it for them.
    if (!unit_ || unit_->is_dead()) return false;
    unit_->set_basic_state();
    set_hp_gauge(gauge_refresh_type::NONE);
    set_shield_obj(gauge_refresh_type::NONE);
    return true;
}

// ---- bars, icons and effects

bool unit_obj::set_hp_gauge(gauge_refresh_type in_type) {
    // A unit that uses the boss gauge hides this bar. The result tells overrides that both gauge
    // and unit exist.
    const bool is_shown = hp_gauge_ && unit_ && !unit_->is_boss_gauge_using();
    set_visible_obj(hp_gauge_, is_shown);
    if (is_shown) hp_gauge_->refresh(*unit_, in_type);
    return is_shown;
}

bool unit_obj::set_shield_obj(gauge_refresh_type in_type) {
    // Exhaustion kills past a shield, which then belongs to nobody.
    const bool has_shield = unit_ && !unit_->is_dead() && unit_->is_shield_exist();
    // Reports the shield even without an object to draw it, so that a derived class can still play
    // its own effect.
    if (!shield_obj_) return has_shield;
    const bool use_tween = unit_ && in_type != gauge_refresh_type::NONE;
    // For a boss the shield's height follows the HP gauge.
    if (hp_gauge_ && unit_ && unit_->is_boss_gauge_using())
        shield_obj_->move_to({0, hp_gauge_->body().position().y + POS_Y_SHIELD_OF_BOSS});
    if (has_shield)
        shield_obj_->refresh(unit_->shield(), use_tween);
    else
        shield_obj_->hide(use_tween);
    return has_shield;
}

std::span<const ns_ability::ability_stat_data> unit_obj::ability_list_backup() const { return {}; }

void unit_obj::refresh_ability_list() {
    if (!unit_ability_list_ || !unit_) return;
    unit_ability_list_->make_items(ability_list_backup(), unit_->active_buff_list());
    // The icons are placed anew each time, as gauge or shield may have moved.
    refresh_ability_list_pos();
}

void unit_obj::refresh_ability_list_pos() {
    if (!is_ability_list_pos_using() || !unit_ability_list_ || !hp_gauge_ || !unit_) return;
    float y = hp_gauge_->body().position().y + POS_Y_ABILITY_LIST_FROM_HP_GAUGE;
    // The boss gauge takes precedence over a shield: its icons go by the gauge even when a shield
    // is up. Other units have them above the shield, or without one at a fixed distance from the
    // gauge.
    if (unit_->is_boss_gauge_using())
        y = hp_gauge_->body().position().y + POS_Y_ABILITY_LIST_UNDER_HP_GAUGE;
    else if (shield_obj_ && unit_->is_shield_exist())
        y = shield_obj_->body().position().y + POS_Y_ABILITY_LIST_ABOVE_SHIELD;
    node& icons = unit_ability_list_->body();
    icons.set_position({icons.position().x, y});
}

void unit_obj::restart_effect(const ref<node>& in_effect) {
    // Switching off first restarts an effect that is still showing; switching on alone would
    // change nothing.
    set_visible_obj(in_effect, false);
    set_visible_obj(in_effect, true);
}

void unit_obj::show_heal_effect(float in_seconds) {
    restart_effect(game_obj_effect_heal_);
    // Without this the earlier timer would cut the new effect short. With heals of one second at 0
    // and 0.6, the effect ends at 1.6 and not at 1.0.
    heal_hide_.stop();
    // The tween changes no value and serves as a timer whose end hides the effect.
    heal_hide_ = tween::number(this, 0, 1, in_seconds, [](float) {}).on_end(*this, [this] {
        set_visible_obj(game_obj_effect_heal_, false);
    });
}

void unit_obj::hide_effects() {
    set_visible_obj(game_obj_effect_hurt_, false);
    set_visible_obj(game_obj_effect_heal_, false);
}

}  // namespace ns_unit_obj
