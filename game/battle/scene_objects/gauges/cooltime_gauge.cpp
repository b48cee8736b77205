/*
 * Turns a remaining time and its maximum into the filled share of a bar. Attack intervals and
 * skill gauges both end in set_ratio, which also keeps the share for the readable text.
 */
#include "game/battle/scene_objects/gauges/cooltime_gauge.h"

#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "game/battle/units/unit.h"

REGISTER_COMPONENT(ns_unit_obj::cooltime_gauge);

namespace ns_unit_obj {

void cooltime_gauge::bind(binder& b) {
    b.part("fill", img_gauge_.part);
    b.value("is_reverse", is_reverse_);
}

void cooltime_gauge::init() {
    img_gauge_.init();
    reset();
}

std::string cooltime_gauge::readable_text() const { return std::to_string(std::lround(fill_ * 100)); }

void cooltime_gauge::refresh(ns_unit::unit& in_unit) {
    set_ratio(in_unit.attack_remain_cooltime(), in_unit.attack_cooltime_view());
}

bool cooltime_gauge::refresh_skill_gauge(const ns_unit::unit& in_unit) {
    const float remain = in_unit.skill_gauge_remain_cooltime(), max = in_unit.skill_gauge_cooltime_max();
    // Without a usable maximum or remaining time the bar keeps its last fill, and false lets the
    // caller hide it.
    if (max <= 0 || remain < 0) return false;
    set_ratio(remain, max);
    return true;
}

void cooltime_gauge::set_ratio(float in_remain, float in_max) {
    // 3 s left of 12 s gives 0.25, or 0.75 when reversed. A maximum of 0 counts as nothing
    // remaining, so a reversed bar is then full.
    const float ratio = in_max > 0 ? std::clamp(in_remain / in_max, 0.0f, 1.0f) : 0;
    img_gauge_.show(fill_ = is_reverse_ ? 1 - ratio : ratio);
}

}  // namespace ns_unit_obj
