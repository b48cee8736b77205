#pragma once
#include <span>

#include "engine/base/names.h"
#include "game/device/screen/screen_fitter.h"

namespace lib_safe_area {

// Offsets its rectangle by the safe-area inset at the top or bottom, or shrinks it by both:
//
//     <with component="lib_safe_area::position_resizer" side="top"/>
class position_resizer : public screen_fitter {
  public:
    enum class dir : int {
        LEFT,
        RIGHT,
        TOP,
        BOTTOM,
        STRETCH_H,
        STRETCH_V
    };  // there are no side insets in portrait
    static constexpr member_name<dir> DIR_NAMES[] = {
        {dir::LEFT, "left"},     {dir::RIGHT, "right"},         {dir::TOP, "top"},
        {dir::BOTTOM, "bottom"}, {dir::STRETCH_H, "stretch_h"}, {dir::STRETCH_V, "stretch_v"}};
    friend constexpr auto names_of(dir) { return std::span(DIR_NAMES); }

    void bind(binder& b) override;
    void init() override;

  private:
    void fit() override;

    dir current_dir_ = dir::TOP;
    vec2 default_offset_min_, default_offset_max_;
};

}  // namespace lib_safe_area
