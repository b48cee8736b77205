#pragma once

#include "tests/bot/fight_log.h"
#include "tests/bot/pilot.h"
#include "tests/bot/shop/shopper.h"
#include "tests/bot/stage/floor_map.h"

namespace bot {

// Plays the next stage: shop, maze, fights and events on every floor, then the result.
class stage_pilot : public pilot {
  public:
    stage_pilot(player& inout_player, policy in_policy);

    void watch() override;
    move next_move() override;
    std::string progress() const override { return is_in_run_ ? progress_ : ""; }
    bool is_saved_in(std::string_view in_file) const override;
    std::string result() const override { return result_; }
    std::string report() const override;

  private:
    void watch_run();
    void watch_fight();
    move choose_move();
    move lobby_move();
    move question_move();
    move action_move();
    move maze_move();
    bool is_boss_floor() const;
    bool wants_rest() const;
    std::string room_view() const;

    player& player_;
    policy policy_;
    shopper shopper_;

    std::string stage_, result_, progress_;
    bool is_in_run_ = false, has_seen_clear_ = false;
    bool is_account_new_ = false;  // random taps can sign the guest out
    int floor_ = 0;
    std::optional<floor_map> map_;  // as last seen on this floor
    fight_log fights_;
    double boss_health_ = 0;  // the party's, when the boss fight was last seen

    std::string last_move_;
    bool has_shopped_ = false;  // on this floor
    bool is_rest_used_up_ = false;
};

}  // namespace bot
