#pragma once
#include "game/commerce/shop_enum.h"
#include "game/ui/tabs/part_base.h"

namespace ns_shop::page::pick {

// The shop's draw page (the template shop/part_pick), with a tab each for soldiers, the featured soldier and
// jewels. It may be refreshed with the tab to start on. While it is shown, it opens the reveal of every draw.
class part_pick : public part_abstract {
  public:
    using type = shop_enum::part_pick_type;

    void bind(binder& b) override;
    void init() override;
    void listen() override;
    void became_active() override;
    void became_inactive() override;

    static bool check_unlock(type in_type, bool in_need_notice);
    static bool is_tab_enable(type in_type);

  private:
    void refresh_contents(const args& in_args) override;
    void set_part(type in_type);
    void refresh_tab_visible();
    void onPickupSoldierRefresh();

    ref<node> transform_tab_list_, transform_part_;
    part_base<type> part_base_;
};

}  // namespace ns_shop::page::pick
