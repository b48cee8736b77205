#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "game/core/manager.h"
#include "game/save/log_enum.h"

namespace ns_log {

// Hands named events and revenue to the two services that watch how the game does: analytics and attribution.
class log_event_mgr : public manager<log_event_mgr> {
  public:
    // Names wait until their service is ready.
    bool send(std::string_view in_name, bool in_to_attribution = true);
    bool send_quest_clear(int in_quest_index);
    bool send_stage_clear(int in_stage);

    // Revenue goes to attribution only, and is lost before that is ready.
    bool send_iap_purchase(std::string_view in_product_id, double in_price, std::string_view in_currency);
    struct ad_revenue {
        std::string platform, currency;
        double revenue = 0;
        std::string ad_type, precision, ad_unit_id;
    };
    bool send_ad_revenue(const ad_revenue& in_record);

    bool did_init_analytics() const { return did_init_analytics_; }
    void set_did_init_analytics(bool in_did) { did_init_analytics_ = in_did; }
    bool did_init_attribution() const { return did_init_attribution_; }
    void set_did_init_attribution(bool in_did) { did_init_attribution_ = in_did; }

  private:
    bool did_init_attribution_ = false;
    bool did_init_analytics_ = false;
};

}  // namespace ns_log
