#pragma once
#include "engine/scene/component.h"

class label;
class picture;

namespace ns_soldier_ui {

// Counts a soldier's pieces:  <use template="soldier/piece" part="pieces"/>.  Soldier -1 and negative numbers
// are refused.
class obj_piece : public component {
  public:
    void bind(binder& b) override;

    bool set_info(int in_soldier_index, int in_count);
    bool set_info(int in_soldier_index, int in_count, int in_count_need);  // "49/50", red while short
    bool set_info_select(int in_soldier_index, int in_count_select, int in_count);

  private:
    bool show(int in_soldier_index, std::string_view in_text);
    void onClick();

    ref<picture> img_icon_;
    ref<label> txt_count_;
};

}  // namespace ns_soldier_ui
