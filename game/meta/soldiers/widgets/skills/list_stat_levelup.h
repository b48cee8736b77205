#pragma once
#include "engine/scene/component.h"
#include "game/core/numbers/BBNumber.h"

class label;

namespace ns_soldier_ui {

// One stat before and after a growth step:
//     <use template="soldier/stat_row" part="stat_atk" sprite="common/stat_icon_atk" title="@ATK"/>
class list_stat_levelup : public component {
  public:
    void bind(binder& b) override;

    void set_info(BBNumber in_before, BBNumber in_after, bool in_is_percent = false);  // 0.125 is 12.5%
    void ani_succ();

  private:
    ref<label> txt_value_before_, txt_value_after_;
};

}  // namespace ns_soldier_ui
