#pragma once
#include "game/core/time/countdowns.h"
#include "game/core/manager.h"

namespace ns_delay_timer {

// Calls somebody back once, under an id: what starts again under its id waits anew, so a retry can be pushed
// back and a watchdog called off. Delays stand still in a pause, and end with their owner. What only has to
// reach listeners once a frame is a folded_event.
class delay_timer_helper : public manager<delay_timer_helper> {
  public:
    using callback = std::function<void()>;

    // One under way with this id is replaced, or if not to be reset, kept: then this is false. With no time
    // to wait, as for a refresh that is asked for directly, the call comes at once, and one under way stays.
    // Frames and seconds know their ids apart.
    bool start_using_frame(std::string_view in_id, int in_frames, const referable& in_owner, callback in_call,
                           bool in_is_reset = true);
    // Origin time is real time; else the seconds pass as fast as the game plays.
    bool start_using_sec(std::string_view in_id, float in_seconds, bool in_use_origin_time,
                         const referable& in_owner, callback in_call, bool in_is_reset = true);

    bool remove_item_using_frame(std::string_view in_id);
    bool remove_item_using_sec(std::string_view in_id);
    bool is_exist_using_frame(std::string_view in_id) const;
    bool is_exist_using_sec(std::string_view in_id) const;

    void reset();  // calls them all off

    // Seconds by which players' requests are spread: of settings, and of daily resets.
    static float delay_random();
    static float delay_random_reset();

    void update();  // once a frame; folded events are delivered here, too

  private:
    using delay_list = countdowns<std::string>;
    static bool start(delay_list& inout_list, delay_list::entry in_delay, bool in_is_reset);

    delay_list items_frame_, items_sec_;
};

}  // namespace ns_delay_timer
