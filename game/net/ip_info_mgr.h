#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "game/core/manager.h"

namespace lib_network {

// The game server's addresses, as the gate tells them. Each request takes the next one; one that gave no
// answer is left out until all of them have failed.
class ip_info_mgr : public manager<ip_info_mgr> {
  public:
    void reset();
    bool add_main_ip(std::string_view in_address);  // "https://host/tavi_server/game"

    // Where the next packet goes, with "{0}" for its name. Empty: no address is known.
    std::string pop_full_ip();
    bool set_disable_prev_item();  // the one handed out last

    const std::string& default_ip() const { return default_ip_; }  // scripts of the debug log
    const std::string& pay_ip() const { return pay_ip_; }
    const std::string& redis_ip() const { return redis_ip_; }  // with "{0}" for the packet's name
    void set_default_ip(std::string_view in_address);
    void set_pay_ip(std::string_view in_address);
    void set_redis_ip(std::string_view in_address);

  private:
    struct ip_info {
        std::string full_ip;
        bool is_enable = true;
    };

    std::vector<ip_info> main_ip_items_;
    std::string default_ip_, pay_ip_, redis_ip_;
    size_t ip_index_ = 0;
    int prev_ip_index_ = -1;
};

}  // namespace lib_network
