#pragma once
#include "engine/scene/component.h"

class btn_buy;
class label;

namespace ns_reward {
class list_reward;
}

namespace ns_shop {

struct shop_data;

// One row of a category shop as a card: its reward, its limit, and its price or a "sold out" mark.
class list_shop_item : public component {
  public:
    void bind(binder& b) override;
    void listen() override;
    void set_info(const shop_data& in_row);

  private:
    void refresh();
    std::string str_limit() const;
    void onBuyClick();

    ref<ns_reward::list_reward> list_reward_;
    ref<label> txt_name_, txt_buy_count_;
    ref<btn_buy> btn_buy_;
    ref<node> obj_soldout_;
    const shop_data* shop_data_ = nullptr;
};

}  // namespace ns_shop
