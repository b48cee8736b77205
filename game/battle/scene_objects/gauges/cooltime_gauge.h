#pragma once
#include "engine/scene/component.h"
#include "engine/ui/bar_fill.h"

namespace ns_unit {
class unit;
}

namespace ns_unit_obj {

// A cooldown bar. Its part "fill" shows the remaining share, or with is_reverse="true" the elapsed share.
class cooltime_gauge : public component {
  public:
    void bind(binder& b) override;
    void init() override;
    std::string readable_text() const override;  // the percentage shown

    void reset() { img_gauge_.show(fill_ = 0); }
    void refresh(ns_unit::unit& in_unit);                    // its attack interval
    bool refresh_skill_gauge(const ns_unit::unit& in_unit);  // false for a unit without a skill gauge
    void set_ratio(float in_remain, float in_max);

  private:
    bar_fill img_gauge_;
    float fill_ = 0;
    bool is_reverse_ = false;
};

}  // namespace ns_unit_obj
