#pragma once
#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/manager.h"

namespace lib_network {

// The game server's addresses from the gate, used round robin. One that didn't respond is skipped until all
// have failed.
class ip_info_mgr : public manager<ip_info_mgr> {
  public:
    void reset();
    bool add_main_ip(std::string_view in_address);  // "https://host/tavi_server/game"
    bool add_sub_ip(std::string_view in_address);   // a fallback for when no main address works

    // The next address, with "{0}" for the packet's name; empty if none is known.
    std::string pop_full_ip();
    bool set_disable_prev_item();  // the one returned last
    bool refresh();                // continues at a random working address; false if there is none

    const std::string& default_ip() const { return default_ip_; }  // for the debug log
    const std::string& pay_ip() const { return pay_ip_; }
    const std::string& redis_ip() const { return redis_ip_; }  // with "{0}" for the packet's name
    const std::string& op_tool_ip() const { return op_tool_ip_; }
    const std::string& op_tool_dev_ip() const { return op_tool_dev_ip_; }
    void set_default_ip(std::string_view in_address);
    void set_pay_ip(std::string_view in_address);
    void set_redis_ip(std::string_view in_address);
    void set_op_tool_ip(std::string_view in_address);
    void set_op_tool_dev_ip(std::string_view in_address);

  private:
    enum class type : int { MAIN, SUB, FAIL };
    struct ip_info {
        std::string full_ip;
        bool is_enable = true;
    };

    bool add_item(type in_type, std::string_view in_address);
    const ip_info* take_next();
    void go_to(type in_type, size_t in_index = 0);
    bool re_enable_all();

    std::array<std::vector<ip_info>, 3> items_;  // by type
    type current_type_ = type::MAIN;
    size_t ip_index_ = 0;
    int prev_ip_index_ = -1;
    std::string default_ip_, pay_ip_, redis_ip_, op_tool_ip_, op_tool_dev_ip_;
};

}  // namespace lib_network
