/*
 * Shows HP as a share of the maximum, gliding only when the value differs from the previous one.
 * Two ratios are kept: ratio_ is the goal, which the readable text reports at once, and
 * ratio_shown_ is what the fill has reached.
 */
#include "game/battle/scene_objects/gauges/hp_gauge.h"

#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "game/battle/units/unit.h"
#include "game/battle/units/unit_mgr.h"

REGISTER_COMPONENT(ns_unit_obj::hp_gauge);

namespace ns_unit_obj {

void hp_gauge::bind(binder& b) {
    b.part("fill", img_gauge_.part);
    b.value("ani_sec", ani_sec_);
}

void hp_gauge::init() { img_gauge_.init(); }

std::string hp_gauge::readable_text() const { return std::to_string(std::lround(ratio_ * 100)); }

void hp_gauge::refresh(const ns_unit::unit& in_unit, gauge_refresh_type in_type) {
    refresh(in_unit.hp(), in_unit.hp_prev(), in_unit.hp_max(), in_type);
}

void hp_gauge::refresh(BBNumber in_hp, BBNumber in_hp_prev, BBNumber in_hp_max, gauge_refresh_type) {
    set_ratio(ns_unit::unit_mgr::calc_hp_ratio(in_hp, in_hp_max), in_hp != in_hp_prev);
}

void hp_gauge::set_ratio(float in_ratio, bool in_use_tween) {
    ratio_ = in_ratio;
    // The running glide must end before another writes the same fill. The next one starts from
    // what is shown: a glide from 1 to 0.5 interrupted at 0.7 by a new goal of 0.2 runs on from
    // 0.7.
    glide_.stop();
    if (!in_use_tween) return show_ratio(in_ratio);
    glide_ = tween::number(this, ratio_shown_, in_ratio, ani_sec_, [this](float in_now) {
                 show_ratio(in_now);
             }).ease(ease::IN_OUT_CUBIC);
}

void hp_gauge::show_ratio(float in_ratio) { img_gauge_.show(ratio_shown_ = in_ratio); }

}  // namespace ns_unit_obj
