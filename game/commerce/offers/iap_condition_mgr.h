#pragma once
#include "game/commerce/offers/iap_condition_info_mgr.h"
#include "game/economy/rewards/reward_data_list.h"

namespace ns_iap_condition {

// Milestone offers: reaching a milestone opens an offer for an hour, of which the player takes one result: a
// free reward, an ad reward, or one of two products that match their purchase tier. Dormant: the game ships
// no milestone table and no screen for them.
class iap_condition_mgr : public manager<iap_condition_mgr> {
  public:
    using type = iap_condition_enum::type;
    using condition_type = iap_condition_enum::condition_type;
    using result_type = iap_condition_enum::result_type;

    event<> event_start_refresh;  // offers have opened

    // Reports a milestone; -1 matches any sub type or index. True when an offer opened.
    bool check_start(type in_type, int in_type_sub, int in_index_sub, int in_value);

    // ---- showing. An offer is valid while it is open and its default product is on sale.
    static bool is_valid(const iap_condition_info_detail& in_offer);
    static int get_iap_index_default(condition_type) { return -1; }  // no family has one
    // The valid offer that closes first; NONE: of any family.
    const iap_condition_info_detail* find_view_enable_info(condition_type in_product_type) const;
    bool show_overview(int in_queue_key);  // for the popup queue
    bool show_story(offer_key in_offer);
    void set_viewing_offer(offer_key in_offer) { viewing_ = in_offer; }
    std::string str_expect(int in_choice) const;  // the story's texts for choices 1 to 3
    std::string str_select(int in_choice) const;

    // ---- taking a result of the viewed offer. Every result closes it.
    bool do_process(offer_key in_offer, result_type in_result);
    bool do_process_after_reward_not_iap(const ns_reward::reward_data& in_reward, bool in_need_msg_add);
    bool do_process_after_reward(const ns_reward::reward_data_list& in_contents);  // of a bought product
    static ns_reward::reward_data reward_free();
    static ns_reward::reward_data reward_ad();
    static int find_iap_index(condition_type in_family, result_type in_result);  // -1 for none

  private:
    bool close_viewed_offer();

    offer_key viewing_;
};

}  // namespace ns_iap_condition
