#pragma once

namespace ns_scene_dungeon {

// A time limit over all battles of a run. Every change is reported by event_battle_time_refresh.
class dungeon_clock {
  public:
    explicit dungeon_clock(float in_total_sec) : total_time_(in_total_sec) {}

    void reset() { current_time_ = 0; }
    bool update(float in_time_elapsed);  // true when the time is up; stands still during a time stop
    bool sub_time(float in_sec);         // gives time back, at most what has passed
    float remain_time() const { return total_time_ - current_time_; }  // may fall below 0

  private:
    void set_current_time(float in_sec);

    float total_time_;
    float current_time_ = 0;
};

}  // namespace ns_scene_dungeon
