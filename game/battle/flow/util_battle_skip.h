#pragma once
#include <vector>

#include "engine/base/block_pool.h"

namespace ns_unit {
class unit;
}
namespace ns_equipment {
class equipment_battle_data;
}

namespace ns_battle {

// Plays the rest of a battle without visuals, jumping from one attack to the next, a few milliseconds a
// frame behind a black cover. Switched off for players: see battle_enum::is_battle_skip_enable.
class util_battle_skip {
  public:
    static constexpr int TURN_MAX = 10'000;
    static constexpr double TIME_BUDGET_MS = 4;
    static constexpr float DURATION_COVER_HIDE = 0.2f;  // seconds

    bool do_skip(bool in_is_force);    // the player's request; false while skipping is switched off
    void start();                      // enters SKIP mode, without asking the switch
    bool update_skip();                // one frame; true when the skip goes on in the next
    bool do_turn();                    // the next unit or item acts; false when a side is dead or nobody can
    float consume_time_elapsed_sim();  // battle seconds simulated since the last call
    void reset();
    static bool is_enable_scene();

  private:
    void refresh_unit_list();
    bool is_battle_end() const { return unit_list_my_.empty() || unit_list_enemy_.empty(); }
    ns_unit::unit* find_next_unit() const;
    static ns_equipment::equipment_battle_data* find_next_item();
    void advance(float in_sec);
    void do_skip_end();
    void show_cover();
    void hide_cover();

    bool is_running_ = false;
    bool is_cover_showing_ = false;
    int turn_ = 0;
    float time_elapsed_sim_ = 0;
    pooled_vector<ns_unit::unit*> unit_list_my_,
        unit_list_enemy_;  // living, without heroes; refilled each turn
};

}  // namespace ns_battle
