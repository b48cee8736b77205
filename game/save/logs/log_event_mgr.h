#pragma once
#include <string>
#include <string_view>
#include <thread>
#include <vector>

#include "game/core/manager.h"
#include "game/save/logs/log_enum.h"

namespace ns_log {

// Forwards named events and revenue to the analytics and attribution services, which listen to the events
// below. Names wait until a service is marked ready. Events, ad revenue and the ready marks may come from any
// thread.
class log_event_mgr : public manager<log_event_mgr> {
  public:
    bool send(std::string_view in_name, bool in_to_attribution = true);
    bool send_quest_clear(int in_quest_index);
    bool send_stage_clear(int in_stage);

    // Revenue goes only to attribution and is not queued: false if that isn't ready.
    struct iap_purchase {
        std::string currency;
        double price = 0;
        std::string product;  // our product id
    };
    bool send_iap_purchase(std::string_view in_product_id, double in_price, std::string_view in_currency);
    struct ad_revenue {
        std::string platform, currency;
        double revenue = 0;
        std::string ad_type, precision, ad_unit_id;
    };
    bool send_ad_revenue(const ad_revenue& in_record);

    bool did_init_analytics() const { return analytics_.is_ready; }
    void set_did_init_analytics(bool in_did);
    bool did_init_attribution() const { return attribution_.is_ready; }
    void set_did_init_attribution(bool in_did);

    event<const std::string&> event_analytics;
    event<const std::string&> event_attribution;
    event<const std::string&> event_attribution_custom_id;  // the uid, when the game is entered
    event<const iap_purchase&> event_iap_purchase;
    event<const ad_revenue&> event_ad_revenue;

    static constexpr size_t PENDING_MAX = 64;

  private:
    struct service {
        bool is_ready = false;
        std::vector<std::string> pending;
    };
    static void send(service& inout_service, std::string_view in_name, event<const std::string&>& in_event);
    static void set_ready(service& inout_service, bool in_is, event<const std::string&>& in_event);

    // On another thread, queues the call for the main thread and returns true.
    bool post_to_main_thread(std::function<void(log_event_mgr&)> in_call) const;

    const std::thread::id thread_id_main_ = std::this_thread::get_id();
    service analytics_, attribution_;
};

}  // namespace ns_log
