#pragma once
#include "game/ui/popups/popup.h"

class label;
class layout;

namespace ns_notice {

// A tooltip that is kept on the screen. Opened by notice_mgr::show_tooltip with its text and its target.
class tooltip : public ns_popup::popup {
  public:
    static constexpr float BOUND_OFFSET_X = 10, BOUND_OFFSET_Y = 70;  // its margins from the screen's edges

    void bind(binder& b) override;
    bool set_info(const args& in_args) override;
    void measure_changed() override { place(); }  // its text changes with the language

  private:
    void place() override;

    ref<layout> contents_;
    ref<label> txt_desc_;
    ref<node> tip_;
    ref<const node> target_;
};

}  // namespace ns_notice
