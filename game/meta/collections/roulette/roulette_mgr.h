#pragma once
#include "engine/base/event.h"
#include "game/commerce/ad_enum.h"
#include "game/economy/rewards/reward_data.h"
#include "game/meta/collections/roulette/roulette_enum.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_reward {
class reward_data_list;
}

namespace ns_roulette {

// One slot of a wheel. Rows are found by position, which must equal their index.
struct roulette_data {
    int index = -1;
    ns_reward::reward_enum::type reward_type = ns_reward::reward_enum::NONE;
    int reward_index = -1, reward_value = -1;

    ns_reward::reward_data reward_data() const { return {reward_type, reward_index, reward_value}; }
    void fields(archive& a);
};

using roulette_table = local_json_data::local_data_abstract<roulette_data>;

class local_data_type_1 : public manager<local_data_type_1>, public roulette_table {
  public:
    local_data_type_1() : local_data_abstract("data_roulette_1") {}
};

class local_data_type_2 : public manager<local_data_type_2>, public roulette_table {
  public:
    local_data_type_2() : local_data_abstract("data_roulette_2") {}
};

// The lucky wheel: one free spin a day and more for ads, each with the same chance for every slot. The prize
// is granted before the wheel turns; closing the popup shows it at once.
class roulette_mgr : public manager<roulette_mgr> {
  public:
    using type = roulette_enum::type;
    using cost_type = roulette_enum::cost_type;

    event<type> event_free_refresh;                                   // the free spin was used
    event<type, int, const ns_reward::reward_data_list&> event_spin;  // the slot, and what was granted
    event<> event_spin_complete;                                      // the wheel has stopped

    void init() override;
    bool check_unlock(bool in_need_notice) const;
    bool show_roulette(type in_type);

    // Spins at once for a watched ad, otherwise when the server has found no exception. True when it has
    // begun.
    bool do_spin(type in_type, cost_type in_cost);
    bool spin_enable(type in_type) const;  // for free or for an ad
    bool spin_enable_all() const { return spin_enable(type::TYPE_1) || spin_enable(type::TYPE_2); }

    // From the grant until the wheel stops or its popup closes.
    bool is_spin_ing() const { return is_spin_ing_; }
    void reset_spin_ing() { is_spin_ing_ = false; }

    int get_item_count(type in_type) const;  // -1 for an unknown wheel
    const roulette_data* get_data_using_type(type in_type, int in_index) const;
    static ns_ad::ad_enum::index convert_ad_index(type in_type);
    std::string str_name(type in_type) const;
    std::string str_name_brief(type in_type) const;

  private:
    bool onSpin(type in_type, cost_type in_cost);

    bool is_spin_ing_ = false;
};

}  // namespace ns_roulette
