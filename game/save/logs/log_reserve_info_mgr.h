#pragma once
#include "game/core/containers/data_struct.h"
#include "game/save/saved.h"

namespace ns_log {

// Buffers log entries until a packet has ten, or a minute has passed. They survive a restart, and each is
// sent at most once.
class log_reserve_info_mgr : public ns_save_data::saved_mgr<log_reserve_info_mgr> {
  public:
    struct saved_data {
        data_struct<std::string, std::vector<std::string>> items;  // entries by the packet's name
        void fields(archive& a);
    };
    void init() override { data_ = {}; }
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    // No value may be empty.
    bool add_item(std::string_view in_packet, const std::vector<std::string>& in_values);
    int count(std::string_view in_packet) const;
    bool send_server_all();
    void do_process();  // sends now, and then every minute until timer_stop()
    void timer_stop();

    static constexpr int LOG_RESERVE_COUNT_LIMIT = 10;
    static constexpr float TIMER_SEC = 60;

  private:
    void send_server(std::string_view in_packet) const;

    saved_data data_;
};

}  // namespace ns_log
