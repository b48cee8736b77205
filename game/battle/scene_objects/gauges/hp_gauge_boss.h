#pragma once
#include <string_view>
#include <vector>

#include "engine/base/color.h"
#include "game/battle/scene_objects/gauges/hp_gauge.h"

class label;
namespace ns_unit_obj {
class cooltime_gauge;
class unit_ability_list;
}  // namespace ns_unit_obj

namespace ns_unit {

// A boss's bar at the top of the screen. The part "fill_real" jumps to each new value, and "fill" trails it.
// The optional "ability_list" shows the boss's buffs, for a boss whose head leaves no room for them.
//
//     phase_colors="coral violet"                 one per phase; later phases keep the last
//     segment_percents="50 100" segment_colors=   without phases: one full bar per segment, in rising order
class hp_gauge_boss : public ns_unit_obj::hp_gauge {
  public:
    void bind(binder& b) override;
    void init() override;

    using hp_gauge::refresh;
    void refresh(BBNumber in_hp, BBNumber in_hp_prev, BBNumber in_hp_max,
                 gauge_refresh_type in_type) override;
    void reset(BBNumber in_hp, BBNumber in_hp_max) override;
    void refresh_cooltime(unit& in_unit);  // a chapter boss's skill gauge, any other boss's attack interval
    void refresh_icons(const unit& in_unit);
    void set_name(std::string_view in_name);
    void set_phase(int in_phase) { phase_ = in_phase; }

    int unit_id = -1;

  private:
    float choose_look(float in_hp_ratio);  // colours the front bar and returns its fill

    bar_fill img_gauge_real_;
    ref<label> txt_name_;
    ref<ns_unit_obj::cooltime_gauge> cooltime_gauge_;
    ref<ns_unit_obj::unit_ability_list> icons_;
    std::vector<float> segment_percents_;
    std::vector<color> segment_colors_, phase_colors_;
    float shake_strength_ = 0.3f;  // in the bar's units
    int phase_ = 0;                // 0: the boss has no phases
};

}  // namespace ns_unit
