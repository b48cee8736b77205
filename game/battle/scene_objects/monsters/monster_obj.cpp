/*
 * Runs one enemy on the battlefield: takes its hit box and effect points from the figure's bones,
 * answers taps and carries it forward and back around an attack. The attack methods, update and
 * do_dead share the lunge state and change it through move_for_attack, which keeps one tween and
 * one progress value, so a move can turn round halfway. The attack clip starts when the forward
 * move ends. After a lunge, the base class learns of the attack's end when the monster is back in
 * its row.
 */
#include "game/battle/scene_objects/monsters/monster_obj.h"

#include "engine/base/clocks.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "engine/ui/pointer.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/scene_objects/camera/camera_mgr.h"
#include "game/battle/scene_objects/gauges/cooltime_gauge.h"
#include "game/battle/scene_objects/gauges/hp_gauge.h"
#include "game/battle/scene_objects/models/unit_obj_model_skel.h"
#include "game/battle/units/unit.h"
#include "game/core/node_helpers.h"
#include "game/device/sound/sound_helper.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/roster/monsters/tables/monster_data.h"
#include "game/tutorial/tutorial_mgr.h"

REGISTER_COMPONENT(ns_unit_obj::monster_obj::monster_obj);

using ns_unit::monster::monster_enum;
using ns_unit::monster::monster_mgr;

namespace ns_unit_obj::monster_obj {

namespace {

constexpr float LUNGE_SEC = 0.5f;  // each way
constexpr float MOVE_POS_Y_BEFORE_ATK = -0.7f;
constexpr float SCALE_OFFSET_BEFORE_ATK = 1.1f;
constexpr float LUNGE_ZOOM_AMOUNT = 0.75f;
constexpr float LUNGE_ZOOM_Y_OFFSET = -0.5f;
constexpr float MONSTER_HEAL_EFFECT_SEC = 1;
constexpr float DAMAGE_STRING_HEIGHT_SHARE = 0.8f;  // of the hit box

bool are_monster_bars_hidden() { return ns_scene::scene_mgr::instance().is_current_scene_intro_all(); }

}  // namespace

void monster_obj::bind(binder& b) {
    unit_obj::bind(b);
    b.optional_part("cooltime_gauge", cooltime_gauge_);
    b.optional_part("overhead", overhead_);
    b.optional_part("effect_attack", game_obj_attack_effect_);
    b.value("shake", shake_amount_multiply_);
    b.value("shake_phase_2", shake_amount_multiply_phase_2_);
}

void monster_obj::init() {
    // Kept as the base for set_scale_factor, so factors do not pile up: 2 and then 3 gives three
    // times the original size, not six.
    scale_origin_ = body().scale().x;
    fit_to_bodies({current_body()});
    unit_obj::init();
}

void monster_obj::listen() {
    unit_obj::listen();
    // The appear clip is started without a loop, so its end has to hand over to idle.
    if (model_obj()) on(model_obj()->event_appear_ani_end, [this] { ani_idle(); });
}

unit_obj_model_skel* monster_obj::current_body() const {
    // Null when the current model is of another kind, so callers check the result; fit_to_bodies
    // accepts null entries.
    return dynamic_cast<unit_obj_model_skel*>(current_model());
}

void monster_obj::fit_to_bodies(std::initializer_list<const unit_obj_model_skel*> in_bodies) {
    // The highest and widest body counts.
    auto reach = [&](std::string_view in_bone) {
        vec2 most;
        for (const auto* each : in_bodies) {
            const auto world = each ? each->bone_pos(in_bone) : std::nullopt;
            // Bones are given in the world and the results are kept in this node's space, so they
            // hold when the monster moves or changes size. A null body or an absent bone counts as
            // the origin.
            const vec2 local = world ? body().to_local(*world) : vec2{};
            most = {std::max(most.x, local.x), std::max(most.y, local.y)};
        }
        return most;
    };
    const float half_width = reach("side").x, height = reach("top").y;
    rect_.reset();
    // A half width of 0.6 and a height of 2 give a box from -0.6 to 0.6 that stands on the node's
    // origin. If either is 0 there is no box, and damage_string_pos falls back to hurt_pos.
    if (half_width > 0 && height > 0) rect_ = area{-half_width, 0, 2 * half_width, height};
    hurt_point_ = {0, reach("hit").y};
    skill_point_ = {0, reach("skill_hit").y};

    if (overhead_) overhead_->set_position({0, height});
    if (game_obj_effect_hurt_) game_obj_effect_hurt_->set_position(hurt_point_);
    if (game_obj_effect_heal_) game_obj_effect_heal_->set_position(hurt_point_);
}

bool monster_obj::set_info(ns_unit::unit& in_unit) {
    if (!in_unit.is_monster()) return false;
    set_unit(in_unit);
    set_hp_gauge(gauge_refresh_type::NONE);
    set_shield_obj(gauge_refresh_type::NONE);
    set_visible_obj(cooltime_gauge_, false);
    refresh_ability_list();
    return true;
}

void monster_obj::reset() {
    unit_obj::reset();
    set_visible_obj(cooltime_gauge_, false);
}

void monster_obj::reveal() {
    show();
    for (auto* each : body().all_below<unit_obj_model_skel>()) {
        // Figures that are not awake, such as the one for a later phase, are passed over.
        if (each->is_awake()) each->ani_appear();
    }
}

bool monster_obj::is_phase_2() const { return unit() && unit()->phase() != 1; }

// ---- positions

void monster_obj::set_pos(vec2 in_pos) {
    body().set_world_position(in_pos);
    body().set_depth(in_pos.y);
}

vec2 monster_obj::damage_string_pos() const {
    // A box of height 2 puts the number 1.6 above the node's origin, before the node's scale.
    return rect_ ? body().to_world({0, rect_->height * DAMAGE_STRING_HEIGHT_SHARE}) : hurt_pos();
}

std::optional<area> monster_obj::rect_world() const {
    if (!rect_) return std::nullopt;
    return area::from_corners(body().to_world(rect_->low()), body().to_world(rect_->high()));
}

float monster_obj::shake_amount_multiply() const {
    // The second value counts only if it is above 0: with 2 and 0 a monster in phase 2 still
    // shakes by 2. Without a positive value the result is 1.
    if (shake_amount_multiply_phase_2_ > 0 && is_phase_2()) return shake_amount_multiply_phase_2_;
    return shake_amount_multiply_ > 0 ? shake_amount_multiply_ : 1;
}

void monster_obj::click(const pointer& in_finger) {
    if (ns_tutorial::tutorial_mgr::instance().is_playing_anything()) return;
    auto& monsters = monster_mgr::instance();
    // The tapped place is looked up among all monsters first, so the information shown can be
    // another monster's. This one is the fallback while it lives.
    ns_unit::unit* tapped = monsters.find_unit_using_pos(in_finger.place.x, in_finger.place.y);
    if (!tapped && unit() && !unit()->is_dead()) tapped = unit();
    // btn_click comes last, so it is not called when there is nothing to show.
    if (tapped && game_mgr::instance().btn_click()) monsters.show_mini_info(*tapped);
}

// ---- attack

bool monster_obj::need_move_before_atk() const {
    if (!unit()) return false;
    const int index = monster_index();
    // These three lunge whatever the tests below say; other bosses and monsters with bullets stay
    // in place.
    if (index == monster_enum::INDEX_BOSS_1 || index == monster_enum::INDEX_BOSS_2 ||
        index == monster_enum::INDEX_MIMIC_BOSS)
        return true;
    if (unit()->is_boss_all() || !bullet_info_list().empty()) return false;
    const auto* row = monster_mgr::instance().get_data(index);
    // A monster without a table row lunges, and so does one whose row has no skill of type ATTACK.
    return !row || !row->get_skill_using_type(monster_enum::skill_type::ATTACK);
}

bool monster_obj::do_attack_ani(bool in_is_critical) {
    if (!need_move_before_atk()) return unit_obj::do_attack_ani(in_is_critical);
    // Saved only from rest. With a row at y 2, a monster fully forward stands at 1.3; saving that
    // would send the next lunge to 0.6 and lose the row.
    if (lunge_ == lunge::NONE) {
        pos_y_before_atk_ = pos().y;
        scale_value_before_atk_ = body().scale().x;
    } else {
        ns_camera::camera_mgr::instance().reset_attack_zoom();
    }
    ani_walk();
    // At double speed, a camera that swings from one lunge to the next makes a third of the screen flicker.
    if (clocks::time_scale() < game_info_mgr::GAME_SPEED_2X)
        ns_camera::camera_mgr::instance().zoom_in_attack(&body(), LUNGE_ZOOM_AMOUNT, LUNGE_SEC, 0,
                                                         LUNGE_ZOOM_Y_OFFSET);
    // The unit is used unchecked here and above all relies on need_move_before_atk, so an override
    // must return false when there is no unit.
    unit()->data().is_attack_ani_ing = true;
    move_for_attack(lunge::FORWARD).on_end(*this, [this, in_is_critical] {
        // Half a second has passed since the start, so the state is checked again; if the attack
        // is over, no clip starts and update sends the monster back.
        if (unit() && unit()->is_state_attack()) unit_obj::do_attack_ani(in_is_critical);
    });
    return true;
}

bool monster_obj::do_attack_ani_end() {
    // Without a lunge still forward in a running attack, the base class ends the attack at once.
    // Otherwise its turn comes after the way back.
    if (lunge_ != lunge::FORWARD || !unit() || !unit()->is_state_attack())
        return unit_obj::do_attack_ani_end();
    ani_walk();
    unit()->data().is_attack_ani_ing = false;
    move_for_attack(lunge::BACK);
    return true;
}

// An attack can be cut short by a hit, a death or the end of the battle; the monster and the camera go back
// all the same.
void monster_obj::update() {
    // move_for_attack sets BACK at once, so this fires for one frame and does not restart the move
    // on the next.
    if (lunge_ == lunge::FORWARD && !(unit() && unit()->is_state_attack())) move_for_attack(lunge::BACK);
}

tween monster_obj::move_for_attack(lunge in_direction) {
    lunge_ = in_direction;
    lunge_move_.stop();
    // Starts from the current part, so a turn midway does not jump, though it still takes the full
    // LUNGE_SEC. At part 0.5, with a row at y 2 and scale 1, the monster stands at 1.65 with scale
    // 1.05.
    lunge_move_ = tween::number(this, lunge_part_, in_direction == lunge::FORWARD ? 1 : 0, LUNGE_SEC,
                                [this](float in_part) {
                                    lunge_part_ = in_part;
                                    set_pos({pos().x, pos_y_before_atk_ + MOVE_POS_Y_BEFORE_ATK * in_part});
                                    body().set_scale(scale_value_before_atk_ *
                                                     std::lerp(1.0f, SCALE_OFFSET_BEFORE_ATK, in_part));
                                })
                      .ease(ease::LINEAR);
    if (in_direction == lunge::BACK) {
        ns_camera::camera_mgr::instance().zoom_out_attack(LUNGE_SEC);
        lunge_move_.on_end(*this, [this] {
            // Back to NONE before the base class is told, so an attack started from there saves
            // the row's position anew.
            lunge_ = lunge::NONE;
            unit_obj::do_attack_ani_end();
        });
    }
    return lunge_move_;
}

bool monster_obj::ani_attack(bool in_is_critical) {
    if (!unit_obj::ani_attack(in_is_critical)) return false;
    ns_sound::sound_helper::instance().play_effect_attack_equipment_obj(
        ns_equipment::equipment_enum::type::SWORD);
    return true;
}

// ---- hurt, death and bars

void monster_obj::do_hurt_effect() {
    restart_effect(game_obj_effect_hurt_);
    if (auto* figure = current_body()) figure->flash();
}

bool monster_obj::do_dead() {
    if (!unit_obj::do_dead()) return false;
    // The way back is also what zooms the camera out, so a death in mid-lunge has to start it.
    if (lunge_ == lunge::FORWARD) move_for_attack(lunge::BACK);
    set_visible_obj(cooltime_gauge_, false);
    // A chapter boss stays in view and loses just the node over its head; other monsters are
    // hidden whole.
    if (unit() && unit()->is_boss_chapter())
        set_visible_obj(overhead_, false);
    else
        hide();
    return true;
}

void monster_obj::hide_effects() {
    unit_obj::hide_effects();
    set_visible_obj(game_obj_attack_effect_, false);
}

bool monster_obj::set_hp_gauge(gauge_refresh_type in_type) {
    // Comes before the check for hidden bars, so healing shows its effect even in scenes without
    // bars.
    if (in_type == gauge_refresh_type::ADD) show_heal_effect(MONSTER_HEAL_EFFECT_SEC);
    if (!are_monster_bars_hidden()) return unit_obj::set_hp_gauge(in_type);
    set_visible_obj(hp_gauge_, false);
    return true;
}

void monster_obj::refresh_cooltime() {
    // Needs a unit, which is not checked here.
    const bool is_shown = !unit()->is_boss_gauge_using() && !are_monster_bars_hidden();
    if (set_visible_obj(cooltime_gauge_, is_shown) && is_shown) cooltime_gauge_->refresh(*unit());
}

}  // namespace ns_unit_obj::monster_obj
