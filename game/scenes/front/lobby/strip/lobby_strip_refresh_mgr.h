#pragma once
#include "game/core/manager.h"
#include "game/scenes/front/lobby/strip/lobby_strip_enum.h"

namespace ns_lobby_strip {

// Requests the strip's texts and feed when they are missing or stale, but only while the strip is shown.
class lobby_strip_refresh_mgr : public manager<lobby_strip_refresh_mgr> {
  public:
    using data_type = lobby_strip_enum::data_type;

    static constexpr double REQUEST_TIMEOUT_SEC = 30;  // after which a request counts as lost
    static constexpr int RETRY_COUNT_MAX = 1;

    void init() override;
    void reset();                             // for a relogin: forgets all of the strip's data
    void request_if_needed(owner& in_strip);  // the timers act while that view is active
    void on_receive(data_type in_type);
    void on_receive_fail(data_type in_type);

  private:
    struct channel {
        std::optional<double> receive_time;  // real time of the last good response
        std::optional<double> request_time;  // of the request that is out
        int retry_count = 0;
        routine_handle timer;
    };

    channel& get_channel(data_type in_type) {
        return in_type == data_type::TEXT ? channel_text_ : channel_feed_;
    }
    static float get_refresh_sec(data_type in_type);
    void request(data_type in_type);
    void start_timer(data_type in_type, float in_seconds);
    routine request_after(data_type in_type, float in_seconds);

    channel channel_text_, channel_feed_;
    ref<owner> strip_;
};

}  // namespace ns_lobby_strip
