/*
 * Passes names and revenue to listeners by raising events. The two services have separate ready
 * marks and queues, so a name can reach one at once and wait for the other. Marking a service
 * ready replays its queue in order; revenue has no queue and is refused until attribution is
 * ready.
 */
#include "game/save/logs/log_event_mgr.h"

#include <algorithm>

#include "engine/base/format_text.h"
#include "engine/device/device.h"
#include "game/commerce/purchases/iap_mgr.h"

CREATE_MANAGER(ns_log::log_event_mgr)

namespace ns_log {

void log_event_mgr::send(service& inout_service, std::string_view in_name,
                         event<const std::string&>& in_event) {
    // Until then at most 64 names are held; the 65th is dropped, so the earliest ones survive.
    if (inout_service.is_ready)
        in_event.raise(std::string(in_name));
    else if (inout_service.pending.size() < PENDING_MAX)
        inout_service.pending.emplace_back(in_name);
}

void log_event_mgr::set_ready(service& inout_service, bool in_is, event<const std::string&>& in_event) {
    inout_service.is_ready = in_is;
    if (!in_is) return;
    // The queue is emptied before the first name is raised, so a listener that sends another name
    // can't change the list being walked; with is_ready already set, that name goes out directly.
    for (auto& name : std::exchange(inout_service.pending, {})) in_event.raise(name);
}

// The posted call enters the same public method again, now on the main thread, where this returns
// false and the method does its work.
bool log_event_mgr::post_to_main_thread(std::function<void(log_event_mgr&)> in_call) const {
    if (std::this_thread::get_id() == thread_id_main_) return false;
    device::post([call = std::move(in_call)] { call(instance()); });
    return true;
}

void log_event_mgr::set_did_init_analytics(bool in_did) {
    if (post_to_main_thread([=](auto& self) { self.set_did_init_analytics(in_did); })) return;
    set_ready(analytics_, in_did, event_analytics);
}

void log_event_mgr::set_did_init_attribution(bool in_did) {
    if (post_to_main_thread([=](auto& self) { self.set_did_init_attribution(in_did); })) return;
    set_ready(attribution_, in_did, event_attribution);
}

bool log_event_mgr::send(std::string_view in_name, bool in_to_attribution) {
    if (in_name.empty()) return false;
    // The view may not outlive this call, so the posted one owns a copy.
    if (post_to_main_thread(
            [=, name = std::string(in_name)](auto& self) { self.send(name, in_to_attribution); }))
        return true;
    send(analytics_, in_name, event_analytics);
    if (in_to_attribution) send(attribution_, in_name, event_attribution);
    return true;
}

bool log_event_mgr::send_quest_clear(int in_quest_index) {
    constexpr int GUIDES = 3;
    return in_quest_index >= 0 && in_quest_index < GUIDES &&
           send(format_text("guide_{}", in_quest_index + 1));
}

bool log_event_mgr::send_stage_clear(int in_stage) {
    constexpr int LATER_STAGES[] = {13, 15, 17, 20, 25, 30, 35, 40, 45};
    // Stage 10 is sent as stage_10, 11 and 12 are not sent, and 13 is again.
    bool is_reported = (in_stage >= 1 && in_stage <= 10) || std::ranges::count(LATER_STAGES, in_stage) > 0;
    return is_reported && send(format_text("stage_{}", in_stage));
}

bool log_event_mgr::send_iap_purchase(std::string_view in_product_id, double in_price,
                                      std::string_view in_currency) {
    auto* product = ns_iap::iap_mgr::instance().get_data(in_product_id);
    if (!attribution_.is_ready || in_product_id.empty() || !product) return false;
    event_iap_purchase.raise({std::string(in_currency), in_price, product->product_id});
    return true;
}

bool log_event_mgr::send_ad_revenue(const ad_revenue& in_record) {
    if (post_to_main_thread([=](auto& self) { self.send_ad_revenue(in_record); })) return true;
    if (!attribution_.is_ready) return false;
    event_ad_revenue.raise(in_record);
    return true;
}

}  // namespace ns_log
