/*
 * Hands out server addresses in turn from two lists, main before sub. pop_full_ip asks take_next
 * for the next enabled entry, and set_disable_prev_item marks that entry as failed. When a list
 * has no enabled entry left, take_next moves on from MAIN to SUB to FAIL; pop_full_ip then enables
 * all entries again and restarts at MAIN. The position is current_type_ together with ip_index_,
 * and go_to sets both, so a change of list has to go through it.
 */
#include "game/net/http/ip_info_mgr.h"

#include <algorithm>

#include "engine/base/rng.h"

CREATE_MANAGER(lib_network::ip_info_mgr)

namespace lib_network {

namespace {
std::string url_template(std::string_view in_address) { return std::string(in_address) + "/{0}.php"; }
}  // namespace

void ip_info_mgr::reset() {
    for (auto& each : items_) each.clear();
    for (auto* each : {&default_ip_, &pay_ip_, &redis_ip_, &op_tool_ip_, &op_tool_dev_ip_}) each->clear();
    go_to(type::MAIN);
}

bool ip_info_mgr::add_main_ip(std::string_view in_address) { return add_item(type::MAIN, in_address); }
bool ip_info_mgr::add_sub_ip(std::string_view in_address) { return add_item(type::SUB, in_address); }

bool ip_info_mgr::add_item(type in_type, std::string_view in_address) {
    auto& items = items_[static_cast<int>(in_type)];
    auto full_ip = url_template(in_address);
    // Duplicates are looked for in the finished form and within one list, so the same address may
    // stand in both MAIN and SUB.
    if (in_address.empty() || std::ranges::count(items, full_ip, &ip_info::full_ip)) return false;
    items.push_back({std::move(full_ip)});
    return true;
}

// ---- round robin

std::string ip_info_mgr::pop_full_ip() {
    auto* next = take_next();
    if (!next && re_enable_all()) {
        go_to(type::MAIN);
        next = take_next();
    }
    return next ? next->full_ip : std::string();
}

const ip_info_mgr::ip_info* ip_info_mgr::take_next() {
    while (current_type_ != type::FAIL) {
        auto& items = items_[static_cast<int>(current_type_)];
        for (size_t i = 0; i < items.size(); ++i) {
            // ip_index_ may equal the size, and the modulo wraps it: with 3 entries and ip_index_
            // 3, the scan tries 0, 1, 2.
            size_t at = (ip_index_ + i) % items.size();
            if (!items[at].is_enable) continue;
            prev_ip_index_ = static_cast<int>(at);
            ip_index_ = at + 1;
            return &items[at];
        }
        go_to(current_type_ == type::MAIN ? type::SUB : type::FAIL);
    }
    return nullptr;
}

void ip_info_mgr::go_to(type in_type, size_t in_index) {
    current_type_ = in_type;
    ip_index_ = in_index;
    // prev_ip_index_ counts within the current list, so it must not outlive a change of list, or
    // set_disable_prev_item would disable an unrelated entry.
    prev_ip_index_ = -1;
}

bool ip_info_mgr::set_disable_prev_item() {
    if (prev_ip_index_ < 0) return false;
    items_[static_cast<int>(current_type_)][prev_ip_index_].is_enable = false;
    return true;
}

bool ip_info_mgr::re_enable_all() {
    for (auto& items : items_) {
        for (auto& each : items) each.is_enable = true;
    }
    // False only if no address was ever added since the last reset, which spares pop_full_ip a
    // pointless second search.
    return std::ranges::any_of(items_, [](auto& items) { return !items.empty(); });
}

bool ip_info_mgr::refresh() {
    for (type each : {type::MAIN, type::SUB}) {
        auto& items = items_[static_cast<int>(each)];
        if (std::ranges::none_of(items, &ip_info::is_enable)) continue;
        // The random index may hit a disabled entry; take_next then goes on to the next enabled
        // one.
        go_to(each, rng::random_int(0, static_cast<int>(items.size())));
        return true;
    }
    go_to(type::FAIL);
    return false;
}

// ---- fixed addresses. Setting an empty one is ignored.

namespace {
void set_unless_empty(std::string& inout_ip, std::string_view in_address) {
    if (!in_address.empty()) inout_ip = in_address;
}
}  // namespace

void ip_info_mgr::set_default_ip(std::string_view in_address) { set_unless_empty(default_ip_, in_address); }
void ip_info_mgr::set_pay_ip(std::string_view in_address) { set_unless_empty(pay_ip_, in_address); }
void ip_info_mgr::set_op_tool_ip(std::string_view in_address) { set_unless_empty(op_tool_ip_, in_address); }
void ip_info_mgr::set_op_tool_dev_ip(std::string_view in_address) {
    set_unless_empty(op_tool_dev_ip_, in_address);
}
void ip_info_mgr::set_redis_ip(std::string_view in_address) {
    if (!in_address.empty()) redis_ip_ = url_template(in_address);
}

}  // namespace lib_network
