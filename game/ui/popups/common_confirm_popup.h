#pragma once
#include "game/ui/popups/dialog_abstract.h"

class btn_buy;
class obj_cost;
namespace ns_reward {
class list_reward;
}  // namespace ns_reward

namespace ns_popup {

// A confirmation with one labelled button; the cross and the back key cancel. For a purchase it shows the
// goods and what is left after paying. See popup_mgr::show_common_confirm_popup.
class common_confirm_popup : public dialog_abstract {
  public:
    void bind(binder& b) override;
    bool set_info(const args& in_args) override;

  private:
    void show_offer(const ns_reward::reward_data_list& in_goods, const ns_reward::reward_data& in_cost);
    bool show_remaining(const ns_reward::reward_data& in_cost);

    ref<node> speaker_, keeper_, purse_;
    ref<ns_reward::list_reward> reward_;
    ref<obj_cost> remains_;
    ref<btn_buy> btn_buy_;
};

}  // namespace ns_popup
