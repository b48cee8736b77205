/*
 * Joins the values of an entry with slashes and the entries of a packet with commas, and hands the
 * text to log_connect_mgr. The tenth entry sends its packet at once, and do_process() sends what
 * has gathered since. Entries are dropped whatever the connection returns, and the buffer is saved
 * after that.
 */
#include "game/save/logs/log_reserve_info_mgr.h"

#include <algorithm>

#include "engine/base/texts.h"
#include "game/core/time/timer_helper.h"
#include "game/net/http/packet_enum.h"
#include "game/save/logs/log_connect_mgr.h"

CREATE_MANAGER(ns_log::log_reserve_info_mgr)

namespace packet_enum = ns_network::packet_enum;

namespace ns_log {

void log_reserve_info_mgr::saved_data::fields(archive& a) { a("items", items); }

bool log_reserve_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    return true;
}

int log_reserve_info_mgr::count(std::string_view in_packet) const {
    auto* entries = data_.items.get_item(in_packet);
    return entries ? static_cast<int>(entries->size()) : 0;
}

bool log_reserve_info_mgr::add_item(std::string_view in_packet, const std::vector<std::string>& in_values) {
    // One empty value refuses the whole entry before anything is stored.
    if (in_packet.empty() || std::ranges::any_of(in_values, &std::string::empty)) return false;
    data_.items[in_packet].push_back(joined(in_values, "/"));
    if (count(in_packet) >= LOG_RESERVE_COUNT_LIMIT) {
        send_server(in_packet);
        data_.items.remove(in_packet);
    }
    save();
    return true;
}

// The packet must already have a list, as it does in both callers. A name other than the two goods
// packets sends nothing.
void log_reserve_info_mgr::send_server(std::string_view in_packet) const {
    std::string entries = joined(*data_.items.get_item(in_packet), ",");
    if (in_packet == packet_enum::LOG_GOODS_REQ) log_connect_mgr::instance().goods_log(entries);
    if (in_packet == packet_enum::LOG_GOODS_INFINITY_REQ)
        log_connect_mgr::instance().goods_log_infinity(entries);
}

bool log_reserve_info_mgr::send_server_all() {
    if (data_.items.empty()) return true;
    for (auto& packet : data_.items.index_list()) send_server(packet);
    // Emptying comes before saving, so that a restart doesn't find these entries and send them
    // again.
    init();
    save();
    return true;
}

void log_reserve_info_mgr::do_process() {
    send_server_all();
    ns_timer::timer_helper::instance().start_using_sec(
        ns_timer::timer_enum::type::LOG_RESERVE_SEND_AUTO, TIMER_SEC, true, *this, [this] { do_process(); },
        true);
}
void log_reserve_info_mgr::timer_stop() {
    ns_timer::timer_helper::instance().remove_items(ns_timer::timer_enum::type::LOG_RESERVE_SEND_AUTO);
}

}  // namespace ns_log
