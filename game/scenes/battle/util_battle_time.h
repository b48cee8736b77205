#pragma once

// The three timers that a battle state owns, resets on entry and advances with the scaled frame time.
namespace ns_scene_ingame {

class controller_abstract;

// The countdown whose expiry fails the battle. Every change is reported by event_battle_time_refresh.
class util_battle_time {
  public:
    static constexpr float TIME_LIMIT_SEC = 600;

    bool reset(float in_time = TIME_LIMIT_SEC);  // refuses less than a second
    bool update(float in_time_elapsed);          // true when the time is up

    float time() const { return time_; }  // remaining; may fall below 0
    float total_time() const { return total_time_; }
    float play_time() const { return total_time_ - time_; }

  private:
    void dispatch_refresh() const;

    float total_time_ = 0, time_ = 0;
};

// Runs the fail and clear checks periodically, as a safety net beside those that unit deaths trigger.
class util_game_end_checker {
  public:
    static constexpr float TARGET_TIME = 5;

    void reset() { time_ = 0; }
    bool update(float in_time_elapsed, controller_abstract& inout_controller);  // true when the battle ended

  private:
    float time_ = 0;
};

// Periodically clears the battle's action pause if nothing holds it any more.
class util_action_end_checker {
  public:
    static constexpr float TARGET_TIME = 3;

    void reset() { time_ = 0; }
    void update(float in_time_elapsed);

  private:
    float time_ = 0;
};

}  // namespace ns_scene_ingame
