#pragma once
#include "game/ui/popups/popup.h"

class label;
class layout;

namespace ns_notice {

// A bubble that points at something and stays on the screen. Opened by notice_mgr::show_tooltip: the text,
// and the place in the world that it points at.
class tooltip : public ns_popup::popup {
  public:
    static constexpr float BOUND_OFFSET_X = 10, BOUND_OFFSET_Y = 70;  // what it keeps from the edges

    void bind(binder& b) override;
    bool set_info(const args& in_args) override;
    void resized() override { place(); }
    void measure_changed() override { place(); }  // its words have, with the language

  private:
    void place();

    ref<layout> contents_;
    ref<label> txt_desc_;
    ref<node> tip_;
    vec2 target_;
};

}  // namespace ns_notice
