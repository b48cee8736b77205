#pragma once
#include <optional>

#include "game/commerce/shop_enum.h"
#include "game/core/manager.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_shop {

// One row of a shop's table. A row priced in DIA names a catalogue product, and takes its price, its contents
// and its buy count from that.
struct shop_data {
    shop_enum::category category = shop_enum::category::NONE;  // of its table
    int index = -1;
    int show_type = -1;  // 0 or more: shown only while the server names that type for the category
    std::string name_lang;
    ns_goods::goods_enum::goods_type cost_type = ns_goods::goods_enum::NONE;
    int cost = -1;
    std::string dia_product_id;
    int buy_count_limit = -1;  // below 1: none
    int enabled = -1;
    shop_enum::reset_type reset_type = shop_enum::reset_type::NONE;
    ns_reward::reward_enum::type reward_type = ns_reward::reward_enum::NONE;
    int reward_index = -1;
    int64_t reward_amount = -1;

    bool is_valid() const { return index >= 0 && enabled == 1; }
    bool is_ad() const;
    bool is_cost_dia() const;
    ns_reward::reward_data cost_data(int in_count = 1) const;              // invalid for none
    ns_reward::reward_data_list reward_data_list(int in_count = 1) const;  // empty for none
    ns_reward::reward_data reward_data() const;  // invalid unless there is exactly one
    void fields(archive& a);
};

class shop_local_data_abstract : public local_json_data::local_data_abstract<shop_data> {
  protected:
    explicit shop_local_data_abstract(shop_enum::category in_category);

  private:
    std::optional<shop_data> make_data(shop_data& in_row) override;
    int get_key(int in_order, const shop_data& in_row) const override;

    shop_enum::category category_;
};

// The table of one category, keyed by shop index.
template <shop_enum::category CATEGORY>
class local_data : public manager<local_data<CATEGORY>>, public shop_local_data_abstract {
  public:
    local_data() : shop_local_data_abstract(CATEGORY) {}
};

// "shop_soldier": names a category's table and its purchases in the goods log.
std::string_view category_id(shop_enum::category in_category);

}  // namespace ns_shop
