#pragma once
#include "engine/scene/component.h"

namespace ns_iap {

// The shop's buttons for recommended packages. Dormant: every refresh hides the group, because no package is
// on sale.
class obj_recommand_group : public component {
  public:
    void bind(binder& b) override;
    void listen() override;
    void became_active() override { refresh(); }

    void show();
    void hide();
    void set_btn_newbie(int in_iap_index);  // the newcomers' package; -1 hides its button

  private:
    void refresh() { hide(); }
    void onAdFreeClick();
    void onSoldierClick();
    void onNewbieClick();

    ref<node> buttons_, btn_newbie_;
    int iap_index_newbie_ = -1;
};

}  // namespace ns_iap
