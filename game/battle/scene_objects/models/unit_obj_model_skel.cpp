/*
 * Plays clips on a main skeleton and its subs, and turns the main one's keys and clip ends into
 * battle events. The ani_ methods go through ani_start; the answers come back through onEvent
 * while a clip runs and through onComplete when it ends. Two flags, set at the start of an attack
 * or skill, tell onComplete whether the effect is still owed.
 */
#include "game/battle/scene_objects/models/unit_obj_model_skel.h"

#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "game/device/sound/sound_helper.h"
#include "game/ui/effects/util_skel.h"

REGISTER_COMPONENT(ns_unit_obj::unit_obj_model_skel);

namespace ns_unit_obj {

namespace {

constexpr std::string_view EVENT_ATTACK = "attack", EVENT_SKILL = "skill", EVENT_SOUND = "sound",
                           EVENT_ATTACK_EFFECT_RIGHT = "atk_effect_right",
                           EVENT_ATTACK_EFFECT_LEFT = "atk_effect_left";
constexpr float HIT_FLASH_WHITEN = 0.85f;
constexpr float HIT_FLASH_SEC = 0.2f;

}  // namespace

template <class Command>
void unit_obj_model_skel::for_each_model(Command in_command) {
    in_command(model_);
    for (auto& each : sub_list_) in_command(each);
}

void unit_obj_model_skel::bind(binder& b) { b.parts("sub", sub_skeletons_); }

void unit_obj_model_skel::init() {
    model_.init(body().get<skeleton>());
    for (auto& each : sub_skeletons_) sub_list_.emplace_back().init(each.get());
    // Bone names count from 1: slot 0 holds "bullet1" and slot 4 "bullet5". A bone that the
    // skeleton lacks leaves -1 in its slot.
    for (size_t i = 0; i < BULLET_BONE_MAX; ++i)
        bullet_bone_list_[i] = model_.find_bone(format_text("bullet{0}", i + 1));
}

void unit_obj_model_skel::listen() {
    listen_while_inactive();
    on(model_.event_event, &unit_obj_model_skel::onEvent);
    on(model_.event_complete, &unit_obj_model_skel::onComplete);
}

bool unit_obj_model_skel::ani_start(std::string_view in_name, ns_model::play_options in_options) {
    // The main model decides. If it lacks the clip, the subs are not touched; a sub that lacks it
    // keeps its current clip and the call still succeeds.
    if (!model_.play(in_name, in_options)) return false;
    for (auto& each : sub_list_) each.play(in_name, in_options);
    return true;
}

bool unit_obj_model_skel::ani_attack() {
    onAttack();  // of a previous attack that never reached its key
    return do_attack_reserved_ = ani_start(ANI_NAME_ATTACK, {.use_blending = false});
}

bool unit_obj_model_skel::ani_skill(std::string_view in_name) {
    // The name has to begin with ANI_NAME_SKILL, because onComplete knows a skill's end by that
    // prefix. Another name would end in event_ani_end.
    return do_skill_reserved_ = ani_start(in_name, {.not_blend_same_ani = true});
}

void unit_obj_model_skel::onAttack() {
    // The flag drops before the event is raised, so the key and the clip's end together give one
    // event, and a listener that starts a new attack sets the flag afresh.
    if (!std::exchange(do_attack_reserved_, false)) return;
    util_skel::get_bone_pos_list(model_.skel(), bullet_bone_list_, bullet_pos_list_);
    // Listeners get a view of bullet_pos_list_, which the next attack fills again; they must copy
    // positions they want to keep.
    event_attack.raise(bullet_pos_list_);
}

void unit_obj_model_skel::onEvent(const clip::call& in_call) {
    if (in_call.name == EVENT_ATTACK) {
        onAttack();
    } else if (in_call.name == EVENT_SKILL) {
        // A clip with three skill keys raises the event three times. Clearing the flag just keeps
        // onComplete from adding a fourth.
        do_skill_reserved_ = false;
        event_skill.raise();
    } else if (in_call.name == EVENT_ATTACK_EFFECT_RIGHT) {
        event_attack_effect_right.raise();
    } else if (in_call.name == EVENT_ATTACK_EFFECT_LEFT) {
        event_attack_effect_left.raise();
    } else if (ns_sound::sound_enum::effect_type sound;
               in_call.name == EVENT_SOUND && read_name(in_call.text, sound)) {
        ns_sound::sound_helper::instance().play_effect_animation(sound);
    }
}

void unit_obj_model_skel::onComplete(std::string_view in_name, bool in_is_loop) {
    // Compared as a whole, so "attack_ready" does not match here and reaches its own branch below.
    if (in_name == ANI_NAME_ATTACK) {
        onAttack();
        event_attack_ani_end.raise();
    } else if (in_name.starts_with(ANI_NAME_SKILL)) {
        if (std::exchange(do_skill_reserved_, false)) event_skill.raise();
        event_skill_ani_end.raise();
    } else if (in_name == ANI_NAME_ATTACK_READY) {
        event_attack_ready_ani_end.raise();
    } else if (in_name == ANI_NAME_DEAD) {
        event_dead_ani_end.raise();
    } else if (in_name == ANI_NAME_APPEAR) {
        event_appear_ani_end.raise();
    } else if (in_name == ANI_NAME_HURT) {
        event_hurt_ani_end.raise();
    } else if (in_name == ANI_NAME_IDLE) {
        // A looping idle reports each cycle and needs nothing; one that was started as a single
        // run goes over to the loop here.
        if (!in_is_loop) ani_idle();
    } else {
        event_ani_end.raise(in_name);
    }
}

void unit_obj_model_skel::stop() {
    for_each_model([](auto& each) { each.stop(); });
}

void unit_obj_model_skel::resume() {
    for_each_model([](auto& each) { each.resume(); });
}

void unit_obj_model_skel::set_speed(float in_speed) {
    for_each_model([&](auto& each) { each.set_speed(in_speed); });
}

void unit_obj_model_skel::set_color(color in_color) {
    for_each_model([&](auto& each) { each.set_color(in_color); });
}

void unit_obj_model_skel::set_flip(bool in_is_flip) {
    for_each_model([&](auto& each) { each.set_flip(in_is_flip); });
}

bool unit_obj_model_skel::set_skin(std::string_view in_name) {
    return model_.skel() && model_.skel()->set_skin(in_name);
}

void unit_obj_model_skel::flash() {
    flash_.stop();
    // Falls from 0.85 to 0 in 0.2 seconds, slowly at first: at 0.1 seconds a quarter of the way is
    // done and the whiteness is about 0.64. The earlier tween is stopped first, or both would
    // write the same value.
    flash_ = tween::number(this, HIT_FLASH_WHITEN, 0, HIT_FLASH_SEC, [this](float in_whiten) {
                 for_each_model([&](auto& each) {
                     if (!each.skel()) return;
                     // Reads the look at every step and changes one field, so other changes made
                     // during the flash survive.
                     material look = each.skel()->look();
                     look.whiten = in_whiten;
                     each.skel()->set_look(look);
                 });
             }).ease(ease::IN_QUAD);
}

std::optional<vec2> unit_obj_model_skel::bone_pos(std::string_view in_bone) const {
    const int bone = model_.find_bone(in_bone);
    return bone >= 0 ? std::optional(util_skel::get_bone_pos(model_.skel(), bone)) : std::nullopt;
}

}  // namespace ns_unit_obj
