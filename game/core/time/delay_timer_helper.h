#pragma once
#include "game/core/manager.h"
#include "game/core/time/countdowns.h"

namespace ns_delay_timer {

// One-shot delays identified by a text id. Starting an id again restarts its wait, so a retry can be
// postponed and a watchdog cancelled. Delays stop during a pause and end with their owner. To coalesce an
// event, use folded_event.
class delay_timer_helper : public manager<delay_timer_helper> {
  public:
    using callback = std::function<void()>;

    // A pending delay with this id is replaced, or without in_is_reset kept, which returns false. A delay of
    // zero calls back at once and leaves a pending one alone. Frame and second delays have separate ids.
    bool start_using_frame(std::string_view in_id, int in_frames, const referable& in_owner, callback in_call,
                           bool in_is_reset = true);
    // Origin time is real time; otherwise it is game time.
    bool start_using_sec(std::string_view in_id, float in_seconds, bool in_use_origin_time,
                         const referable& in_owner, callback in_call, bool in_is_reset = true);

    bool remove_item_using_frame(std::string_view in_id);
    bool remove_item_using_sec(std::string_view in_id);
    bool is_exist_using_frame(std::string_view in_id) const;
    bool is_exist_using_sec(std::string_view in_id) const;

    void reset();  // cancels all

    // Random delays in seconds that spread players' requests for settings and daily resets.
    static float delay_random();
    static float delay_random_reset();

    void update();  // once a frame

  private:
    using delay_list = countdowns<std::string>;
    static bool start(delay_list& inout_list, delay_list::entry in_delay, bool in_is_reset);

    delay_list items_frame_, items_sec_;
};

}  // namespace ns_delay_timer
