#pragma once
#include "game/ui/popups/popup.h"

class label;
class picture;
struct sprite;

namespace ns_maze_obj {

// Base of the popups that announce what the run has just received, on the template maze_events/take.
class take_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override;
    bool hide(bool in_use_tween = true, bool in_use_esc = false) override;

  protected:
    void set_face(const sprite* in_pic, std::string_view in_title, std::string_view in_ability);

  private:
    ref<picture> img_pic_;
    ref<label> txt_title_, txt_ability_;
};

}  // namespace ns_maze_obj
