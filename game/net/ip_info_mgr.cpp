/*
 * Rotates through a single list of addresses, each with a flag that a failure clears. pop_full_ip
 * moves ip_index_ past the entry it returns and notes that entry in prev_ip_index_ for
 * set_disable_prev_item, so a failure must be reported before the next pop.
 */
#include "game/net/ip_info_mgr.h"

#include <algorithm>

namespace lib_network {

namespace {
std::string ip_info_template(std::string_view in_address) { return std::string(in_address) + "/{0}.php"; }
}  // namespace

void ip_info_mgr::reset() {
    main_ip_items_.clear();
    default_ip_.clear();
    pay_ip_.clear();
    redis_ip_.clear();
    ip_index_ = 0;
    prev_ip_index_ = -1;
}

bool ip_info_mgr::add_main_ip(std::string_view in_address) {
    auto full_ip = ip_info_template(in_address);
    if (in_address.empty() ||
        std::ranges::find(main_ip_items_, full_ip, &ip_info::full_ip) != main_ip_items_.end())
        return false;
    main_ip_items_.push_back({std::move(full_ip)});
    return true;
}

std::string ip_info_mgr::pop_full_ip() {
    if (main_ip_items_.empty()) return {};
    if (std::ranges::none_of(main_ip_items_, &ip_info::is_enable)) {
        for (auto& each : main_ip_items_) each.is_enable = true;
        ip_index_ = 0;
    }
    // Ends because the step above leaves at least one entry enabled. ip_index_ can equal the size
    // here: with 2 entries, it is 2 after entry 1 was returned, and wraps to 0.
    for (;; ++ip_index_) {
        if (ip_index_ >= main_ip_items_.size()) ip_index_ = 0;
        if (main_ip_items_[ip_index_].is_enable) break;
    }
    prev_ip_index_ = static_cast<int>(ip_index_);
    return main_ip_items_[ip_index_++].full_ip;
}

bool ip_info_mgr::set_disable_prev_item() {
    // It is -1 until the first pop and after a reset.
    if (prev_ip_index_ < 0) return false;
    main_ip_items_[prev_ip_index_].is_enable = false;
    return true;
}

void ip_info_mgr::set_default_ip(std::string_view in_address) {
    if (!in_address.empty()) default_ip_ = in_address;
}
void ip_info_mgr::set_pay_ip(std::string_view in_address) {
    if (!in_address.empty()) pay_ip_ = in_address;
}
void ip_info_mgr::set_redis_ip(std::string_view in_address) {
    if (!in_address.empty()) redis_ip_ = ip_info_template(in_address);
}

}  // namespace lib_network
