#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/component.h"
#include "engine/ui/bar_fill.h"
#include "game/app/game_enum.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_unit {
class unit;
}

namespace ns_unit_obj {

// An HP bar. Its part "fill" glides to a changed value in ani_sec seconds, and jumps on a reset.
class hp_gauge : public component {
  public:
    using gauge_refresh_type = game_enum::gauge_refresh_type;

    void bind(binder& b) override;
    void init() override;
    std::string readable_text() const override;  // the percentage that it is heading for

    void refresh(const ns_unit::unit& in_unit, gauge_refresh_type in_type);
    virtual void refresh(BBNumber in_hp, BBNumber in_hp_prev, BBNumber in_hp_max, gauge_refresh_type in_type);
    virtual void reset(BBNumber in_hp, BBNumber in_hp_max) {
        refresh(in_hp, in_hp, in_hp_max, gauge_refresh_type::NONE);
    }
    float ratio_shown() const { return ratio_shown_; }

  protected:
    void set_ratio(float in_ratio, bool in_use_tween);

  private:
    void show_ratio(float in_ratio);

    bar_fill img_gauge_;
    tween glide_;
    float ani_sec_ = 1;
    float ratio_ = 1, ratio_shown_ = 1;
};

}  // namespace ns_unit_obj
