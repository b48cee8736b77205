#pragma once

#include "tests/bot/fight_log.h"
#include "tests/bot/pilot.h"
#include "tests/bot/shop/shopper.h"

namespace bot {

// Plays one arena run, and stops in the arena's lobby. It is a "clear" with all twelve rounds won.
class arena_pilot : public pilot {
  public:
    arena_pilot(player& inout_player, policy in_policy)
        : player_(inout_player), shopper_(inout_player, in_policy) {}

    void watch() override;
    move next_move() override;
    std::string progress() const override;
    bool is_saved_in(std::string_view in_file) const override;
    std::string result() const override;
    std::string report() const override;

  private:
    player& player_;
    shopper shopper_;
    bool has_started_ = false, is_over_ = false;
    bool is_result_shown_ = false;
    int wins_ = 0;
    std::string battles_;  // a W or an L for each
    fight_log fights_{"btn_pause"};
};

}  // namespace bot
