#pragma once
#include "engine/scene/rows.h"
#include "game/ui/popups/popup.h"

class label;
namespace ns_reward {
class list_reward;
}

namespace ns_popup {

// A message with a list of rewards. Arguments: title, text, the reward_data_list, and whether the back key
// closes it. See popup_mgr::show_common_reward_popup.
class common_reward_popup : public popup {
  public:
    void bind(binder& b) override;
    bool set_info(const args& in_args) override;
    void update() override;

  private:
    ref<label> txt_title_, txt_desc_;
    row_maker reward_;
    std::vector<ref<ns_reward::list_reward>> rewards_;
};

}  // namespace ns_popup
