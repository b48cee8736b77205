#pragma once

namespace ns_cooltime {

// A countdown in whole seconds of real time.
// to be built with game/battle/abilities
class cooltime_abstract {
  public:
    void start_timer(float in_sec);
    void stop_timer();
    bool is_playing() const;
};

}  // namespace ns_cooltime
