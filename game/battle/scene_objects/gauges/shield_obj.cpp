/*
 * Shows a shield amount as a number that either jumps or counts to its new value. Each step of a
 * count passes through set_value, which writes the text and the height together. value_display_ is
 * what is on screen now and value_target_ is where the count ends.
 */
#include "game/battle/scene_objects/gauges/shield_obj.h"

#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "engine/scene/rectangle.h"
#include "engine/text/label.h"

REGISTER_COMPONENT(ns_unit_obj::shield_obj);

namespace ns_unit_obj {

void shield_obj::bind(binder& b) {
    b.part("txt_shield", txt_);
    b.value("tween_sec", tween_sec_);
    b.value("raised_by", raised_by_);
}

void shield_obj::init() { y_ = body().rect()->anchored_position().y; }

void shield_obj::refresh(BBNumber in_value, bool in_use_tween) {
    body().set_active(true);
    // An earlier count is stopped first, or it would go on writing its own numbers over the new
    // value.
    counting_.stop();
    // Compared with the number on screen, not with an earlier target, so a refresh in the middle
    // of a count carries on from there.
    if (in_use_tween && in_value != value_display_)
        tween_value_to(in_value);
    else
        set_value(in_value);
}

void shield_obj::hide(bool in_use_tween) {
    counting_.stop();
    // The node stays active while it counts down; the end of the count hides it.
    if (in_use_tween && !value_display_.IsZeroOrBelow()) return tween_value_to(0);
    set_value(0);
    body().set_active(false);
}

void shield_obj::move_to(vec2 in_place) {
    y_ = in_place.y;
    body().rect()->set_anchored_position(in_place);
}

void shield_obj::set_value(BBNumber in_value) {
    value_display_ = in_value;
    const int amount = static_cast<int>(in_value);
    set_text(txt_, std::to_string(amount));
    rectangle& area = *body().rect();
    // Worked out from the resting height y_, so repeated calls don't add up. The fraction is cut
    // off first: 99,999.9 reads 99999 and is not raised.
    area.set_anchored_position({area.anchored_position().x, y_ + (amount < RAISED_FROM ? 0 : raised_by_)});
}

void shield_obj::tween_value_to(BBNumber in_target) {
    value_target_ = in_target;
    counting_ = tween::number(this, static_cast<float>(value_display_), static_cast<float>(in_target),
                              tween_sec_, [this](float in_now) { set_value(in_now); })
                    .ease(ease::OUT_CUBIC)
                    .on_end(*this, [this] {
                        // The count runs in floats, which can't hold every large number, so the
                        // exact target is written at the end.
                        set_value(value_target_);
                        if (value_target_.IsZeroOrBelow()) body().set_active(false);
                    });
}

}  // namespace ns_unit_obj
