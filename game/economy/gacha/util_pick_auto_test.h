#pragma once
#include <string>

#include "engine/base/owner.h"
#include "game/economy/gacha/pick_request.h"

namespace ns_pick {

// A soak test for developers: repeats one kind of draw, tops up its cost, and stops with a report at the
// first stuck or inconsistent round. Nothing in the shipped game starts it.
class util_pick_auto_test : public owner {
  public:
    enum class mode : int { REAL, FAST };  // with or without the reveal and the result popup

    static constexpr int COUNT_MAX = 300;

    bool toggle(pick_enum::index in_page, pick_enum::count_type in_count_type, mode in_mode = mode::REAL);
    bool stop(std::string_view in_reason);  // logs and shows the report; false when it wasn't running

    bool is_running() const { return is_running_; }
    bool is_fast() const { return is_running_ && mode_ == mode::FAST; }
    int count_succ() const { return tally_.count_succ; }

  private:
    routine run();
    routine start_draw();
    routine wait_for_round_end();
    void prepare_round();  // may stop the test
    void fail(std::string_view in_reason);

    struct tally {
        int count_start = 0, count_succ = 0, count_retry = 0;
        int count_save_succ = 0, save_queue_max = 0, count_save_queue_warn = 0;  // uploads to the server
        double time_sec_total = 0, time_sec_max = 0;
    };

    pick_request request_;
    mode mode_ = mode::REAL;
    tally tally_;
    bool is_running_ = false;
};

}  // namespace ns_pick
