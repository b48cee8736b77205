#pragma once
#include <map>
#include <set>

#include "game/commerce/offers/iap_condition_info_mgr.h"
#include "game/economy/rewards/reward_data_list.h"

namespace ns_iap_condition {

// Milestone offers: reaching a milestone opens an offer for an hour, of which the player takes one result: a
// free reward, an ad reward, or one of two products that match their purchase tier. Dormant: the boot loads
// none of the milestone tables, and no family has a default product.
class iap_condition_mgr : public manager<iap_condition_mgr> {
  public:
    using type = iap_condition_enum::type;
    using condition_type = iap_condition_enum::condition_type;
    using result_type = iap_condition_enum::result_type;

    event<> event_start_refresh;  // offers have opened

    void init() override;

    // Reports a milestone; -1 matches any sub type or index. True when an offer opened.
    bool check_start(type in_type, int in_type_sub, int in_index_sub, int in_value);

    // ---- showing. An offer is valid while it is open and its family's default product is on sale.
    bool is_valid(const iap_condition_info_detail& in_offer) const;
    int get_iap_index_default(condition_type in_family) const;  // -1 for none
    void set_iap_index_default(condition_type in_family, int in_iap_index);
    // The valid offer that closes first; NONE: of any family.
    const iap_condition_info_detail* find_view_enable_info(condition_type in_family) const;
    bool show_overview(int in_queue_key);  // for the popup queue
    // Announces the open offers once after each start of the app: it may have ended before the player saw
    // them, or before a reward was mailed.
    void check_show_request();
    bool show_story(offer_key in_offer);
    offer_key viewing_offer() const { return viewing_; }
    void set_viewing_offer(offer_key in_offer) { viewing_ = in_offer; }
    void reset();                                 // when the account changes
    std::string str_expect(int in_choice) const;  // the story's texts for choices 1 to 3
    std::string str_select(int in_choice) const;

    // ---- taking a result of the viewed offer. Every result closes it.
    bool do_process(offer_key in_offer, result_type in_result);
    // Asks the server to mail a free or an ad reward. The offer closes once the server has sent it.
    bool take_reward_by_mail(int in_sub_type);
    bool do_process_after_reward(const ns_reward::reward_data_list& in_contents);  // of a bought product
    static ns_reward::reward_data reward_free();
    static ns_reward::reward_data reward_ad();
    static int find_iap_index(condition_type in_family, result_type in_result);  // -1 for none

  private:
    void do_process_after_reward_not_iap(offer_key in_offer);
    bool close_offer(offer_key in_offer);

    offer_key viewing_;
    std::set<int> announced_;  // by queue key
    std::map<condition_type, int> iap_index_defaults_;
};

}  // namespace ns_iap_condition
