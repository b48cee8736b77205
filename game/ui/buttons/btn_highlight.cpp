/*
 * Animates a button while it is both enabled and active. set_enable() records the wish and starts
 * or stops the motion; activation starts it again from that record, and deactivation resets the
 * view without changing it. Both tweens are kept as members so that reset_view() can stop them.
 */
#include "game/ui/buttons/btn_highlight.h"

#include "engine/render/drawable.h"
#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"

REGISTER_COMPONENT(btn_highlight);

void btn_highlight::bind(binder& b) {
    b.parts("shine", graphic_list_);
    b.optional_part("vfx", game_obj_vfx_);
    b.value("scale_max", scale_max_);
    b.value("duration_scale", duration_scale_);
    b.value("duration_shine", duration_shine_);
    b.value("interval_shine", interval_shine_);
    b.value("highlighted", is_enable_);
}

void btn_highlight::init() {
    // The button's own face joins the bound "shine" parts, so set_shine() treats them alike.
    if (auto* face = body().get<drawable>()) graphic_list_.push_back(face);
    set_visible_obj(game_obj_vfx_, false);
}

void btn_highlight::became_active() {
    if (is_enable_) play();
}

void btn_highlight::became_inactive() { reset_view(); }

bool btn_highlight::set_enable(bool in_is) {
    // Returning early also keeps play() from starting a second set of tweens over the running
    // ones.
    if (in_is == is_enable_) return false;
    is_enable_ = in_is;
    if (!in_is)
        reset_view();
    else if (is_awake())
        play();
    return true;
}

void btn_highlight::play() {
    // A scale of 1 or less turns the pulse off. At 0.7 seconds each way, a full pulse takes 1.4
    // seconds.
    if (scale_max_ > 1)
        pulse_ =
            tween::scale(this, scale_max_, duration_scale_).ease(ease::IN_OUT_SINE).repeat().back_and_forth();
    if (interval_shine_ > 0 && duration_shine_ > 0) {
        auto sweep =
            tween::number(this, 0, 1, duration_shine_, [this](float in_place) { set_shine(in_place); });
        // With the defaults a cycle lasts 2.7 seconds: a sweep of 0.7 and a pause of 2. The call
        // in between puts the shine back to normal for the pause.
        shine_ = tween::sequence()
                     .append(sweep.ease(ease::LINEAR))
                     .call(*this, [this] { set_shine(material::NORMAL.shine); })
                     .wait(interval_shine_)
                     .repeat();
    }
    set_visible_obj(game_obj_vfx_, true);
}

void btn_highlight::reset_view() {
    // The tweens stop first, as they would otherwise go on changing the scale and shine restored
    // below.
    pulse_.stop();
    shine_.stop();
    body().set_scale(1);
    set_shine(material::NORMAL.shine);
    set_visible_obj(game_obj_vfx_, false);
}

void btn_highlight::set_shine(float in_place) {
    for (auto& each : graphic_list_) {
        if (!each) continue;
        // Changes the shine in a copy of the current look, so its other settings are kept.
        material look = each->look();
        look.shine = in_place;
        each->set_look(look);
    }
}
