#pragma once

namespace ns_scene_pvp {

// Decides, while a state waits for the server, when to resend and when to give up. Times are game seconds.
class response_wait {
  public:
    struct limits {
        float retry_sec;
        float giveup_sec;
    };
    enum class action { WAIT, RESEND, GIVE_UP };
    static constexpr int RETRY_MAX = 2;

    explicit response_wait(limits in_limits) : limits_(in_limits) {}

    void reset() { *this = response_wait(limits_); }
    void retry_in(float in_seconds) { retry_time_ = limits_.retry_sec - in_seconds; }
    // While a request is pending nothing is resent, but the time limit runs. Gives up only once.
    action update(float in_time_elapsed, bool in_is_pending);

  private:
    limits limits_;
    float total_time_ = 0, retry_time_ = 0;
    int retry_count_ = 0;
    bool did_end_ = false;
};

}  // namespace ns_scene_pvp
