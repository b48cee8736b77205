#pragma once
#include <span>

#include "engine/base/names.h"
#include "game/device/screen/screen_fitter.h"

namespace lib_resolution_checker {

// Moves its rectangle where the screen has extra space: on a tablet away from a side, by half the extra width
// times `scale`, and with `lift` upwards on a tall screen.
//
//     <with component="lib_resolution_checker::position_exception_p" move="left"/>
//     <with component="lib_resolution_checker::position_exception_p" tablets_only="false" lift="60"/>
class position_exception_p : public screen_fitter {
  public:
    enum class dir : int { NONE, LEFT, RIGHT, TOP, BOTTOM };  // the side that it moves away from
    static constexpr member_name<dir> DIR_NAMES[] = {{dir::NONE, "none"},
                                                     {dir::LEFT, "left"},
                                                     {dir::RIGHT, "right"},
                                                     {dir::TOP, "top"},
                                                     {dir::BOTTOM, "bottom"}};
    friend constexpr auto names_of(dir) { return std::span(DIR_NAMES); }

    void bind(binder& b) override;
    void init() override;

  private:
    void fit() override;
    float lift() const;

    dir current_dir_ = dir::NONE;
    bool use_resolution_low_only_ = true;
    float offset_scale_ = 1;
    vec2 offset_add_;
    float target_delta_y_ = 0;           // the lift of a canvas
    float target_screen_height_ = 1800;  // the lift applies at this height, and scales with others
    vec2 pos_default_;
};

}  // namespace lib_resolution_checker
