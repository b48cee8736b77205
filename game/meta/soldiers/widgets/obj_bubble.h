#pragma once
#include <string_view>

#include "engine/base/routine.h"
#include "engine/scene/component.h"

class label;

namespace ns_unit_ui {

// A speech bubble over a figure (the template unit/common/bubble). It shifts its contents sideways to stay on
// the screen, and hides after the given real seconds, or on a tap; with 0 seconds it stays.
class obj_bubble : public component {
  public:
    void bind(binder& b) override;
    void init() override { hide(); }

    bool set_info(std::string_view in_text, float in_auto_hide_sec);  // false for an empty text
    void set_icon(float in_auto_hide_sec);
    void hide() { body().set_active(false); }
    bool is_show() const { return body().is_active_self(); }

  private:
    void show(float in_auto_hide_sec);
    routine run(float in_auto_hide_sec);
    void clamp_in_screen();

    ref<node> contents_, game_obj_icon_;
    ref<label> txt_;
    routine_handle showing_;
};

}  // namespace ns_unit_ui
