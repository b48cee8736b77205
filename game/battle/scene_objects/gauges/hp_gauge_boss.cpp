/*
 * Draws a boss's HP with two fills that share one value: the front one is set at once, the one
 * from the base class glides after it. Each refresh first lets choose_look turn the HP ratio into
 * a colour and a fill, by phase or by segment, and both fills then use that result. Name, cooldown
 * and buff icons are set through their own calls.
 */
#include "game/battle/scene_objects/gauges/hp_gauge_boss.h"

#include "engine/render/shape.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "engine/text/label.h"
#include "game/battle/scene_objects/gauges/cooltime_gauge.h"
#include "game/battle/scene_objects/gauges/unit_ability_list.h"
#include "game/battle/units/unit.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/node_helpers.h"

REGISTER_COMPONENT(ns_unit::hp_gauge_boss);

namespace ns_unit {

namespace {
constexpr float BOSS_BAR_SHAKE_SEC = 0.3f;
}

void hp_gauge_boss::bind(binder& b) {
    hp_gauge::bind(b);
    b.part("fill_real", img_gauge_real_.part);
    b.part("txt_name", txt_name_);
    b.part("cooltime_gauge", cooltime_gauge_);
    b.optional_part("ability_list", icons_);
    b.value("segment_percents", segment_percents_);
    b.value("segment_colors", segment_colors_);
    b.value("phase_colors", phase_colors_);
    b.value("shake", shake_strength_);
}

void hp_gauge_boss::init() {
    hp_gauge::init();
    img_gauge_real_.init();
}

void hp_gauge_boss::set_name(std::string_view in_name) { set_text(txt_name_, in_name); }

void hp_gauge_boss::refresh(BBNumber in_hp, BBNumber in_hp_prev, BBNumber in_hp_max,
                            gauge_refresh_type in_type) {
    const float fill = choose_look(unit_mgr::calc_hp_ratio(in_hp, in_hp_max));
    img_gauge_real_.show(fill);
    set_ratio(fill, in_hp != in_hp_prev);
    // Only a SUB refresh shakes the bar; other kinds just move the fills.
    if (in_type == gauge_refresh_type::SUB) tween::shake(this, shake_strength_, BOSS_BAR_SHAKE_SEC);
}

// With segments at 50 and 100, a ratio of 0.75 passes the first, takes the second colour and fills
// (0.75 - 0.5) / (1 - 0.5) = 0.5. A ratio of exactly 0.5 is still the first segment, completely
// full.
float hp_gauge_boss::choose_look(float in_hp_ratio) {
    auto paint = [this](const std::vector<color>& in_colors, size_t in_position) {
        auto* front = img_gauge_real_.part ? img_gauge_real_.part->get<shape>() : nullptr;
        if (front && !in_colors.empty())
            front->set_fill(in_colors[std::min(in_position, in_colors.size() - 1)]);
    };
    if (phase_ > 0 && !phase_colors_.empty()) {
        // Phases count from 1 and colours from 0. With phase colours the bar shows the whole HP
        // ratio and the segments are ignored.
        paint(phase_colors_, phase_ - 1);
        return in_hp_ratio;
    }
    float low = 0;
    for (size_t i = 0; i < segment_percents_.size(); ++i) {
        const float high = segment_percents_[i] / 100;
        // Requiring high > low skips a segment without width, which would otherwise divide by
        // zero.
        if (in_hp_ratio <= high && high > low) {
            paint(segment_colors_, i);
            return (in_hp_ratio - low) / (high - low);
        }
        low = high;
    }
    // Reached without segments or above the last one; the colour stays as it was.
    return in_hp_ratio;
}

void hp_gauge_boss::reset(BBNumber in_hp, BBNumber in_hp_max) {
    // The base calls the virtual refresh with equal old and new HP, so both fills of this bar jump
    // without a glide.
    hp_gauge::reset(in_hp, in_hp_max);
    if (cooltime_gauge_) cooltime_gauge_->reset();
}

void hp_gauge_boss::refresh_cooltime(unit& in_unit) {
    if (!cooltime_gauge_) return;
    bool is_shown = true;
    if (in_unit.is_boss_chapter())
        is_shown = cooltime_gauge_->refresh_skill_gauge(in_unit);
    else
        cooltime_gauge_->refresh(in_unit);
    // A chapter boss without a skill gauge hides the cooldown bar; for any other boss it is shown.
    set_visible_obj(cooltime_gauge_, is_shown);
}

void hp_gauge_boss::refresh_icons(const unit& in_unit) {
    if (icons_) icons_->make_items({}, in_unit.active_buff_list());
}

}  // namespace ns_unit
